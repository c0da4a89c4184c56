/*
 * A text field for finding a doctor, with a menu of suggestions beneath it. The parent owns the
 * text and the list: typing goes up through onChangeText, and new props come back down. The field
 * itself remembers just whether it has the focus, which together with the text's length decides if
 * the menu shows. Pressing a suggestion hands the whole doctor to the parent, which decides what
 * becomes of the text.
 */
import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { AvatarImage } from '@/components/AvatarImage';
import { FloatingTitleTextInputField } from '@/components/form/FloatingTitleTextInputField';
import { SuggestionMenu } from '@/components/form/SuggestionMenu';
import { Text } from '@/components/Text';
import { palette, typography } from '@/core/theme';
import { Pressable } from '@/platform/pressable';
import { env } from '@/services/settings';

/** A doctor found by name. */
export interface DoctorSearchItem {
  name: string;
  initials: string;
  display_name?: string;
  address?: string;
  /**
   * Joined directly to the picture host, with no slash put between them.
   */
  profile_picture_url?: string;
  /**
   * Also the key of the row, so it must be unique within one list.
   */
  short_url_slug: string;
}

interface Props {
  label: string;
  value: string;
  onChangeText: (text: string) => void;
  onBlur: () => void;
  itemSelected: (item: DoctorSearchItem) => void;
  autocompleteList: DoctorSearchItem[];
}

const MIN_LETTERS = 3;

/** Takes a doctor's link or name, and suggests doctors while a name is typed. */
export function AutoFillDoctorDetails(props: Props) {
  const { label, value, onChangeText, onBlur, itemSelected, autocompleteList } = props;
  const [isFocused, setIsFocused] = useState(false);
  // All three must hold: "Ra" shows nothing even if the parent still passes an older list, while
  // "Rav" shows it. Spaces count as letters here.
  const hasList = isFocused && autocompleteList.length > 0 && value.length >= MIN_LETTERS;
  return (
    <View>
      <FloatingTitleTextInputField
        attrName="doctor"
        title={label}
        value={value}
        updateMasterState={(_, text) => onChangeText(text)}
        noAutoFocus
        titleActiveColor={palette.brownishGrey}
        otherTextInputProps={{ autoCapitalize: 'words', autoCorrect: false }}
        handleOnFocus={() => {
          setIsFocused(true);
          // Reports the unchanged text once more, so the parent hears of a return to the field
          // just as it hears of typing.
          onChangeText(value);
        }}
        handleOnBlur={() => {
          // Losing the focus takes the menu away, so the list below keeps taps from closing the
          // keyboard; otherwise the first tap could be spent on that instead of on a suggestion.
          setIsFocused(false);
          onBlur();
        }}
      />
      {hasList && (
        <SuggestionMenu typed={value} style={styles.frame}>
          <ScrollView style={styles.list} keyboardShouldPersistTaps="always" nestedScrollEnabled>
            {autocompleteList.map((item) => (
              <Suggestion
                key={item.short_url_slug}
                item={item}
                onPress={() => itemSelected(item)}
              />
            ))}
          </ScrollView>
        </SuggestionMenu>
      )}
    </View>
  );
}

interface SuggestionProps {
  item: DoctorSearchItem;
  onPress: () => void;
}

function Suggestion({ item, onPress }: SuggestionProps) {
  // The empty defaults keep the word "undefined" out of the label and the two lines of details.
  const { name, initials, display_name = '', address = '', profile_picture_url } = item;
  // A path of blanks becomes empty and counts as no picture, so the avatar gets no address and has
  // the initials to go by.
  const picture = profile_picture_url?.trim();
  return (
    <Pressable
      accessibilityRole="menuitem"
      accessibilityLabel={`${name}, ${display_name}`}
      style={({ pressed }) => [styles.row, pressed && styles.pressed]}
      onPress={onPress}
    >
      <AvatarImage
        size={38}
        initials={initials}
        imageURL={picture ? env.imgpath + picture : undefined}
      />
      <View style={styles.texts}>
        <Text numberOfLines={1} style={styles.name}>
          {name}
        </Text>
        <Text numberOfLines={2} style={styles.details}>
          {`${display_name}\n${address}`}
        </Text>
      </View>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  list: { minHeight: 80, maxHeight: 250 },
  frame: {
    borderRadius: 4,
    backgroundColor: palette.white,
    boxShadow: '0px 3px 6px rgba(0, 0, 0, 0.26)',
  },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    padding: 12,
    borderBottomWidth: 1,
    borderBottomColor: palette.whiteTwo,
  },
  pressed: { backgroundColor: palette.highlightedBG },
  texts: { flex: 1 },
  name: { fontFamily: typography.secondary },
  details: { fontSize: 12, color: palette.brownishGrey },
});
