import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Icon } from '@/components/Icon';
import { palette } from '@/core/theme';
import { useMedTheme } from '../theme/useMedTheme';
import type { BadgeKind } from './journal';

const badges = {
  paid: { label: 'Paid', icon: 'currency-usd', color: palette.green1 },
  premium: { label: 'Premium', icon: 'crown', color: palette.NVROrange },
} as const;

interface Props {
  /** Nothing is drawn without one. */
  kind: BadgeKind | undefined;
  /** Of the glyph. */
  size?: number;
  style?: StyleProp<ViewStyle>;
}

/** The round mark of a paid or a premium article. */
export function TypeBadge({ kind, size = 15, style }: Props) {
  const { isDark } = useMedTheme();
  if (!kind) return null;
  const { label, icon, color } = badges[kind];
  const backgroundColor = isDark ? palette.darkThemeColor : palette.white;
  return (
    <View
      accessibilityRole="image"
      accessibilityLabel={label}
      style={[styles.badge, { width: size + 8, height: size + 8, backgroundColor }, style]}
    >
      <Icon name={icon} size={size} color={color} />
    </View>
  );
}

const styles = StyleSheet.create({
  badge: { alignItems: 'center', justifyContent: 'center', borderRadius: 20 },
});
