import { useState } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Text, textStyle } from '@/components/Text';
import { TextInput } from '@/components/TextInput';
import { palette } from '@/core/theme';
import { focusRing } from './focusRing';

interface Props {
  heading: string;
  placeholder: string;
  value: string;
  editable?: boolean;
  onChangeText: (text: string) => void;
  handleOnFocus?: () => void;
  handleOnBlur?: () => void;
  error?: string;
  styleAdditional?: StyleProp<ViewStyle>;
  accessibilityLabel: string;
  selectTextOnFocus?: boolean;
}

/** An amount behind its caption. */
export function FieldWithLeftText({
  heading,
  placeholder,
  value,
  editable = true,
  onChangeText,
  handleOnFocus,
  handleOnBlur,
  error = '',
  styleAdditional,
  accessibilityLabel,
  selectTextOnFocus = true,
}: Props) {
  const [isFocused, setIsFocused] = useState(false);
  const shownError = error.trim();
  return (
    <View style={styles.field}>
      <View
        style={[
          styles.box,
          !editable && styles.readOnly,
          shownError !== '' && styles.failed,
          isFocused && focusRing(shownError ? palette.red2 : palette.primary),
          styleAdditional,
        ]}
      >
        <Text variant="strong" aria-hidden text={heading} />
        <View style={styles.divider} />
        <TextInput
          accessibilityLabel={accessibilityLabel}
          accessibilityHint={shownError}
          keyboardType="numeric"
          placeholder={placeholder}
          placeholderTextColor={palette.warmGrey}
          value={value}
          readOnly={!editable}
          selectTextOnFocus={selectTextOnFocus}
          style={[textStyle(), styles.input]}
          onChangeText={(text) => !text.includes('-') && onChangeText(text)}
          onFocus={() => {
            setIsFocused(true);
            handleOnFocus?.();
          }}
          onBlur={() => {
            setIsFocused(false);
            handleOnBlur?.();
          }}
        />
      </View>
      {shownError !== '' && (
        <Text
          variant="caption"
          accessibilityLiveRegion="polite"
          style={styles.error}
          text={shownError}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  field: { gap: 4 },
  box: {
    height: 56,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    paddingLeft: 15,
    borderWidth: 1,
    borderRadius: 7,
    borderColor: palette.warmGrey12,
    backgroundColor: palette.white,
  },
  readOnly: { backgroundColor: palette.warmGrey9 },
  failed: { borderColor: palette.red2 },
  divider: { width: 1, height: 36, backgroundColor: palette.warmGrey3 },
  input: { flex: 1, minWidth: 0, height: '100%', paddingVertical: 0 },
  error: { color: palette.red2 },
});
