import { StyleSheet, Text } from 'react-native';
import { LARGEST_TEXT, palette, typography } from '@/core/theme';
import { Pressable } from '@/platform/pressable';

/** The one button of a page that stands where a screen should be. */
export function PlainButton({ title, onPress }: { title: string; onPress: () => void }) {
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={title}
      style={styles.button}
      onPress={onPress}
    >
      <Text maxFontSizeMultiplier={LARGEST_TEXT} style={styles.label}>
        {title}
      </Text>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  button: {
    marginTop: 16,
    minHeight: 44,
    paddingHorizontal: 24,
    justifyContent: 'center',
    borderRadius: 30,
    borderWidth: 1.5,
    borderColor: palette.primary,
    backgroundColor: palette.white,
  },
  label: { fontFamily: typography.secondary, fontSize: 15, color: palette.navyTwo },
});
