import { StyleSheet } from 'react-native';
import { Icon } from '@/components/Icon';
import { palette } from '@/core/theme';
import { Pressable } from '@/platform/pressable';

/** The round dark cross above a sheet. */
export function CrossButton({ onPress }: { onPress: () => void }) {
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel="Close"
      hitSlop={8}
      style={({ pressed }) => [styles.button, pressed && styles.pressed]}
      onPress={onPress}
    >
      <Icon name="close" size={22} color={palette.white} />
    </Pressable>
  );
}

const styles = StyleSheet.create({
  button: {
    width: 35,
    height: 35,
    marginBottom: 10,
    alignSelf: 'center',
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 30,
    backgroundColor: 'rgba(0,0,0,0.8)',
  },
  pressed: { opacity: 0.7 },
});
