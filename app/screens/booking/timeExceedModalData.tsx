import type { ReactElement } from 'react';
import { Text } from '@/components/Text';
import { getFormattedDateFromDateStr } from '@/core/time/dates';
import { practiceToday } from '@/core/time/india';

const RULE = 'Appointment can be booked only 15 mins prior to the start time. \n\n';

/** Offers the slot that starts then on that day (YYYY-MM-DD), or says that none was found. */
export function setAlertContaint(startTime?: string, day = practiceToday()): ReactElement {
  if (!startTime) {
    return (
      <Text>
        {`${RULE}No slot available in next  `}
        <Text variant="strong">"7 Days"</Text>
        {' , please select any other slot.'}
      </Text>
    );
  }
  const [date, month, year] = getFormattedDateFromDateStr(day).split(' ');
  return (
    <Text>
      {`${RULE}Please select any other slot or book the next available slot at `}
      <Text variant="strong">{startTime}</Text>
      {' on  '}
      <Text variant="strong">{`${date} ${month},${year}`}</Text>
    </Text>
  );
}

/** What the dialog shows that offers another slot in place of a lost one. */
export let timeExceedModalData = {
  imageIcon: 'clock-alert-outline' as const,
  title: 'Booking Time Exceeded',
  containt: setAlertContaint(),
  positiveBtnTitle: 'Book Next Available Slot',
  negativeBtnTitle: 'Select Any Other Slot',
};

export function offerSlot(startTime?: string, day?: string): void {
  timeExceedModalData = { ...timeExceedModalData, containt: setAlertContaint(startTime, day) };
}
