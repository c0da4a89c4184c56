import { Pressable, StyleSheet, View } from 'react-native';
import { Icon, type IconName } from '@/components/Icon';
import { palette } from '@/core/theme';

interface Props {
  icon: IconName;
  label: string;
  onPress: () => void;
  size?: number;
  /** A red dot says that something is set here. */
  isMarked?: boolean;
}

/** An icon to press, with room around it for a finger. */
export function IconButton({ icon, label, onPress, size = 22, isMarked = false }: Props) {
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={label}
      hitSlop={8}
      style={({ pressed }) => [styles.button, { width: size + 8 }, pressed && styles.pressed]}
      onPress={onPress}
    >
      <Icon name={icon} size={size} />
      {isMarked && <View style={styles.dot} />}
    </Pressable>
  );
}

const styles = StyleSheet.create({
  button: { height: 32, alignItems: 'center', justifyContent: 'center' },
  pressed: { opacity: 0.5 },
  dot: {
    position: 'absolute',
    top: 2,
    right: 1,
    width: 8,
    height: 8,
    borderRadius: 4,
    backgroundColor: palette.red2,
  },
});
