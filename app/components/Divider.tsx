import { type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';
import { palette } from '@/core/theme';
import { Text } from './Text';

interface Props {
  /** "solid" draws a line; every other value draws dashes. */
  variant?: string;
  /** Of the line, or of each dash. */
  style?: StyleProp<ViewStyle | TextStyle>;
}

const dashes = Array.from({ length: 200 }, (_, index) => index);

export function Divider({ variant = 'solid', style }: Props) {
  if (variant === 'solid') return <View style={[styles.line, style as StyleProp<ViewStyle>]} />;
  return (
    <View style={styles.row} aria-hidden>
      {dashes.map((dash) => (
        <Text key={dash} style={[styles.dash, style as StyleProp<TextStyle>]}>
          -
        </Text>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  line: { width: '100%', height: 1, backgroundColor: palette.whiteTwo },
  row: {
    width: '100%',
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    overflow: 'hidden',
  },
  dash: { letterSpacing: -1.87, fontSize: 18 },
});
