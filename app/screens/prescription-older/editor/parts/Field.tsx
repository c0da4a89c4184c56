/*
 * Wraps the shared floating-title input, using the title as its name too and turning its update
 * callback into a plain onChangeText.
 */
import type { ComponentProps } from 'react';
import { View } from 'react-native';
import { FloatingTitleTextInputField } from '@/components/form/FloatingTitleTextInputField';
import { palette } from '@/core/theme';

type Further = Partial<ComponentProps<typeof FloatingTitleTextInputField>>;

interface Props extends Further {
  title: string;
  value: string | undefined;
  onChangeText?: (text: string) => void;
}

/** The text field of the older editor. None of them takes the focus by itself. */
export function Field({ title, value, onChangeText, ...further }: Props) {
  // `further` is spread last, so a caller's props win over the defaults above it. Without
  // onChangeText, typed text goes nowhere.
  return (
    <View>
      <FloatingTitleTextInputField
        noAutoFocus
        attrName={title}
        title={title}
        value={value}
        titleActiveColor={palette.brownishGrey}
        updateMasterState={(_name, text) => onChangeText?.(text)}
        {...further}
      />
    </View>
  );
}
