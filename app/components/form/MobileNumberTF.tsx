import { type Ref, useLayoutEffect, useRef, useState } from 'react';
import { Keyboard, StyleSheet, View } from 'react-native';
import { typedNumber } from '@/core/text';
import { palette } from '@/core/theme';
import {
  FloatingTitleTextInputField,
  type FloatingTitleTextInputFieldProps,
} from './FloatingTitleTextInputField';

const PREFIX = '+91';

interface Props {
  /** The national number typed so far. */
  value: string;
  valueChanged: (nationalNumber: string) => void;
  hint?: string;
  error?: string;
  isEditable?: boolean;
  /** The field takes the focus when it is first shown, unless this is false. */
  autofocus?: boolean;
  isFocused?: (focused: boolean) => void;
  /** Applied last. */
  otherInputProps?: Partial<FloatingTitleTextInputFieldProps>;
  ref?: Ref<FloatingTitleTextInputField>;
}

/** A mobile number behind the country's prefix. */
export function MobileNumberTF({
  value,
  valueChanged,
  hint,
  error = '',
  isEditable = true,
  autofocus = true,
  isFocused,
  otherInputProps,
  ref,
}: Props) {
  const [emptied, setEmptied] = useState(false);
  // A filled field that doesn't take the focus runs its focus steps at mount, to raise its title.
  const isRaisingTitle = useRef(otherInputProps?.noAutoFocus ?? !autofocus);
  useLayoutEffect(() => {
    isRaisingTitle.current = false;
  }, []);

  const take = typedNumber(value, valueChanged);
  const onChange = (_: string, text: string) => {
    const prefixBroken = text === PREFIX;
    setEmptied(prefixBroken);
    if (prefixBroken) Keyboard.dismiss();
    take(text);
  };

  return (
    <View style={styles.block}>
      <FloatingTitleTextInputField
        ref={ref}
        attrName="mobileNumber"
        title={hint || 'Mobile Number'}
        value={emptied ? '' : `${PREFIX} ${value}`}
        updateMasterState={onChange}
        isRequired
        keyboardType="number-pad"
        isEditable={isEditable}
        error={error}
        noAutoFocus={!autofocus}
        containerActiveBorderColor={palette.primary}
        containerInActiveBorderColor={palette.warmGrey2}
        titleActiveColor={palette.primary}
        containerStyle={styles.box}
        handleOnFocus={() => {
          if (isRaisingTitle.current) return;
          setEmptied(false);
          isFocused?.(true);
        }}
        handleOnBlur={() => isFocused?.(false)}
        {...otherInputProps}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  /** Taller only with an error below the box. */
  block: { minHeight: 63 },
  box: { marginVertical: 5, minHeight: 50 },
});
