import { StyleSheet, View } from 'react-native';
import { FloatingTitleTextInputField } from '@/components/form/FloatingTitleTextInputField';
import { Text } from '@/components/Text';
import { palette } from '@/core/theme';

interface Props {
  title: string;
  value: string;
  onChange: (text: string) => void;
  onFocus: () => void;
  maxLength?: number;
  error?: string;
  /** A whole number is wanted, and this stands under it; a text gets a count of what is left. */
  note?: string;
  /** Of several lines, and optional. */
  isFreeText?: boolean;
}

/** A typed field of the settings, with the line under it. */
export function FeeField(props: Props) {
  const { title, value, onChange, onFocus, maxLength = 160, error = '', note } = props;
  const { isFreeText = false } = props;
  const isCounted = note === undefined;
  return (
    <View>
      <FloatingTitleTextInputField
        noAutoFocus
        attrName={title}
        title={title}
        value={value}
        error={error}
        isRequired={!isFreeText}
        multiline={isFreeText}
        maxLength={maxLength}
        keyboardType={isCounted ? 'default' : 'number-pad'}
        titleActiveColor={palette.brownishGrey}
        textInputStyles={isFreeText && styles.lines}
        otherTextInputProps={{ onPressIn: onFocus }}
        updateMasterState={(_, text) => onChange(text)}
      />
      <Text
        variant="caption"
        style={isCounted && [styles.count, !value && styles.faint]}
        text={note ?? `Character Left: ${maxLength - value.length} Of ${maxLength}`}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  lines: { minHeight: 88 },
  count: { textAlign: 'right' },
  faint: { opacity: 0.5 },
});
