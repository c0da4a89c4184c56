/*
 * Adapts the floating-title field to a form entry with a plain `onChange`: the first argument of
 * the field's callback is dropped, and an undefined value is shown as empty text.
 */
import type { ComponentProps, Ref } from 'react';
import { palette } from '@/core/theme';
import { FloatingTitleTextInputField } from './FloatingTitleTextInputField';

type FieldProps = ComponentProps<typeof FloatingTitleTextInputField>;

export interface TextEntryProps extends Partial<FieldProps> {
  title: string;
  value: string | undefined;
  onChange: (text: string) => void;
  /** Takes the focus when the form opens. */
  isFirst?: boolean;
  ref?: Ref<FloatingTitleTextInputField>;
}

/** A text that can be changed. */
export function TextEntry({ title, value, onChange, isFirst = false, ...rest }: TextEntryProps) {
  // `rest` comes last, so a caller can replace the presets. `otherTextInputProps` is replaced
  // whole, so `autoCapitalize` is lost unless the caller repeats it.
  return (
    <FloatingTitleTextInputField
      attrName={title}
      title={title}
      value={value ?? ''}
      updateMasterState={(_, text) => onChange(text)}
      noAutoFocus={!isFirst}
      otherTextInputProps={{ autoCapitalize: 'sentences' }}
      titleActiveSize={12}
      titleActiveColor={palette.brownishGrey}
      {...rest}
    />
  );
}
