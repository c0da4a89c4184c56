/*
 * Draws a labelled text input with an optional icon button over its right end and a message line
 * below. The text stays with the owner, since value and change handler pass through `rest` to the
 * input; only the focus is kept here, to draw the ring. The error message and the success flag
 * together decide whether the field turns red.
 */
import { type Ref, useState } from 'react';
import {
  type ImageStyle,
  type StyleProp,
  StyleSheet,
  type TextInputProps,
  type TextStyle,
  View,
  type ViewStyle,
} from 'react-native';
import { Picture, type PictureSource } from '@/components/Picture';
import { Text } from '@/components/Text';
import { TextInput } from '@/components/TextInput';
import { palette, typography } from '@/core/theme';
import { Pressable } from '@/platform/pressable';
import { focusRing } from './focusRing';
import { RequiredMark } from './RequiredMark';

interface Props extends Omit<TextInputProps, 'style'> {
  label?: string;
  labelStyle?: StyleProp<TextStyle>;
  required?: boolean;
  disabled?: boolean;
  errorMessage?: string;
  isSuccess?: boolean;
  icon?: PictureSource;
  /**
   * Called by the button that an `icon` brings; without an icon there is no button.
   */
  onIconPress?: () => void;
  iconStyle?: StyleProp<ImageStyle>;
  style?: StyleProp<ViewStyle>;
  inputStyle?: StyleProp<TextStyle>;
  errorStyle?: StyleProp<TextStyle>;
  forwardedRef?: Ref<TextInput>;
  /**
   * Taken out of the props under an unused name, so that it does not reach the input with `rest`.
   */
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
  const [isFocused, setIsFocused] = useState(false);
  // Success outranks the message for the colour only: with a message and `isSuccess` both set, the
  // border stays plain but the message is still written below.
  const hasFailed = Boolean(errorMessage) && !isSuccess;
  // Used twice. It comes last in the input's styles, so its red wins over a border colour in
  // `inputStyle`. On the column, which has no border width of its own, it shows only if `style`
  // gives one.
  const failed = hasFailed && styles.failed;
  return (
    <View style={[styles.column, style, failed]}>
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
          onFocus={(event) => {
            // This handler stands after `rest` and so replaces the caller's `onFocus`, which
            // therefore has to be called from here. `editable` stands after it too: `disabled`
            // decides, whatever the caller passes as `editable`.
            setIsFocused(true);
            rest.onFocus?.(event);
          }}
          onBlur={(event) => {
            setIsFocused(false);
            // Passed on for the same reason as the focus; without this line an owner that checks
            // the text on leaving the field would never hear of it.
            rest.onBlur?.(event);
          }}
          style={[
            styles.input,
            disabled && styles.disabled,
            icon !== undefined && styles.besideIcon,
            isFocused && focusRing(hasFailed ? palette.red : undefined),
            inputStyle,
            failed,
          ]}
        />
        {icon !== undefined && (
          <Pressable
            accessibilityRole="button"
            accessibilityLabel={`${label ?? ''} options`.trim()}
            hitSlop={10}
            style={({ pressed }) => [styles.icon, pressed && styles.pressed]}
            onPress={onIconPress}
          >
            <Picture source={icon} size={15} style={[styles.picture, iconStyle]} />
          </Pressable>
        )}
      </View>
      {/* Always there, so that a message moves nothing. */}
      <Text
        variant="fieldError"
        accessibilityLiveRegion="polite"
        style={[styles.message, errorStyle]}
      >
        {errorMessage}
      </Text>
    </View>
  );
}

/**
 * The icon lies over the input, so `besideIcon` keeps the text clear of it: 5 from the edge, 24
 * for the icon and 5 between make the padding of 34.
 */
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
  besideIcon: { paddingRight: 34 },
  icon: {
    position: 'absolute',
    right: 5,
    width: 24,
    height: '100%',
    alignItems: 'center',
    justifyContent: 'center',
  },
  pressed: { opacity: 0.8 },
  picture: { width: 15, height: 15, resizeMode: 'contain' },
  message: { minHeight: 20, marginTop: 5 },
});
