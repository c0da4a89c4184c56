/*
 * Sets up the shared side-view input for a password, with an eye at its right that shows or hides
 * the text. The caller holds the value and the error; the visibility lives here and starts hidden
 * each time the field is mounted.
 */
import { type Ref, useState } from 'react';
import { StyleSheet, type TextInputProps } from 'react-native';
import { TouchableImageWithContainer } from '@/components/TouchableImageWithContainer';
import { type SideViewInputHandle, TextInputWithLeftRightView } from '@/components/views';
import { palette } from '@/core/theme';

interface Props {
  ref?: Ref<SideViewInputHandle>;
  value: string;
  onChangeText: (text: string) => void;
  /** Shown under the field unless it is empty. */
  error: string;
  /** For a screen reader, where the same placeholder stands in two fields. */
  label?: string;
  /**
   * Tells password managers and the system's autofill whether to offer a new password or a saved
   * one. It is false by default, which suits a login.
   */
  isNew?: boolean;
  /** The keyboard's own key goes on, too. */
  onSubmit?: () => void;
  /**
   * Passed on untouched to the text input.
   */
  onKeyPress?: TextInputProps['onKeyPress'];
}

/** A password, hidden until its eye is pressed. */
export function PasswordField(props: Props) {
  const { ref, value, onChangeText, error, label, isNew = false, onSubmit } = props;
  // The eye is drawn by a function inside this render, so it sees the current state: the crossed
  // eye, labelled "Show password", while the text is hidden.
  const [isVisible, setIsVisible] = useState(false);
  return (
    <TextInputWithLeftRightView
      ref={ref}
      value={value}
      onChangeText={onChangeText}
      placeholder="Enter Password"
      secureTextEntry={!isVisible}
      rightView={() => (
        <TouchableImageWithContainer
          accessibilityLabel={isVisible ? 'Hide password' : 'Show password'}
          imageSource={isVisible ? 'eye-outline' : 'eye-off-outline'}
          imageStyle={styles.eye}
          onPress={() => setIsVisible(!isVisible)}
        />
      )}
      showError={error !== ''}
      errorText={error}
      textInputStyle={styles.input}
      textInputProps={{
        accessibilityLabel: label ?? 'Enter Password',
        autoCapitalize: 'none',
        returnKeyType: onSubmit ? 'go' : 'done',
        onSubmitEditing: onSubmit,
        onKeyPress: props.onKeyPress,
        autoCorrect: false,
        autoComplete: isNew ? 'new-password' : 'current-password',
        textContentType: isNew ? 'newPassword' : 'password',
      }}
    />
  );
}

/**
 * The minimum width of zero lets the input shrink beside the eye on a narrow screen.
 */
const styles = StyleSheet.create({
  input: { minWidth: 0, fontSize: 16 },
  eye: { width: 24, tintColor: palette.brownishGrey },
});
