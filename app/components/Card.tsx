import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { palette } from '@/core/theme';

/** A white card on the pale page. An action bar at its end brings its own margins. */
export function Card({ children, style }: { children: ReactNode; style?: StyleProp<ViewStyle> }) {
  return <View style={[styles.card, style]}>{children}</View>;
}

export const cardShadow = `0px 2px 8px ${palette.navyThree}14`;

const styles = StyleSheet.create({
  card: {
    paddingTop: 12,
    paddingBottom: 8,
    paddingHorizontal: 16,
    borderRadius: 12,
    backgroundColor: palette.white,
    boxShadow: cardShadow,
  },
});
