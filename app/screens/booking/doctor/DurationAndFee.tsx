import { StyleSheet, View } from 'react-native';
import { Icon } from '@/components/Icon';
import { Text } from '@/components/Text';
import { palette } from '@/core/theme';
import type { BookingTimeSlot } from '@/core/time/slots';
import { Heading } from '../parts/Page';
import {
  discountOf,
  getConsultationDuration,
  getFeesShownToPatient,
  type OfferedEntry,
} from './offer';

interface Props {
  entry: OfferedEntry | undefined;
  /** Those on show: the first tells the duration. */
  slots: BookingTimeSlot[] | undefined;
}

export function DurationAndFee({ entry, slots }: Props) {
  const discount = entry && discountOf(entry);
  return (
    <>
      <Heading text="Consultation Duration And Fee" />
      <View style={styles.row}>
        <View style={styles.box}>
          <Icon name="clock-outline" size={20} />
          <View style={styles.texts}>
            <Text variant="caption">Duration</Text>
            <Text variant="header">{getConsultationDuration(slots)}</Text>
          </View>
        </View>
        <View style={styles.box}>
          <Icon name="wallet-outline" size={20} />
          <View style={styles.texts}>
            <Text variant="caption">Fees</Text>
            <Text variant="header">{entry ? getFeesShownToPatient(entry) : ' _'}</Text>
            {discount && (
              <View style={styles.discount}>
                <Text variant="caption" style={styles.struck}>
                  {discount.fullFee}
                </Text>
                <Text variant="action" style={styles.badge}>
                  {discount.badge}
                </Text>
              </View>
            )}
          </View>
        </View>
      </View>
      {entry?.instruction ? (
        <Text variant="card" style={styles.instruction}>
          <Text variant="action">{'INSTRUCTIONS : '}</Text>
          {entry.instruction}
        </Text>
      ) : null}
    </>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: 8 },
  box: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    paddingVertical: 8,
    paddingLeft: 12,
    paddingRight: 4,
    borderRadius: 8,
    backgroundColor: palette.lightPrimary1,
  },
  texts: { flex: 1 },
  discount: { flexDirection: 'row', flexWrap: 'wrap', columnGap: 4 },
  struck: { textDecorationLine: 'line-through' },
  badge: {
    paddingHorizontal: 4,
    borderRadius: 4,
    color: palette.white,
    backgroundColor: palette.green,
  },
  instruction: { padding: 12, borderRadius: 8, backgroundColor: palette.NVRLightIvory },
});
