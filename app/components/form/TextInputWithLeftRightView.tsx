/*
 * Draws one box that holds an input between two views supplied by the caller, with an error line
 * below it. Text flows through the owner's `value` and `onChangeText`, while the box keeps only
 * whether the input has the focus, for its ring. A parent that needs to move the focus or empty
 * the input does so through the handle on `ref`, not through the input itself.
 */
import { type ReactNode, type Ref, useImperativeHandle, useRef, useState } from 'react';
import {
  type StyleProp,
  StyleSheet,
  type TextInputProps,
  type TextStyle,
  View,
  type ViewStyle,
} from 'react-native';
import { Text } from '@/components/Text';
import { TextInput } from '@/components/TextInput';
import { emptyFunction } from '@/core/notices/snackbar';
import { palette, typography } from '@/core/theme';
import { focusRing } from './focusRing';

export interface SideViewInputHandle {
  focusInput: () => void;
  clearInput: () => void;
  blurInput: () => void;
}

interface Props {
  ref?: Ref<SideViewInputHandle>;
  value?: string;
  onChangeText?: (text: string) => void;
  /**
   * Called as a plain function while this component renders, not mounted as a component, so a hook
   * used in it would count among the hooks of this one.
   */
  leftView?: () => ReactNode;
  rightView?: () => ReactNode;
  placeholder?: string;
  placeholderTextColor?: string;
  secureTextEntry?: boolean;
  /**
   * Spread over the input after the named props, so a `value` or `onChangeText` in here wins, and
   * a `style` replaces the built-in one together with `textInputStyle`.
   */
  textInputProps?: TextInputProps;
  textInputStyle?: StyleProp<TextStyle>;
  /**
   * Decides alone whether the error is shown: `errorText` without it draws nothing.
   */
  showError?: boolean;
  errorText?: string;
  errorTextStyle?: StyleProp<TextStyle>;
  containerStyle?: StyleProp<ViewStyle>;
  mainContainerStyle?: StyleProp<ViewStyle>;
}

const nothing = () => null;

/** A text field with something before and after the input, such as a country code. */
export function TextInputWithLeftRightView({
  ref,
  value = '',
  onChangeText = emptyFunction,
  leftView = nothing,
  rightView = nothing,
  placeholder = '',
  placeholderTextColor = palette.brownishGrey,
  secureTextEntry,
  textInputProps,
  textInputStyle,
  showError = false,
  errorText = '',
  errorTextStyle,
  containerStyle,
  mainContainerStyle,
}: Props) {
  const input = useRef<TextInput>(null);
  const [isFocused, setIsFocused] = useState(false);
  // The empty dependencies keep one handle for the life of the field. That works because each
  // method reads `input.current` when it is called, not when the handle is made.
  useImperativeHandle(
    ref,
    () => ({
      // Does nothing while no input is mounted.
      focusInput: () => input.current?.focus(),
      clearInput: () => input.current?.clear(),
      blurInput: () => input.current?.blur(),
    }),
    [],
  );

  return (
    <View style={mainContainerStyle}>
      <View
        style={[
          styles.box,
          showError && styles.failed,
          isFocused && focusRing(showError ? palette.red2 : undefined),
          containerStyle,
        ]}
      >
        {leftView()}
        <TextInput
          ref={input}
          accessibilityLabel={placeholder}
          value={value}
          onChangeText={onChangeText}
          placeholder={placeholder}
          placeholderTextColor={placeholderTextColor}
          secureTextEntry={secureTextEntry}
          style={[styles.input, textInputStyle]}
          {...textInputProps}
          onFocus={(event) => {
            // The box, not the input, wears the ring, so the side views lie inside it.
            setIsFocused(true);
            // The handlers here come after the spread and replace the caller's, so those must be
            // called by hand.
            textInputProps?.onFocus?.(event);
          }}
          onBlur={(event) => {
            setIsFocused(false);
            textInputProps?.onBlur?.(event);
          }}
        />
        {rightView()}
      </View>
      {showError && (
        <Text
          accessibilityRole="alert"
          accessibilityLiveRegion="polite"
          style={[styles.error, errorTextStyle]}
        >
          {errorText}
        </Text>
      )}
    </View>
  );
}

/**
 * `containerStyle` is applied after `failed` and the ring, so a border colour given there also
 * hides the red of an error.
 */
const styles = StyleSheet.create({
  box: {
    height: 50,
    flexDirection: 'row',
    alignItems: 'center',
    marginTop: 10,
    paddingLeft: 2,
    paddingRight: 10,
    borderWidth: 1,
    borderRadius: 5,
    borderColor: palette.lightGrey,
    backgroundColor: palette.lightGrey,
  },
  failed: { borderColor: palette.red2 },
  input: {
    flex: 1,
    minWidth: 0,
    height: 50,
    paddingLeft: 10,
    fontFamily: typography.primary,
    fontSize: 14,
    color: palette.darkGrey,
  },
  error: { marginTop: 5, color: palette.red2 },
});
