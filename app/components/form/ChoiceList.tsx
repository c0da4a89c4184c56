import {
  ActivityIndicator,
  ScrollView,
  type StyleProp,
  StyleSheet,
  type TextStyle,
  type ViewStyle,
} from 'react-native';
import { Text } from '@/components/Text';
import { palette } from '@/core/theme';
import { Pressable } from '@/platform/pressable';
import { SuggestionMenu } from './SuggestionMenu';

export interface Choice {
  label: string;
  /** Its position in the owner's list. */
  index: number;
  isGray?: boolean;
  isDisabled?: boolean;
}

export interface ChoiceListProps {
  choices: Choice[];
  onChoose: (index: number) => void;
  isLoading?: boolean;
  style?: StyleProp<ViewStyle>;
  textStyle?: StyleProp<TextStyle>;
}

/** The short list of a choice field. It takes room of its own, or stands in a `FloatingChoices`. */
export function ChoiceList({
  choices,
  onChoose,
  isLoading = false,
  style,
  textStyle,
}: ChoiceListProps) {
  return (
    <SuggestionMenu typed="" style={[styles.frame, style]}>
      <ScrollView style={styles.list} nestedScrollEnabled keyboardShouldPersistTaps="always">
        {choices.map(({ label, index, isGray, isDisabled = false }) => (
          <Pressable
            key={index}
            accessibilityRole="menuitem"
            accessibilityLabel={label}
            aria-disabled={isDisabled}
            disabled={isDisabled}
            onPress={() => onChoose(index)}
            style={({ pressed }) => [styles.row, pressed && styles.pressed]}
          >
            <Text
              numberOfLines={2}
              style={[styles.label, (isGray || isDisabled) && styles.gray, textStyle]}
            >
              {label}
            </Text>
          </Pressable>
        ))}
        {choices.length === 0 && isLoading && (
          <ActivityIndicator
            size="small"
            color={palette.primary}
            accessibilityLabel="Loading"
            style={styles.busy}
          />
        )}
      </ScrollView>
    </SuggestionMenu>
  );
}

const styles = StyleSheet.create({
  frame: {
    width: '100%',
    borderRadius: 4,
    backgroundColor: palette.white,
    boxShadow: '0px 3px 6px rgba(0, 0, 0, 0.26)',
  },
  list: { maxHeight: 180, borderRadius: 4, backgroundColor: palette.white },
  row: { minHeight: 50, paddingHorizontal: 20, justifyContent: 'center' },
  pressed: { backgroundColor: palette.highlightedBG },
  label: { fontSize: 16 },
  gray: { color: palette.warmGrey12 },
  busy: { marginVertical: 10 },
});
