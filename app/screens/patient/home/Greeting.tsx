import { StyleSheet, View } from 'react-native';
import { AvatarImage } from '@/components/AvatarImage';
import { cardShadow } from '@/components/Card';
import { Text } from '@/components/Text';
import { usePageSides } from '@/components/usePageSides';
import { camalize } from '@/core/text';
import { palette } from '@/core/theme';
import type { PatientAccount } from '@/screens/booking/records';

/** Greets the login's first account, or without one its number. */
export function Greeting({ owner, phone }: { owner?: PatientAccount; phone?: string }) {
  return (
    <View style={[styles.row, usePageSides()]}>
      <AvatarImage
        size={50}
        fontSize={owner ? 20 : 16}
        backgroundColor={palette.navyTwo}
        initials={owner ? (owner.patient_name ?? '').charAt(0) : '+91'}
      />
      <View style={styles.names}>
        <Text variant="caption">Welcome</Text>
        <Text variant="header" accessibilityRole="header" numberOfLines={1}>
          {owner ? camalize(owner.patient_name) : phone}
        </Text>
        {owner && <Text style={styles.phone}>{phone}</Text>}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  row: {
    zIndex: 1,
    minHeight: 82,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    backgroundColor: palette.white,
    boxShadow: cardShadow,
  },
  names: { flex: 1 },
  phone: { color: palette.brownishGrey },
});
