import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { palette, typography } from '@/core/theme';
import { Text } from './Text';

interface Props {
  caption: string;
  value?: string | number;
  /** Something else instead of a text, such as a badge. */
  children?: ReactNode;
  /** For names and times. */
  isStrong?: boolean;
  style?: StyleProp<ViewStyle>;
}

/** A value with its name above it, as cards and sheets show facts. */
export function Fact({ caption, value, children, isStrong = false, style }: Props) {
  return (
    <View style={style}>
      <Text style={styles.caption}>{caption}</Text>
      {children ?? <Text style={isStrong ? styles.strong : styles.value}>{value}</Text>}
    </View>
  );
}

const styles = StyleSheet.create({
  caption: { fontSize: 12, color: palette.brownishGrey },
  value: { lineHeight: 18 },
  strong: { fontSize: 17, fontFamily: typography.secondary },
});
