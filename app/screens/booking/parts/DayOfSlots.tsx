import { ActivityIndicator, StyleSheet } from 'react-native';
import { Loaded } from '@/components/lists/Loaded';
import { NextAvailableLink } from '@/components/slots/NextAvailableLink';
import type { DayStrip } from '@/components/slots/useDayStrip';
import type { Load } from '@/core/requests/useLoaded';
import { palette } from '@/core/theme';
import type { DaySlots } from '../daySlots';
import { SlotChoice, type SlotPicks } from './SlotChoice';

interface Props<Day> {
  day: Load<Day>;
  strip: DayStrip;
  choice: SlotPicks;
}

/** What stands under the strip: the day's slots, or the way to the next day that has some. */
export function DayOfSlots<Day extends DaySlots>({ day, strip, choice }: Props<Day>) {
  const moveTo = (date: string) => (date === strip.currentDate ? day.reload() : strip.moveTo(date));
  return (
    <Loaded load={day} loading={<Spinner />} failedTitle="The slots could not be loaded">
      {({ nextAvailableSlotDate: next }) =>
        next ? (
          <NextAvailableLink date={next} onPress={() => moveTo(next)} />
        ) : (
          <SlotChoice choice={choice} />
        )
      }
    </Loaded>
  );
}

export function Spinner({ height = 160 }: { height?: number }) {
  return (
    <ActivityIndicator
      size="large"
      color={palette.primary}
      accessibilityLabel="Loading"
      style={[styles.spinner, { height }]}
    />
  );
}

const styles = StyleSheet.create({ spinner: { alignSelf: 'center' } });
