import type { ReactNode } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { palette } from '@/core/theme';
import { Pressable } from '@/platform/pressable';
import { SuggestionMenu } from './SuggestionMenu';

interface Props {
  options: readonly { label: string; content: ReactNode }[];
  /** The text of the field. */
  typed: string;
  onPick: (index: number) => void;
}

/** The open list under a field. */
export function OptionList({ options, typed, onPick }: Props) {
  return (
    <SuggestionMenu typed={typed} style={styles.frame}>
      <ScrollView style={styles.list} keyboardShouldPersistTaps="handled" nestedScrollEnabled>
        {options.map(({ label, content }, index) => (
          <Pressable
            key={index}
            accessibilityRole="menuitem"
            accessibilityLabel={label}
            style={({ pressed }) => [styles.option, pressed && styles.pressed]}
            onPress={() => onPick(index)}
          >
            {content}
          </Pressable>
        ))}
      </ScrollView>
    </SuggestionMenu>
  );
}

const styles = StyleSheet.create({
  list: { maxHeight: 230 },
  frame: {
    marginTop: 4,
    borderRadius: 4,
    backgroundColor: palette.white,
    boxShadow: '0px 3px 6px rgba(0, 0, 0, 0.26)',
  },
  option: { minHeight: 46, justifyContent: 'center', paddingHorizontal: 20, paddingVertical: 8 },
  pressed: { backgroundColor: palette.lightPrimary1 },
});
