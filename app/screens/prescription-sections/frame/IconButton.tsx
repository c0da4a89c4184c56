import { Pressable, type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { Icon, type IconProps } from '@/components/Icon';

interface Props extends Pick<IconProps, 'name' | 'size' | 'color'> {
  label: string;
  onPress: () => void;
  /** 44 by 44 unless it says otherwise. */
  style?: StyleProp<ViewStyle>;
}

export function IconButton({ label, onPress, style, size = 20, ...icon }: Props) {
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={label}
      hitSlop={{ top: 4, bottom: 4 }}
      style={({ pressed }) => [styles.button, style, pressed && styles.pressed]}
      onPress={() => onPress()}
    >
      <Icon size={size} {...icon} />
    </Pressable>
  );
}

const styles = StyleSheet.create({
  button: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
  pressed: { opacity: 0.5 },
});
