import { type Ref, useState } from 'react';
import { StyleSheet, type TextInputProps } from 'react-native';
import { focusRing } from '@/components/form/focusRing';
import { TextInput } from '@/components/TextInput';
import { palette, typography } from '@/core/theme';

interface Props extends TextInputProps {
  accessibilityLabel: string;
  isWrong?: boolean;
  ref?: Ref<TextInput>;
}

/** A plain bordered input. */
export function LineBox({ isWrong = false, style, onFocus, onBlur, ...input }: Props) {
  const [isFocused, setIsFocused] = useState(false);
  return (
    <TextInput
      autoCorrect={false}
      autoComplete="off"
      placeholderTextColor={palette.warmGrey}
      cursorColor={palette.primary}
      {...input}
      style={[
        styles.box,
        input.editable === false && styles.readOnly,
        style,
        isFocused && input.editable !== false && focusRing(),
        isWrong && focusRing(palette.NVRRed),
      ]}
      onFocus={(event) => {
        setIsFocused(true);
        onFocus?.(event);
      }}
      onBlur={(event) => {
        setIsFocused(false);
        onBlur?.(event);
      }}
    />
  );
}

const styles = StyleSheet.create({
  box: {
    height: 50,
    paddingHorizontal: 12,
    borderWidth: 1,
    borderRadius: 4,
    borderColor: palette.warmGrey12,
    backgroundColor: palette.white,
    fontFamily: typography.primary,
    fontSize: 16,
    color: palette.black,
  },
  readOnly: { backgroundColor: palette.warmGrey9 },
});
