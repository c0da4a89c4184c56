import type { Ref } from 'react';
import {
  PixelRatio,
  Platform,
  TextInput as SystemInput,
  type TextInputChangeEvent,
  type TextInputProps,
} from 'react-native';
import { LARGEST_TEXT } from '@/core/theme';

/**
 * Beyond the limit Android measures lines by the whole of the device's setting, and draws them by the
 * limit. Without a height of their own they follow the letters in both.
 */
const linesOfLetters = () =>
  Platform.OS === 'android' && PixelRatio.getFontScale() > LARGEST_TEXT
    ? { lineHeight: undefined }
    : undefined;

/**
 * Where an owner keeps another text than the typed one, a browser's caret goes to the end, and the next
 * key changes the wrong letter. It stays where it was, as on phones.
 */
function keepCaret({ target }: TextInputChangeEvent): void {
  const input = target as unknown as HTMLInputElement;
  const { value: typed, selectionEnd } = input;
  queueMicrotask(() => {
    if (selectionEnd === null || input.value === typed) return;
    // Safari gives the focus back to whatever it selects in.
    if (input.ownerDocument.activeElement !== input) return;
    const place = Math.max(0, input.value.length - typed.length + selectionEnd);
    input.setSelectionRange(place, place);
  });
}

/** What a caller's reference holds. */
export type TextInput = SystemInput;

type Props = TextInputProps & { ref?: Ref<SystemInput> };

/**
 * The system's input, whose letters grow with the device's setting as far as those of `Text`. Its limit is for
 * what is typed: Android would cut a longer text that comes from elsewhere, such as an instruction.
 */
export function TextInput({ style, maxLength, ...rest }: Props) {
  return (
    <SystemInput
      maxFontSizeMultiplier={LARGEST_TEXT}
      maxLength={maxLength && Math.max(maxLength, rest.value?.length ?? 0)}
      onChange={Platform.OS === 'web' ? keepCaret : undefined}
      {...rest}
      style={[style, linesOfLetters()]}
    />
  );
}
