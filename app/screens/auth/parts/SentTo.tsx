/*
 * Shows the phone number with a pencil beside it that calls onEdit.
 */
import { StyleSheet, View } from 'react-native';
import { Icon } from '@/components/Icon';
import { Text } from '@/components/Text';
import { typography } from '@/core/theme';
import { Pressable } from '@/platform/pressable';

/** The number that a login is about, and the way back to change it. */
export function SentTo({ phone, onEdit }: { phone: string; onEdit: () => void }) {
  // The country code is added for display, so phone must come without it: 9000000000 is shown as
  // +91 9000000000.
  return (
    <View style={styles.row}>
      <Text style={styles.phone}>{`+91 ${phone}`}</Text>
      <Pressable
        accessibilityRole="button"
        accessibilityLabel="Change the number"
        hitSlop={12}
        onPress={onEdit}
      >
        <Icon name="pencil-outline" size={20} />
      </Pressable>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 10, marginBottom: 20 },
  phone: { fontFamily: typography.tertiary, fontSize: 16 },
});
