import { useEffect, useRef, useState } from 'react';
import {
  Keyboard,
  type KeyboardTypeOptions,
  Platform,
  type StyleProp,
  StyleSheet,
  type TextInputProps,
  type TextStyle,
  View,
  type ViewStyle,
} from 'react-native';
import { focusRing } from '@/components/form/focusRing';
import { textStyle } from '@/components/Text';
import { TextInput } from '@/components/TextInput';
import { palette } from '@/core/theme';
import { typedBoxes } from './rules';

export interface SplitInputProps {
  /** What a screen reader calls the whole code. */
  label: string;
  numberOfinputFields?: number;
  /** Characters in a box. */
  inputTextLength?: number;
  isNumber?: boolean;
  placeholder?: string;
  placeholderTextColor?: string;
  containerStyle?: StyleProp<ViewStyle>;
  inputFieldStyle?: StyleProp<TextStyle>;
  inputFieldProps?: TextInputProps;
  keyboardType?: KeyboardTypeOptions;
  /** Gets the joined text at each change, and "" when the boxes first show. */
  onChangeInputText?: (text: string) => void;
}

/** A row of boxes that together take one short code. It starts empty, and keeps its own text. */
export function SplitInputField({
  label,
  numberOfinputFields = 6,
  inputTextLength: length = 1,
  isNumber = true,
  placeholder = '*',
  placeholderTextColor = palette.warmGrey12,
  containerStyle,
  inputFieldStyle,
  inputFieldProps,
  keyboardType = 'numeric',
  onChangeInputText,
}: SplitInputProps) {
  const [boxes, setBoxes] = useState(() => Array<string>(numberOfinputFields).fill(''));
  const [focused, setFocused] = useState<number>();
  const inputs = useRef<(TextInput | null)[]>([]);
  // The focus moves on before the boxes are drawn again.
  const typed = useRef(boxes);

  const take = (next: string[]) => {
    typed.current = next;
    setBoxes(next);
    onChangeInputText?.(next.join(''));
  };
  // biome-ignore lint/correctness/useExhaustiveDependencies: new boxes are empty, which the owner must know
  useEffect(() => onChangeInputText?.(''), []);

  const change = (index: number, text: string) => {
    const next = typedBoxes(typed.current, index, text, { length, isNumber });
    if (!next) return;
    take(next);
    if (text.length < length) return;
    if (text.length === length && index < boxes.length - 1) inputs.current[index + 1]?.focus();
    else Keyboard.dismiss();
  };

  const stepBack = (index: number) => {
    take(typed.current.map((box, at) => (at === index - 1 ? box.slice(0, -1) : box)));
    inputs.current[index - 1]?.focus();
  };

  return (
    <View style={[styles.row, containerStyle]}>
      {boxes.map((box, index) => (
        <TextInput
          key={index}
          ref={(input) => {
            inputs.current[index] = input;
          }}
          accessibilityLabel={`${label}, box ${index + 1} of ${boxes.length}`}
          value={box}
          placeholder={placeholder}
          placeholderTextColor={placeholderTextColor}
          keyboardType={keyboardType}
          maxLength={index === 0 ? boxes.length * length || 1 : length}
          // Android puts the caret of an empty, centred single line at its right edge.
          multiline={Platform.OS === 'android'}
          numberOfLines={1}
          style={[styles.box, focused === index && focusRing(), inputFieldStyle]}
          onChangeText={(text) => change(index, text)}
          onKeyPress={(event) => {
            if (event.nativeEvent.key !== 'Backspace' || box !== '' || index === 0) return;
            // A browser would delete once more, in the box that has the focus by then.
            event.preventDefault();
            stepBack(index);
          }}
          onFocus={() => {
            if (index > 0 && typed.current.join('') === '') inputs.current[0]?.focus();
            else setFocused(index);
          }}
          onBlur={() => setFocused((before) => (before === index ? undefined : before))}
          {...inputFieldProps}
        />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: 8 },
  box: {
    ...textStyle('figure'),
    flex: 1,
    minWidth: 0,
    height: 52,
    padding: 0,
    borderWidth: 1,
    borderRadius: 5,
    borderColor: palette.warmGrey12,
    backgroundColor: palette.white,
    textAlign: 'center',
    textAlignVertical: 'center',
  },
});
