/*
 * Draws a coloured panel with a circle and two icon tiles, all in the colours and icons of the
 * given look.
 */
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { cardShadow } from '@/components/Card';
import { Icon, type IconName } from '@/components/Icon';
import { palette } from '@/core/theme';

export interface RoleLook {
  /**
   * Background colours, of the whole panel and of the circle on it.
   */
  panel: string;
  circle: string;
  /** What the role finds in the application. */
  icons: [IconName, IconName];
}

interface Props {
  look: RoleLook;
  /** Its diameter. */
  circle: number;
  style?: StyleProp<ViewStyle>;
}

/** The light panel behind a role's picture. */
export function RoleScene({ look, circle, style }: Props) {
  // Half the diameter as radius makes the square a circle: 200 gives a radius of 100.
  const round = { width: circle, height: circle, borderRadius: circle / 2 };
  return (
    <View style={[styles.panel, { backgroundColor: look.panel }, style]}>
      <View style={[round, { backgroundColor: look.circle }]} />
      <View style={[styles.tile, styles.left]}>
        <Icon name={look.icons[0]} />
      </View>
      <View style={[styles.tile, styles.right]}>
        <Icon name={look.icons[1]} />
      </View>
    </View>
  );
}

/**
 * The tiles are positioned absolutely in percent, so they keep their relative places at any panel
 * size and don't push the circle. What reaches beyond the panel is cut off.
 */
const styles = StyleSheet.create({
  panel: { alignItems: 'center', overflow: 'hidden' },
  tile: {
    position: 'absolute',
    width: 44,
    height: 44,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 12,
    backgroundColor: palette.white,
    boxShadow: cardShadow,
  },
  left: { top: '27%', left: '6.5%' },
  right: { top: '44%', right: '6.5%' },
});
