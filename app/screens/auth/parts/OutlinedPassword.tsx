/*
 * Wraps the floating-title text field with an eye button that lies over its right end. The text
 * belongs to the caller; whether it is hidden is kept here.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { FloatingTitleTextInputField } from '@/components/form/FloatingTitleTextInputField';
import { TouchableImageWithContainer } from '@/components/TouchableImageWithContainer';
import { palette } from '@/core/theme';
import { TOO_SHORT } from '../loginForm';

interface Props {
  title: string;
  value: string;
  onChangeText: (text: string) => void;
  /**
   * The caller decides when the password is too short; this flag just switches the shared message
   * on.
   */
  isTooShort: boolean;
  /** The keyboard's own key goes on, too. */
  onSubmit?: () => void;
}

/** The outlined password field of the older way in. */
export function OutlinedPassword(props: Props) {
  const { title, value, onChangeText, isTooShort, onSubmit } = props;
  // True means hidden, as it feeds secureTextEntry directly. The icon shows the present state, a
  // crossed eye while hidden, whereas the label names what a press will do.
  const [togglePassword, setTogglePassword] = useState(true);
  return (
    <View>
      <FloatingTitleTextInputField
        attrName="password"
        title={title}
        value={value}
        updateMasterState={(_, text) => onChangeText(text)}
        error={isTooShort ? TOO_SHORT : ''}
        noAutoFocus
        titleActiveColor={palette.brownishGrey}
        textInputStyles={styles.input}
        otherTextInputProps={{
          secureTextEntry: togglePassword,
          autoCapitalize: 'none',
          onSubmitEditing: onSubmit,
        }}
      />
      <TouchableImageWithContainer
        accessibilityLabel={togglePassword ? 'Show password' : 'Hide password'}
        imageSource={togglePassword ? 'eye-off-outline' : 'eye-outline'}
        imageStyle={styles.picture}
        containerStyle={styles.eye}
        onPress={() => setTogglePassword(!togglePassword)}
      />
    </View>
  );
}

/**
 * The eye reaches 48 in from the right edge, 40 of width and 8 of offset, so the padding of 52
 * keeps long text from running under it.
 */
const styles = StyleSheet.create({
  input: { paddingRight: 52 },
  eye: { position: 'absolute', top: 10, right: 8, width: 40, height: 44 },
  picture: { width: 24, tintColor: palette.brownishGrey },
});
