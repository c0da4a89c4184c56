/*
 * Sets the date of the next visit in one of two ways, by a number of days or by a day from the
 * calendar. Both write follow_up_date and no_of_days in one action, so the two fields change
 * together in the store, and the page draws them from there.
 */
import { useState } from 'react';
import { Keyboard, StyleSheet, View } from 'react-native';
import { Icon } from '@/components/Icon';
import { Text } from '@/components/Text';
import { deferred } from '@/core/navigation/deferred';
import type { ScreenProps } from '@/core/navigation/navigate';
import { put } from '@/core/store/put';
import { palette } from '@/core/theme';
import { getDateObjFromDateString } from '@/core/time/dates';
import { addDays, practiceDay, practiceToday } from '@/core/time/india';
import { Pressable } from '@/platform/pressable';
import { useIsSessionEndAsked } from '@/screens/consultation/SessionEndSheet';
import { SET_NEXT_FOLLOW_UP } from '../slice';
import { useOlder } from './editor';
import { Field } from './parts/Field';
import { StepButtons, StepFrame } from './parts/StepFrame';
import { followUpAfter, getCurrentSelected } from './rules';

/**
 * The import stands inside a function, so loading this module doesn't by itself load the calendar.
 */
const CalendarSheet = deferred(() => import('@/components/slots/CalendarSheet'), 'CalendarSheet');

/**
 * Counted from today, while the calendar's first day is tomorrow: today + 1 to today + 179 spans
 * 179 days, both ends included.
 */
const DAYS_OFFERED = 179;

/** Step 4 of the older editor. */
export function PrescriptionNextFollowUp({
  navigation,
  route,
}: ScreenProps<'PrescriptionNextFollowUp'>) {
  const date = useOlder((state) => state.follow_up_date);
  const days = useOlder((state) => state.no_of_days);
  const isSessionEndAsked = useIsSessionEndAsked();
  const [show, setShow] = useState(false);

  // While the end of the session is being asked about, the sheet is taken down but `show` stays
  // true, so it returns afterwards.
  const calendar = show && !isSessionEndAsked && (
    <CalendarSheet
      currentDate={date && practiceDay(date)}
      minDate={addDays(practiceToday(), 1)}
      maxDate={addDays(practiceToday(), DAYS_OFFERED)}
      onClose={() => setShow(false)}
      onPick={(day) => {
        // A picked day empties the number of days, which would otherwise go on showing a count
        // that needn't lead to this date.
        put(SET_NEXT_FOLLOW_UP, { follow_up_date: getDateObjFromDateString(day), no_of_days: '' });
        setShow(false);
      }}
    />
  );

  return (
    <StepFrame navigation={navigation} title="Next Follow up" step={4} overlay={calendar}>
      <Text variant="secondary">Enter no. of days or choose a date</Text>
      <View style={styles.fields}>
        <Field
          title="Enter Days"
          value={days}
          keyboardType="numeric"
          onChangeText={(no_of_days) => {
            // followUpAfter gets the typed text, the date so far and the present time. The text is
            // stored as typed, next to the date that came of it.
            const follow_up_date = followUpAfter(no_of_days, date, new Date());
            put(SET_NEXT_FOLLOW_UP, { follow_up_date, no_of_days });
          }}
        />
        <Text variant="strong" style={styles.or}>
          OR
        </Text>
        <View>
          <Field
            title="DD / MM / YYYY"
            value={getCurrentSelected(date)}
            isEditable={false}
            containerStyle={styles.date}
          />
          <Pressable
            accessibilityRole="button"
            accessibilityLabel="Choose a date"
            style={styles.calendar}
            onPress={() => {
              // The keyboard may still be open from "Enter Days"; it is closed before the sheet
              // appears.
              Keyboard.dismiss();
              setShow(true);
            }}
          >
            <Icon name="calendar-month-outline" />
          </Pressable>
        </View>
      </View>
      <StepButtons navigation={navigation} route={route} next="Prescription" />
    </StepFrame>
  );
}

const styles = StyleSheet.create({
  fields: { gap: 8 },
  or: { textAlign: 'center', color: palette.brownishGrey },
  date: { backgroundColor: palette.white },
  calendar: {
    position: 'absolute',
    top: 0,
    right: 0,
    bottom: 0,
    width: 56,
    alignItems: 'center',
    justifyContent: 'center',
  },
});
