import { StyleSheet, View } from 'react-native';
import { Icon } from '@/components/Icon';
import { Text } from '@/components/Text';
import { palette } from '@/core/theme';
import { openUrl } from '@/platform/links';
import { Pressable } from '@/platform/pressable';
import { env } from '@/services/settings';
import { useMedTheme } from '../theme/useMedTheme';

/** The mailbox of the medical updates. */
export function NVRSupportContact() {
  const { contactsupport, BW_Color, isDark } = useMedTheme();
  return (
    <Pressable
      accessibilityRole="link"
      accessibilityLabel={`Contact us at ${env.muSupportEmail}`}
      style={[styles.card, { backgroundColor: contactsupport }]}
      onPress={() => openUrl(`mailto:${env.muSupportEmail}`).catch(() => {})}
    >
      <Icon name="email-outline" color={palette.primary} />
      <View style={styles.texts}>
        <Text variant="caption" style={{ color: BW_Color }} text="Contact us at" />
        <Text variant="secondary" style={styles.address} text={env.muSupportEmail} />
        <Text variant="caption" style={isDark && styles.onDark}>
          to request a full-text article on a specific topic or a speciality!
        </Text>
      </View>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    marginTop: 12,
    paddingVertical: 8,
    paddingHorizontal: 16,
    borderRadius: 12,
  },
  texts: { flex: 1 },
  address: { color: palette.primary },
  onDark: { color: palette.warmGrey5 },
});
