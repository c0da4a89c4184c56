import {
  type StyleProp,
  StyleSheet,
  Text as SystemText,
  type TextProps as SystemTextProps,
  type TextStyle,
} from 'react-native';
import { palette, typography } from '@/core/theme';

const regular: TextStyle = {
  fontFamily: typography.primary,
  fontSize: 14,
  color: palette.black,
};

const variants: Record<string, TextStyle> = {
  default: regular,
  bold: { ...regular, fontFamily: typography.tertiary },
  header: { ...regular, fontFamily: typography.secondary, fontSize: 17 },
  secondary: { ...regular, fontFamily: typography.secondary, fontSize: 15 },
  fieldLabel: { ...regular, fontSize: 16 },
  fieldError: { ...regular, fontFamily: typography.tertiary, fontSize: 15, color: palette.red },
  italic: { ...regular, fontFamily: typography.tertiary },
};

const lineHeights: Record<number, number> = {
  12: 16,
  13: 18,
  14: 20,
  15: 20,
  16: 20,
  17: 22,
  18: 24,
  20: 26,
  22: 28,
};

/** One flat style: the variant's, with the caller's keys over it, and the line height of its size. */
export function textStyle(variant = 'default', style?: StyleProp<TextStyle>): TextStyle {
  const merged = StyleSheet.flatten([variants[variant] ?? regular, style]);
  if (merged.lineHeight !== undefined) return merged;
  const size = merged.fontSize ?? 14;
  return { ...merged, lineHeight: lineHeights[size] ?? Math.round(size * 1.3) };
}

export interface TextProps extends SystemTextProps {
  variant?: string;
  text?: string;
}

export function Text({ variant, text, children, style, ...rest }: TextProps) {
  return (
    <SystemText {...rest} style={textStyle(variant, style)}>
      {text || children}
    </SystemText>
  );
}
