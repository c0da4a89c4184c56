/*
 * Draws a button with a title and a white arrow after it.
 */
import { type StyleProp, StyleSheet, type TextStyle, type ViewStyle } from 'react-native';
import { Button, type ButtonProps } from '@/components/Button';
import { Icon } from '@/components/Icon';
import { Text, type TextProps } from '@/components/Text';
import { palette, typography } from '@/core/theme';

interface Props {
  title?: string;
  onPress?: () => void;
  /**
   * Can replace the accessibility label, which is set before it, but not style, disabled or
   * onPress, which are set after it, even when onPress is undefined.
   */
  buttonProps?: ButtonProps;
  buttonStyle?: StyleProp<ViewStyle>;
  /**
   * Spread after the style, so a `style` in here replaces both the default one and textStyle.
   */
  textProps?: TextProps;
  textStyle?: StyleProp<TextStyle>;
  disabled?: boolean;
}

export function ButtonWithRightArrow({
  title = '',
  onPress,
  buttonProps,
  buttonStyle,
  textProps,
  textStyle,
  disabled = false,
}: Props) {
  return (
    <Button
      accessibilityLabel={title}
      {...buttonProps}
      style={[styles.button, buttonStyle]}
      disabled={disabled}
      onPress={onPress}
    >
      <Text style={[styles.title, textStyle]} {...textProps}>
        {title}
      </Text>
      <Icon name="arrow-right" size={20} color={palette.white} />
    </Button>
  );
}

const styles = StyleSheet.create({
  button: { height: 45, paddingVertical: 12, paddingHorizontal: 25 },
  // With the button's own gap of 8 the arrow stands 10 points after the title.
  title: { marginRight: 2, fontFamily: typography.secondary, color: palette.white },
});
