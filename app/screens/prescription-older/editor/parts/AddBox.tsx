/*
 * Draws a plus and a title as one button and passes the press on. It knows no limit and adds no
 * row; its owner's onPress does both.
 */
import { StyleSheet } from 'react-native';
import { Icon } from '@/components/Icon';
import { Text } from '@/components/Text';
import { palette } from '@/core/theme';
import { Pressable } from '@/platform/pressable';

/** The dashed place where more fields will stand. */
export function AddBox({ title, onPress }: { title: string; onPress: () => void }) {
  // The label sits on the whole box, so a screen reader reads it as one button named by the title.
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={title}
      style={({ pressed }) => [styles.box, pressed && styles.pressed]}
      onPress={onPress}
    >
      <Icon name="plus" size={20} />
      <Text variant="secondary" style={styles.title}>
        {title}
      </Text>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  box: {
    height: 48,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 8,
    borderWidth: 1,
    borderStyle: 'dashed',
    borderRadius: 8,
    borderColor: palette.primary,
  },
  pressed: { backgroundColor: palette.lightPrimary1 },
  title: { color: palette.navyTwo },
});
