import type { ReactNode, Ref } from 'react';
import {
  type StyleProp,
  StyleSheet,
  type TextInputProps,
  type TextStyle,
  View,
} from 'react-native';
import { FloatingTitleTextInputField } from '@/components/form/FloatingTitleTextInputField';
import { palette } from '@/core/theme';

interface Props {
  title: string;
  value: string;
  /** Without it the field is read-only. */
  onChange?: (text: string) => void;
  error?: string;
  isRequired?: boolean;
  input?: TextInputProps;
  textStyle?: StyleProp<TextStyle>;
  /** Stands at the end of the box. */
  after?: ReactNode;
  ref?: Ref<FloatingTitleTextInputField>;
}

/** An outlined field of the booking's forms. */
export function Field(props: Props) {
  const { title, value, onChange, error, isRequired, input, textStyle, after, ref } = props;
  return (
    <View>
      <FloatingTitleTextInputField
        ref={ref}
        attrName={title}
        title={title}
        value={value}
        error={error ?? ''}
        isRequired={isRequired ?? false}
        isEditable={onChange !== undefined}
        multiline={input?.multiline ?? false}
        noAutoFocus
        titleActiveColor={palette.brownishGrey}
        updateMasterState={(_, text) => onChange?.(text)}
        textInputStyles={textStyle}
        otherTextInputProps={input}
      />
      {after && <View style={styles.after}>{after}</View>}
    </View>
  );
}

const styles = StyleSheet.create({
  after: { position: 'absolute', top: 4, right: 4, height: 56, justifyContent: 'center' },
});
