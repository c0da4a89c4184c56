import { StyleSheet, View } from 'react-native';
import { Button } from '@/components/Button';
import { Icon } from '@/components/Icon';
import type { DayStrip } from '@/components/slots/useDayStrip';
import { Text } from '@/components/Text';
import type { Load } from '@/core/requests/useLoaded';
import { palette } from '@/core/theme';
import { DayOfSlots } from '../parts/DayOfSlots';
import type { SlotPicks } from '../parts/SlotChoice';
import { isBookableOnline } from './offer';
import type { BookingDay } from './useDaySlots';
import type { Offer } from './useOffer';

interface Props {
  offer: Offer;
  day: Load<BookingDay>;
  strip: DayStrip;
  choice: SlotPicks;
  onBook: () => void;
}

/** The slots of the chosen day with the button that books one, or whom to call instead. */
export function SlotArea({ offer, day, strip, choice, onBook }: Props) {
  const hasNothing = day.face === 'ready' && !day.data.isListed && !day.data.nextAvailableSlotDate;
  if (!offer.entry || !isBookableOnline(offer.entry) || hasNothing) {
    return <ContactNotice number={offer.alternateNumber} />;
  }
  const fetchingData = day.face === 'loading';
  return (
    <>
      <DayOfSlots day={day} strip={strip} choice={choice} />
      {day.face !== 'failed' && (
        <Button
          title={offer.past ? 'Book follow-up' : 'Book Now'}
          loading={fetchingData}
          disabled={fetchingData || !choice.isSlotChanged}
          style={styles.button}
          onPress={onBook}
        />
      )}
    </>
  );
}

function ContactNotice({ number }: { number: string | undefined }) {
  return (
    <View style={styles.notice}>
      <Icon name="phone-outline" size={20} />
      <Text style={styles.text}>
        For any assistance related to appointment booking please contact clinic
        {number ? ' on ' : ''}
        {number ? <Text variant="bold">{number}</Text> : null}.
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  button: { marginTop: 4 },
  notice: {
    flexDirection: 'row',
    gap: 12,
    padding: 12,
    borderRadius: 8,
    backgroundColor: palette.warmGrey9,
  },
  text: { flex: 1 },
});
