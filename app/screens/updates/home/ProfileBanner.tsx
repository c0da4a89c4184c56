import { StyleSheet, View } from 'react-native';
import { Button } from '@/components/Button';
import { Text } from '@/components/Text';
import { usePageSides } from '@/components/usePageSides';
import { palette } from '@/core/theme';
import { useMedTheme } from '../theme/useMedTheme';

/** Leads a doctor whose onboarding is unfinished back to it. */
export function ProfileBanner({ onPress }: { onPress: () => void }) {
  const { completeNowButton, BW_Color } = useMedTheme();
  return (
    <View style={[styles.strip, usePageSides()]}>
      <View style={[styles.circle, { right: -40, top: -70 }]} />
      <View style={[styles.circle, { right: 90, top: 30 }]} />
      <Text variant="caption" style={styles.text}>
        Complete your profile to get full access to Noverra.
      </Text>
      <Button
        title="Complete Now"
        style={[styles.button, { backgroundColor: completeNowButton }]}
        textStyle={{ fontSize: 14, color: BW_Color }}
        onPress={onPress}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  strip: {
    minHeight: 80,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 16,
    overflow: 'hidden',
    backgroundColor: palette.navyTwo,
  },
  circle: {
    position: 'absolute',
    width: 140,
    height: 140,
    borderRadius: 70,
    backgroundColor: palette.fentPrimary2,
  },
  text: { flex: 1, color: palette.white },
  button: { minWidth: 130, height: 40, paddingHorizontal: 8 },
});
