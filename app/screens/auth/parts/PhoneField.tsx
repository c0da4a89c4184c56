import type { Ref } from 'react';
import { StyleSheet } from 'react-native';
import { Icon } from '@/components/Icon';
import {
  countryFlagCodeView,
  type SideViewInputHandle,
  TextInputWithLeftRightView,
} from '@/components/views';
import { typedNumber } from '@/core/text';
import { palette } from '@/core/theme';
import { Pressable } from '@/platform/pressable';

interface Props {
  ref?: Ref<SideViewInputHandle>;
  value: string;
  onChangeText: (text: string) => void;
  /** Shown under the field unless it is empty. */
  error: string;
  /** Sends a code; without it there is no arrow. */
  onSend?: () => void;
  isSent?: boolean;
}

/** A mobile number behind the country, with an arrow that sends a code to it. */
export function PhoneField({ ref, value, onChangeText, error, onSend, isSent = false }: Props) {
  return (
    <TextInputWithLeftRightView
      ref={ref}
      value={value}
      onChangeText={typedNumber(value, onChangeText)}
      placeholder="Enter Phone Number"
      leftView={countryFlagCodeView}
      rightView={() =>
        onSend && (
          <Pressable
            accessibilityRole="button"
            accessibilityLabel="Send OTP"
            aria-disabled={isSent}
            disabled={isSent}
            hitSlop={8}
            onPress={onSend}
            style={({ pressed }) => [
              styles.arrow,
              isSent && styles.sent,
              pressed && styles.pressed,
            ]}
          >
            <Icon name="arrow-right" size={20} color={palette.white} />
          </Pressable>
        )
      }
      showError={error !== ''}
      errorText={error}
      textInputStyle={styles.input}
      textInputProps={{
        keyboardType: 'number-pad',
        autoComplete: 'tel-national',
        textContentType: 'telephoneNumber',
      }}
    />
  );
}

const styles = StyleSheet.create({
  // A browser's input is otherwise never narrower than its usual text.
  input: { minWidth: 0, fontSize: 16 },
  arrow: {
    width: 36,
    height: 36,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 18,
    backgroundColor: palette.primary,
  },
  sent: { backgroundColor: palette.silverTwo },
  pressed: { opacity: 0.85 },
});
