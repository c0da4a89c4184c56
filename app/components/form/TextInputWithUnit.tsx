/*
 * Draws a number or text input with its unit beside it and, on request, two arrows that step
 * through the units. It holds neither the text nor the unit: typing goes to `onChangeText`, and
 * the arrows and the Alt shortcuts call the same two callbacks, after which the owner passes new
 * props. Its own state is only the focus, which draws a ring around input and unit together.
 */
import { useState } from 'react';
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
import { palette, typography } from '@/core/theme';
import { focusRing } from './focusRing';
import { UnitArrow, unitKeys } from './UnitArrow';

interface Props {
  /**
   * Null and undefined show as an empty field, while 0 shows as "0".
   */
  value?: string | number | null;
  placeholder?: string;
  /** The owner decides whether the text is taken. */
  onChangeText?: (text: string) => void;
  unit?: string;
  /**
   * Hides the arrows too, as they stand in the unit's box; with `showArrow` set, the keyboard
   * shortcuts stay.
   */
  hideUnit?: boolean;
  showArrow?: boolean;
  onPressLeftArrow?: () => void;
  onPressRightArrow?: () => void;
  /**
   * An empty text counts as no error, and then no line is drawn.
   */
  error?: string;
  /** What is typed here, for a screen reader; the placeholder or the unit when absent. */
  accessibilityLabel?: string;
  /**
   * Spread after the unit keys, so an `onKeyPress` in here replaces the one that steps through the
   * units.
   */
  textInputProps?: TextInputProps;
  mainContainer?: StyleProp<ViewStyle>;
  containerStyle?: StyleProp<ViewStyle>;
  textInputStyle?: StyleProp<TextStyle>;
  unitStyle?: StyleProp<TextStyle>;
  unitContainerStyle?: StyleProp<ViewStyle>;
  errorStyle?: StyleProp<TextStyle>;
  arrowImageStyle?: StyleProp<TextStyle>;
  arrowContainerStyle?: StyleProp<ViewStyle>;
}

/** A bordered input with its unit in a box at the right, and an error line below. */
export function TextInputWithUnit(props: Props) {
  const { placeholder = '', unit = '', error = '', showArrow, textInputProps } = props;
  const [isFocused, setIsFocused] = useState(false);
  // An empty placeholder falls through to the unit: with placeholder "" and unit "kg" the label is
  // "kg". An empty `accessibilityLabel` is kept, because `??` passes over only null and undefined.
  const label = props.accessibilityLabel ?? (placeholder || unit);
  // Both arrows name the field by the same label as the input, so a screen reader says "Next unit
  // of" and then that label. Without `showArrow` this gives a falsy value, which draws nothing.
  const arrow = (side: 'left' | 'right', onPress?: () => void) =>
    showArrow && (
      <UnitArrow
        side={side}
        of={label}
        style={props.arrowContainerStyle}
        iconStyle={props.arrowImageStyle}
        onPress={onPress}
      />
    );

  return (
    <View style={[styles.field, props.mainContainer]}>
      <View
        style={[
          styles.box,
          props.containerStyle,
          isFocused && focusRing(error ? palette.red : undefined),
        ]}
      >
        <TextInput
          accessibilityLabel={label}
          value={String(props.value ?? '')}
          placeholder={placeholder}
          placeholderTextColor={palette.warmGrey}
          style={[styles.input, props.textInputStyle]}
          onChangeText={props.onChangeText}
          {...(showArrow && unitKeys(props.onPressLeftArrow, props.onPressRightArrow))}
          {...textInputProps}
          onFocus={(event) => {
            // Set before the caller's handler runs, which this one replaces and so has to call.
            setIsFocused(true);
            textInputProps?.onFocus?.(event);
          }}
          onBlur={(event) => {
            setIsFocused(false);
            textInputProps?.onBlur?.(event);
          }}
        />
        {!props.hideUnit && (
          <View style={[styles.unitBox, props.unitContainerStyle]}>
            {arrow('left', props.onPressLeftArrow)}
            <Text variant="fieldLabel" numberOfLines={1} style={[styles.unit, props.unitStyle]}>
              {unit}
            </Text>
            {arrow('right', props.onPressRightArrow)}
          </View>
        )}
      </View>
      {error !== '' && (
        <Text
          accessibilityRole="alert"
          accessibilityLiveRegion="polite"
          style={[styles.error, props.errorStyle]}
        >
          {error}
        </Text>
      )}
    </View>
  );
}

/**
 * The unit's box has a fixed width of 80, borders included, and the text between the arrows takes
 * what they leave, cut to one line.
 */
const styles = StyleSheet.create({
  field: { marginBottom: 10 },
  box: {
    flexDirection: 'row',
    borderWidth: 1,
    borderRadius: 4,
    borderColor: palette.warmGrey8,
    backgroundColor: palette.white,
  },
  input: {
    flex: 1,
    minWidth: 0,
    height: 50,
    paddingHorizontal: 12,
    fontFamily: typography.primary,
    fontSize: 16,
    color: palette.NVRDarkGrey,
  },
  unitBox: {
    width: 80,
    height: 50,
    flexDirection: 'row',
    alignItems: 'center',
    borderLeftWidth: 1,
    borderLeftColor: palette.warmGrey8,
  },
  unit: { flex: 1, textAlign: 'center', pointerEvents: 'none' },
  error: { marginTop: 4, fontSize: 10, color: palette.red },
});
