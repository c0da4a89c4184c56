import type { Ref } from 'react';
import { PixelRatio, Platform, TextInput as SystemInput, type TextInputProps } from 'react-native';
import { LARGEST_TEXT } from '@/core/theme';

/**
 * Beyond the limit Android measures lines by the whole of the device's setting, and draws them by the
 * limit. Without a height of their own they follow the letters in both.
 */
const linesOfLetters = () =>
  Platform.OS === 'android' && PixelRatio.getFontScale() > LARGEST_TEXT
    ? { lineHeight: undefined }
    : undefined;

/** What a caller's reference holds. */
export type TextInput = SystemInput;

/** The system's input, whose letters grow with the device's setting as far as those of `Text`. */
export function TextInput({ style, ...rest }: TextInputProps & { ref?: Ref<SystemInput> }) {
  return (
    <SystemInput maxFontSizeMultiplier={LARGEST_TEXT} {...rest} style={[style, linesOfLetters()]} />
  );
}
