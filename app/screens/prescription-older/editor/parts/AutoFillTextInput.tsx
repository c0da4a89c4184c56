/*
 * Offers suggestions under a text field and reports to the owner what is typed, chosen or deleted.
 * The owner holds the text and the list; kept here are the focus, which opens and closes the menu,
 * and the number of rows drawn so far. A choice leaves through itemSelected and a deletion through
 * deleteItem, and neither changes the text or the list by itself.
 */
import { useEffect, useRef, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { SuggestionMenu } from '@/components/form/SuggestionMenu';
import { HighlightedText } from '@/components/HighlightedText';
import { Icon } from '@/components/Icon';
import { Text } from '@/components/Text';
import { palette } from '@/core/theme';
import { Pressable } from '@/platform/pressable';
import type { Suggestion } from '../../state';
import { Field } from './Field';

/**
 * Rows drawn at first, and added whenever the scroll nears the end.
 */
const BATCH = 20;
const LIST_HEIGHT = 150;

interface Props {
  label: string;
  value: string;
  onChangeText: (text: string) => void;
  onBlur: () => void;
  autocompleteList?: Suggestion[];
  isDrug?: boolean;
  multiline?: boolean;
  /** The id comes with a drug of the catalogue only. */
  itemSelected: (text: string, drugId?: string) => void;
  /**
   * The id is the doctor_drug_id for a drug and the row's own id otherwise. The index also fits
   * the full list, as the drawn rows are cut from its start.
   */
  deleteItem: (id: string | undefined, index: number) => void;
}

/** A text field with its owner's suggestions under it, while it has the focus and a text. */
export function AutoFillTextInput(props: Props) {
  const { label, value, onChangeText, onBlur, autocompleteList = [] } = props;
  const [isFocused, setIsFocused] = useState(false);
  // A field that opens with a text reports a focus which it doesn't have.
  const hasAppeared = useRef(false);
  // Effects run after the first render is committed, so a focus reported before that finds false
  // and the menu stays shut. As a ref, the flag changes without another draw.
  useEffect(() => {
    hasAppeared.current = true;
  }, []);
  return (
    <View>
      <Field
        title={label}
        value={value}
        multiline={props.multiline}
        textInputStyles={value.includes('\n') && styles.lines}
        onChangeText={onChangeText}
        handleOnFocus={() => setIsFocused(hasAppeared.current)}
        handleOnBlur={() => {
          setIsFocused(false);
          onBlur();
        }}
      />
      {isFocused && value !== '' && autocompleteList.length > 0 && (
        <Suggestions {...props} rows={autocompleteList} />
      )}
    </View>
  );
}

function Suggestions({ rows, ...props }: Props & { rows: Suggestion[] }) {
  const [count, setCount] = useState(BATCH);
  // With "always" a tap reaches its row while the keyboard stays open. Were the keyboard closed
  // first, the field would blur and the menu would be gone before the press.
  return (
    <SuggestionMenu typed={props.value} style={styles.frame}>
      <ScrollView
        nestedScrollEnabled
        removeClippedSubviews
        keyboardShouldPersistTaps="always"
        scrollEventThrottle={50}
        style={styles.list}
        onScroll={({ nativeEvent: { contentOffset, contentSize } }) => {
          // The limit is 450. Twenty rows at their least height, 44 and a border of 1 on all but
          // the first, make 899, so the next batch comes once the offset passes 449.
          const isNearEnd = contentSize.height - contentOffset.y < 3 * LIST_HEIGHT;
          // The count may overshoot, since slice stops at the end: for 45 rows it goes 20, 40, 60
          // and then rests.
          if (isNearEnd && count < rows.length) setCount(count + BATCH);
        }}
      >
        {rows.slice(0, count).map((row, index) => (
          <SuggestionRow key={index} {...props} row={row} index={index} />
        ))}
      </ScrollView>
    </SuggestionMenu>
  );
}

function SuggestionRow(props: Props & { row: Suggestion; index: number }) {
  const { row, index, value, isDrug, itemSelected, deleteItem } = props;
  // A drug without a doctor_drug_id is taken as the catalogue's: it gives its _id when chosen and
  // has no delete button.
  const isOfCatalogue = isDrug && !row.doctor_drug_id;
  // An empty name is passed over like a missing one, so a row with a blank label falls back to
  // drug_name.
  const text = (isOfCatalogue && row._source?.drug_name) || row.label || row.drug_name || '';
  // A missing part is dropped before joining, so no bullet stands alone.
  const concatedString = [row._source?.packaging, row._source?.salt_composition]
    .filter(Boolean)
    .join(' • ');
  return (
    <View style={[styles.row, index > 0 && styles.further]}>
      <Pressable
        accessibilityRole="menuitem"
        accessibilityLabel={text}
        style={({ pressed }) => [styles.choice, pressed && styles.pressed]}
        onPress={() => itemSelected(text, isOfCatalogue ? row._id : undefined)}
      >
        <HighlightedText text={text} search={value} />
        {isOfCatalogue && concatedString ? <Text variant="caption">{concatedString}</Text> : null}
      </Pressable>
      {!isOfCatalogue && (
        <Pressable
          accessibilityRole="button"
          accessibilityLabel={`Delete ${text}`}
          style={styles.delete}
          onPress={() => deleteItem(isDrug ? row.doctor_drug_id : row.id, index)}
        >
          <Icon name="trash-can-outline" size={20} color={palette.red2} />
        </Pressable>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  lines: { minHeight: 112 },
  frame: {
    marginTop: 1,
    marginBottom: 4,
    borderWidth: 1,
    borderRadius: 4,
    borderColor: palette.warmGrey3,
    backgroundColor: palette.white,
    boxShadow: '0px 3px 6px rgba(0, 0, 0, 0.26)',
  },
  list: { maxHeight: LIST_HEIGHT - 2, borderRadius: 4 },
  row: { flexDirection: 'row' },
  further: { borderTopWidth: 1, borderTopColor: palette.whiteTwo },
  choice: {
    flex: 1,
    minHeight: 44,
    justifyContent: 'center',
    paddingHorizontal: 15,
    paddingVertical: 8,
  },
  pressed: { backgroundColor: palette.lightPrimary1 },
  delete: { width: 48, alignItems: 'center', justifyContent: 'center' },
});
