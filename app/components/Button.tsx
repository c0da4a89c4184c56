import type { ReactNode } from 'react';
import {
  ActivityIndicator,
  type ImageStyle,
  Platform,
  type StyleProp,
  StyleSheet,
  type TextStyle,
  View,
  type ViewStyle,
} from 'react-native';
import { palette, typography } from '@/core/theme';
import { Pressable, type PressableProps } from '@/platform/pressable';
import { Picture, type PictureSource } from './Picture';
import { Text } from './Text';

const pill: ViewStyle = {
  borderRadius: 30,
  alignItems: 'center',
  justifyContent: 'center',
  // Keeps Android's ripple inside the pill. Elsewhere it would cut off what a finger can touch.
  overflow: Platform.OS === 'android' ? 'hidden' : 'visible',
};

/** What a finger needs. */
const TOUCH = 44;

/** What a button that is drawn lower takes of the room above and below it. */
function touchAround({ minHeight }: ViewStyle) {
  const missing = typeof minHeight === 'number' ? Math.max(0, TOUCH - minHeight) / 2 : 0;
  return { top: missing, bottom: missing };
}

/** The height that a caller sets is the least: a label in large text may need two lines. */
function growing({ height, minHeight = height, ...style }: ViewStyle): ViewStyle {
  return { ...style, minHeight };
}

interface Variant {
  container: ViewStyle;
  label: TextStyle;
}

const variants: Record<string, Variant> = {
  solid: {
    container: { ...pill, height: 48, paddingHorizontal: 16, backgroundColor: palette.primary },
    label: { color: palette.white, fontFamily: typography.secondary, fontSize: 16 },
  },
  /** The quieter button beside a solid one. */
  secondary: {
    container: {
      ...pill,
      height: 48,
      paddingHorizontal: 16,
      borderWidth: 1.5,
      borderColor: palette.primary,
      backgroundColor: palette.white,
    },
    label: { color: palette.navyTwo, fontFamily: typography.secondary, fontSize: 16 },
  },
  link: {
    container: { ...pill, padding: 0, alignItems: 'flex-start' },
    label: { padding: 0, fontSize: 15, textDecorationLine: 'underline' },
  },
  outline: {
    container: {
      ...pill,
      height: 48,
      paddingHorizontal: 16,
      borderWidth: 2,
      borderColor: palette.primary,
      backgroundColor: 'white',
    },
    label: { fontSize: 15 },
  },
};

export interface ButtonProps extends Omit<PressableProps, 'style' | 'children'> {
  variant?: 'solid' | 'secondary' | 'link' | 'outline';
  title?: string;
  style?: StyleProp<ViewStyle>;
  textStyle?: StyleProp<TextStyle>;
  children?: ReactNode;
  disabled?: boolean;
  /** Over the grey of a disabled button, for a dark ground. */
  disabledStyle?: StyleProp<ViewStyle>;
  /** Shows a spinner instead of the content. Presses still count: set `disabled` to refuse them. */
  loading?: boolean;
  icon?: PictureSource;
  iconStyle?: StyleProp<ImageStyle>;
  rightIcon?: PictureSource;
  rightIconStyle?: StyleProp<ImageStyle>;
}

export function Button({
  variant = 'solid',
  title,
  style,
  textStyle,
  children,
  disabled = false,
  disabledStyle,
  loading = false,
  icon,
  iconStyle,
  rightIcon,
  rightIconStyle,
  ...rest
}: ButtonProps) {
  const preset = variants[variant] ?? variants.solid;
  const grey = disabled && [styles.disabled, disabledStyle];
  const container = growing(StyleSheet.flatten<ViewStyle>([preset.container, style, grey]));
  const label = StyleSheet.flatten([preset.label, disabled && styles.disabledLabel, textStyle]);
  const glyph = { size: 20, color: label.color as string | undefined };
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={title}
      aria-busy={loading}
      hitSlop={variant === 'link' ? 12 : touchAround(container)}
      {...rest}
      disabled={disabled}
      android_ripple={{ color: 'white' }}
      style={({ pressed }) => [container, pressed && styles.pressed]}
    >
      {/* The content keeps its place under the spinner, so that the button keeps its width. */}
      <View style={[styles.content, loading && styles.hidden]} aria-hidden={loading}>
        {icon !== undefined && <Picture source={icon} {...glyph} style={iconStyle} />}
        {children ?? <Text style={[styles.label, label]}>{title}</Text>}
        {rightIcon !== undefined && (
          <Picture source={rightIcon} {...glyph} style={rightIconStyle} />
        )}
      </View>
      {loading && (
        <ActivityIndicator
          style={StyleSheet.absoluteFill}
          color={
            variant === 'link' || variant === 'secondary' || variant === 'outline'
              ? palette.primary
              : palette.white
          }
        />
      )}
    </Pressable>
  );
}

const styles = StyleSheet.create({
  content: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 8 },
  label: { flexShrink: 1, textAlign: 'center' },
  hidden: { opacity: 0 },
  pressed: { opacity: 0.85 },
  disabled: { backgroundColor: palette.silverTwo, borderColor: palette.silverTwo },
  disabledLabel: { color: palette.white },
});
