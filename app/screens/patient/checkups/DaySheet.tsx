import { DynamicCrossModal } from '@/components/modals/DynamicCrossModal';
import { MonthCalendar } from '@/components/pickers/MonthCalendar';
import { practiceToday } from '@/core/time/india';
import type { PastAppointment } from '../records';
import { makeMarkedDates } from './checkupRules';

interface Props {
  visits: readonly PastAppointment[];
  /** YYYY-MM-DD; empty for none. */
  day: string;
  onPick: (day: string) => void;
  close: () => void;
}

/** The days on which there were visits, to pick one. */
export const DaySheet = ({ visits, day, onPick, close }: Props) => (
  <DynamicCrossModal
    hideNotch
    scrolls
    accessibilityLabel="Calendar"
    onClose={close}
    onRequestClose={close}
  >
    <MonthCalendar
      current={day}
      maxDate={practiceToday()}
      disableAllTouchEventsForDisabledDays
      markingType="multi-dot"
      markedDates={makeMarkedDates(visits, day)}
      onDayPress={({ dateString }) => onPick(dateString)}
    />
  </DynamicCrossModal>
);
