import { StyleSheet } from 'react-native';
import { Icon } from '@/components/Icon';
import { palette } from '@/core/theme';
import { Pressable } from '@/platform/pressable';

/** Sends the file that is being looked at. */
export function UploadButton({ onPress }: { onPress: () => void }) {
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel="Upload"
      style={({ pressed }) => [styles.button, pressed && styles.pressed]}
      onPress={onPress}
    >
      <Icon name="send" size={26} color={palette.white} />
    </Pressable>
  );
}

const styles = StyleSheet.create({
  button: {
    position: 'absolute',
    right: 25,
    bottom: 45,
    width: 55,
    height: 55,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 28,
    paddingLeft: 4,
    backgroundColor: palette.primary,
    boxShadow: '0px 2px 8px rgba(0, 0, 0, 0.4)',
  },
  pressed: { opacity: 0.8 },
});
