import { type ReactNode, useContext, useEffect } from 'react';
import {
  Platform,
  type StyleProp,
  StyleSheet,
  Text as SystemText,
  type TextProps as SystemTextProps,
  type TextStyle,
} from 'react-native';
import { TextScale } from '@/core/textScale';
import { LARGEST_TEXT, palette, typography } from '@/core/theme';
import { useSinglePress } from '@/platform/pressable';
import { announce } from '@/platform/screenReader';
import { DialogStart, useHeadingId } from './dialogName';

const regular: TextStyle = {
  fontFamily: typography.primary,
  fontSize: 14,
  color: palette.black,
};

const medium: TextStyle = { ...regular, fontFamily: typography.secondary };
const bold: TextStyle = { ...regular, fontFamily: typography.tertiary };

/** The type of the application, from large to small. A screen picks a row and sets no size. */
const variants = {
  /** The day in a date box, the digits of a code. */
  figure: { ...medium, fontSize: 22 },
  /** Of sheets and dialogs. */
  title: { ...medium, fontSize: 20 },
  /** Headers; names and times on cards. */
  header: { ...medium, fontSize: 17 },
  button: { ...medium, fontSize: 16 },
  /** What was typed or chosen in a field. */
  input: { ...regular, fontSize: 16, lineHeight: 22 },
  fieldLabel: { ...regular, fontSize: 16 },
  /** Tabs and section headings. */
  secondary: { ...medium, fontSize: 15 },
  fieldError: { ...bold, fontSize: 15, color: palette.red },
  /** Values and sentences. */
  default: regular,
  /** The same, set closer, on cards. */
  card: { ...regular, lineHeight: 18 },
  /** The one value that is stressed. */
  strong: medium,
  bold,
  italic: bold,
  caption: { ...regular, fontSize: 12, color: palette.brownishGrey },
  /** The label of an icon that acts. */
  action: { ...medium, fontSize: 12 },
  badge: { ...bold, fontSize: 12, textTransform: 'uppercase' },
} satisfies Record<string, TextStyle>;

export type TextVariant = keyof typeof variants;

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
export function textStyle(
  variant: TextVariant = 'default',
  style?: StyleProp<TextStyle>,
): TextStyle {
  const merged = StyleSheet.flatten<TextStyle>([variants[variant] ?? regular, style]);
  if (merged.lineHeight !== undefined) return merged;
  const size = merged.fontSize ?? 14;
  return { ...merged, lineHeight: lineHeights[size] ?? Math.round(size * 1.3) };
}

/** Android holds the letters to the limit, but gives the lines the whole of the device's setting. */
function withinLimit(style: TextStyle, scale: number): TextStyle {
  const excess = Platform.OS === 'android' ? scale / LARGEST_TEXT : 1;
  if (excess <= 1 || !style.lineHeight) return style;
  return { ...style, lineHeight: style.lineHeight / excess };
}

/** An amount and its sign never part at the end of a line. */
const joined = (content: ReactNode) =>
  typeof content === 'string' ? content.replaceAll('₹ ', '₹\u00a0') : content;

export interface TextProps extends SystemTextProps {
  variant?: TextVariant;
  text?: string;
}

/** Android draws no "…" in a text that can be selected. */
const cutsSilently = ({ numberOfLines }: SystemTextProps) =>
  Platform.OS === 'android' && Boolean(numberOfLines);

function elementFor({ accessibilityRole, accessibilityLiveRegion }: SystemTextProps) {
  if (accessibilityRole === 'header') return Heading;
  return accessibilityLiveRegion ? Announced : SystemText;
}

export function Text({ variant, text, children, style, ...rest }: TextProps) {
  const Element = elementFor(rest);
  return (
    <Element
      maxFontSizeMultiplier={LARGEST_TEXT}
      {...rest}
      selectable={rest.selectable && !cutsSilently(rest)}
      onPress={useSinglePress(rest.onPress)}
      style={withinLimit(textStyle(variant, style), useContext(TextScale))}
    >
      {joined(text || children)}
    </Element>
  );
}

/** Only a browser's reader hears by itself of a text that appears, such as an error under a field. */
function Announced({ accessibilityLiveRegion, ...props }: SystemTextProps) {
  const said = typeof props.children === 'string' ? props.children : '';
  useEffect(() => {
    if (said) announce(said);
  }, [said]);
  const region = Platform.OS === 'web' ? accessibilityLiveRegion : undefined;
  return <SystemText accessibilityLiveRegion={region} {...props} />;
}

function Heading(props: SystemTextProps) {
  const start = useContext(DialogStart);
  return (
    <SystemText
      ref={(text) => {
        if (start) start.current ??= text;
      }}
      // Android's reader goes to nothing else, and takes a mere text for none.
      accessible={start ? true : undefined}
      nativeID={useHeadingId()}
      {...props}
    />
  );
}
