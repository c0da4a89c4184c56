import { Pressable, StyleSheet } from 'react-native';
import { Icon, type IconName } from '@/components/Icon';

interface Props {
  icon: IconName;
  label: string;
  color?: string;
  onPress: () => void;
}

/** An icon alone, as large as a finger needs. */
export function IconButton({ icon, label, color, onPress }: Props) {
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={label}
      style={({ pressed }) => [styles.button, pressed && styles.pressed]}
      onPress={() => onPress()}
    >
      <Icon name={icon} size={22} color={color} />
    </Pressable>
  );
}

const styles = StyleSheet.create({
  button: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
  pressed: { opacity: 0.5 },
});
