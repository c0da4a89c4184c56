import { type Ref, useState } from 'react';
import { StyleSheet, type TextInputProps } from 'react-native';
import { focusRing } from '@/components/form/focusRing';
import { textStyle } from '@/components/Text';
import { TextInput } from '@/components/TextInput';
import { palette } from '@/core/theme';

interface Props extends Omit<TextInputProps, 'onFocus' | 'onBlur'> {
  accessibilityLabel: string;
  height?: number;
  ref?: Ref<TextInput>;
}

/** Free text of several lines, which scrolls in a box of its own. */
export function NoteBox({ height = 84, style, ...input }: Props) {
  const [isFocused, setIsFocused] = useState(false);
  return (
    <TextInput
      multiline
      placeholderTextColor={palette.warmGrey}
      {...input}
      style={[styles.box, { height }, style, isFocused && [focusRing(), styles.above]]}
      onFocus={() => setIsFocused(true)}
      onBlur={() => setIsFocused(false)}
    />
  );
}

const styles = StyleSheet.create({
  box: {
    ...textStyle('input'),
    paddingHorizontal: 12,
    paddingTop: 10,
    paddingBottom: 10,
    borderWidth: 1,
    borderRadius: 4,
    borderColor: palette.warmGrey12,
    backgroundColor: palette.white,
    textAlignVertical: 'top',
  },
  above: { zIndex: 2 },
});
