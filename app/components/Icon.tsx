import { type StyleProp, StyleSheet, Text, type TextStyle } from 'react-native';
import { palette } from '@/core/theme';
import { glyphs } from './glyphs';

export type IconName = keyof typeof glyphs;

export interface IconProps {
  name: IconName;
  size?: number;
  color?: string;
  style?: StyleProp<TextStyle>;
}

/**
 * A glyph of the icon font, which is loaded with the application's other faces. It says nothing to
 * a screen reader: whatever holds it has the label.
 */
export function Icon({ name, size = 24, color = palette.navyTwo, style }: IconProps) {
  return (
    <Text
      aria-hidden
      accessible={false}
      importantForAccessibility="no"
      allowFontScaling={false}
      selectable={false}
      style={[{ fontSize: size, color }, style, styles.glyph]}
    >
      {String.fromCodePoint(glyphs[name])}
    </Text>
  );
}

const styles = StyleSheet.create({
  glyph: {
    fontFamily: 'MaterialCommunityIcons',
    fontWeight: 'normal',
    fontStyle: 'normal',
  },
});
