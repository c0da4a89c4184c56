import type { Ref } from 'react';
import {
  Pressable,
  type StyleProp,
  StyleSheet,
  TextInput,
  type TextInputProps,
  type TextStyle,
  View,
  type ViewStyle,
} from 'react-native';
import { palette, typography } from '../core/theme';
import { Picture, type PictureSource } from './Picture';
import { RequiredMark } from './RequiredMark';
import { Text } from './Text';

interface Props extends Omit<TextInputProps, 'style'> {
  label?: string;
  labelStyle?: StyleProp<TextStyle>;
  required?: boolean;
  disabled?: boolean;
  errorMessage?: string;
  isSuccess?: boolean;
  icon?: PictureSource;
  onIconPress?: () => void;
  iconStyle?: StyleProp<ViewStyle>;
  style?: StyleProp<ViewStyle>;
  inputStyle?: StyleProp<TextStyle>;
  errorStyle?: StyleProp<TextStyle>;
  forwardedRef?: Ref<TextInput>;
  variant?: string;
}

/** A plain text field with its name above it. */
export function TextField({
  label,
  labelStyle,
  required,
  disabled = false,
  errorMessage,
  isSuccess = false,
  icon,
  onIconPress,
  iconStyle,
  style,
  inputStyle,
  errorStyle,
  forwardedRef,
  variant: _variant,
  ...rest
}: Props) {
  const failed = Boolean(errorMessage) && !isSuccess && styles.failed;
  return (
    <View style={[styles.column, failed, style]}>
      {label ? (
        <Text variant="fieldLabel" style={[styles.label, labelStyle]}>
          {label}
          {required && <RequiredMark />}
        </Text>
      ) : null}
      <View style={styles.row}>
        <TextInput
          accessibilityLabel={label}
          placeholderTextColor={palette.warmGrey}
          {...rest}
          ref={forwardedRef}
          editable={!disabled}
          style={[styles.input, disabled && styles.disabled, failed, inputStyle]}
        />
        {icon !== undefined && (
          <Pressable
            accessibilityRole="button"
            accessibilityLabel={`${label ?? ''} options`.trim()}
            hitSlop={15}
            style={[styles.icon, iconStyle]}
            onPress={onIconPress}
          >
            <Picture source={icon} size={15} style={styles.picture} />
          </Pressable>
        )}
      </View>
      {errorMessage ? (
        <Text variant="fieldError" style={errorStyle}>
          {errorMessage}
        </Text>
      ) : null}
    </View>
  );
}

const styles = StyleSheet.create({
  column: { paddingVertical: 5 },
  label: { marginBottom: 5 },
  row: { flexDirection: 'row', alignItems: 'center' },
  input: {
    flex: 1,
    minWidth: 0,
    minHeight: 48,
    paddingHorizontal: 12,
    borderWidth: 1,
    borderRadius: 5,
    borderColor: palette.warmGrey12,
    backgroundColor: palette.white,
    fontFamily: typography.primary,
    fontSize: 16,
    color: palette.black,
  },
  disabled: { backgroundColor: palette.warmGrey9 },
  failed: { borderColor: palette.red },
  icon: { position: 'absolute', right: 12 },
  picture: { width: 15, height: 15 },
});
