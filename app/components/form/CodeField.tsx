import { type Ref, useState } from 'react';
import { Keyboard, StyleSheet, View } from 'react-native';
import { Text } from '@/components/Text';
import { TextInput } from '@/components/TextInput';
import { palette, typography } from '@/core/theme';
import { CODE_DIGITS, typedCode } from './typedCode';

interface Props {
  ref?: Ref<TextInput>;
  value: string;
  onChangeText: (code: string) => void;
  onFocus?: () => void;
  isWrong?: boolean;
  /**
   * Six boxes, or six lines: blue under the digits that are there, or blue but for the place of the next
   * one.
   */
  look?: 'boxes' | 'lines' | 'linesButNext';
  autoFocus?: boolean;
  /** The keyboard's own key goes on, too. */
  onSubmit?: () => void;
}

const places = Array.from({ length: CODE_DIGITS }, (_, place) => place);

/**
 * A one-time code, a digit to a place. One clear input lies over all of them, so that the system can
 * fill in a code that it has read, and a pasted one lands whole.
 */
export function CodeField(props: Props) {
  const { ref, value, onChangeText, onFocus, isWrong = false, look = 'boxes' } = props;
  const [isFocused, setIsFocused] = useState(false);
  const current = Math.min(value.length, CODE_DIGITS - 1);

  const placeStyle = (place: number) => {
    const isBlue = look === 'lines' ? place < value.length : place !== value.length;
    if (look !== 'boxes') return [styles.line, isBlue && styles.blueLine];
    return [styles.box, isFocused && place === current && styles.current, isWrong && styles.wrong];
  };

  function change(text: string) {
    const code = typedCode(value, text);
    onChangeText(code);
    // A complete code needs no keyboard, under which the next button may lie.
    if (code.length === CODE_DIGITS && Keyboard.isVisible()) Keyboard.dismiss();
  }

  return (
    <View style={look === 'boxes' ? styles.boxes : styles.lines}>
      {places.map((place) => (
        <View key={place} aria-hidden style={placeStyle(place)}>
          <Text style={[styles.digit, isWrong && styles.wrongDigit]}>{value[place] ?? ''}</Text>
        </View>
      ))}
      <TextInput
        ref={ref}
        accessibilityLabel="One-time code, 6 digits"
        aria-invalid={isWrong}
        value={value}
        onChangeText={change}
        onFocus={() => {
          setIsFocused(true);
          onFocus?.();
        }}
        onBlur={() => setIsFocused(false)}
        autoFocus={props.autoFocus}
        onSubmitEditing={props.onSubmit}
        keyboardType="number-pad"
        returnKeyType="done"
        autoComplete="one-time-code"
        textContentType="oneTimeCode"
        caretHidden
        style={styles.input}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  boxes: { flexDirection: 'row', justifyContent: 'space-between', gap: 8 },
  lines: { flexDirection: 'row', justifyContent: 'space-between', gap: 12 },
  box: {
    flex: 1,
    height: 52,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderRadius: 5,
    borderColor: palette.warmGrey12,
    backgroundColor: palette.white,
  },
  current: { borderWidth: 2, borderColor: palette.primary },
  wrong: { borderWidth: 1, borderColor: palette.red2 },
  line: {
    flex: 1,
    height: 44,
    alignItems: 'center',
    justifyContent: 'center',
    borderBottomWidth: 2,
    borderBottomColor: palette.warmGrey12,
  },
  blueLine: { borderBottomColor: palette.primary },
  digit: { fontFamily: typography.secondary, fontSize: 22 },
  wrongDigit: { color: palette.red2 },
  // Barely there, but there: what can't be seen at all takes no touch.
  input: {
    ...StyleSheet.absoluteFill,
    opacity: 0.02,
    borderWidth: 0,
    outlineStyle: 'solid',
    outlineWidth: 0,
    color: 'transparent',
  },
});
