import type { Ref } from 'react';
import { Keyboard, Platform, TextInput as SystemInput, type TextInputProps } from 'react-native';
import { LARGEST_TEXT } from '@/core/theme';

/** Sooner after an input has got the focus, the keyboard that leaves is that of another window's. */
const SETTLED_MS = 500;

let focusedAt = 0;

// Android's back key closes the keyboard and leaves the input in use: what waits for its end never comes.
if (Platform.OS === 'android') {
  Keyboard.addListener('keyboardDidHide', () => {
    if (Date.now() - focusedAt > SETTLED_MS) SystemInput.State.currentlyFocusedInput()?.blur();
  });
}

/** What a caller's reference holds. */
export type TextInput = SystemInput;

/** The system's input, whose letters grow with the device's setting as far as those of `Text`. */
export function TextInput({ onFocus, ...rest }: TextInputProps & { ref?: Ref<SystemInput> }) {
  return (
    <SystemInput
      maxFontSizeMultiplier={LARGEST_TEXT}
      {...rest}
      onFocus={(event) => {
        focusedAt = Date.now();
        onFocus?.(event);
      }}
    />
  );
}
