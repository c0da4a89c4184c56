import { StyleSheet, View } from 'react-native';
import { Icon, type IconName } from '@/components/Icon';
import { palette } from '@/core/theme';
import { Pressable } from '@/platform/pressable';
import { useMedTheme } from '../theme/useMedTheme';

interface Props {
  label: string;
  icon: IconName;
  hasDot?: boolean;
  onPress?: () => void;
}

/** A square button of the header. */
export function HeaderButton({ label, icon, hasDot, onPress }: Props) {
  const { headerButton, isDark } = useMedTheme();
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={hasDot ? `${label}, set` : label}
      hitSlop={{ top: 6, bottom: 6, left: 3, right: 3 }}
      style={({ pressed }) => [
        styles.square,
        { backgroundColor: headerButton },
        pressed && styles.pressed,
      ]}
      onPress={() => onPress?.()}
    >
      <Icon name={icon} size={20} color={isDark ? palette.white : palette.primary} />
      {hasDot && (
        <View style={styles.corner}>
          <FilterDot />
        </View>
      )}
    </Pressable>
  );
}

/** Marks a choice that is not the doctor's usual one. */
export function FilterDot() {
  const { isDark } = useMedTheme();
  return <View style={[styles.dot, { backgroundColor: isDark ? palette.primary : '#E02020' }]} />;
}

export function BackArrow({ color, onPress }: { color: string; onPress?: () => void }) {
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel="Go back"
      style={({ pressed }) => [styles.arrow, pressed && styles.pressed]}
      onPress={() => onPress?.()}
    >
      <Icon name="arrow-left" size={22} color={color} />
    </Pressable>
  );
}

const styles = StyleSheet.create({
  square: {
    width: 34,
    height: 34,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 8,
  },
  pressed: { opacity: 0.6 },
  corner: { position: 'absolute', top: 3, right: 3 },
  dot: { width: 8, height: 8, borderRadius: 4 },
  arrow: { width: 48, height: 60, alignItems: 'center', justifyContent: 'center' },
});
