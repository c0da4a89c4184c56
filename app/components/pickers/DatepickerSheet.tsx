import { DynamicCrossModal } from '@/components/modals/DynamicCrossModal';
import { practiceDay, startOfDay } from '@/core/time/india';
import { MonthCalendar } from './MonthCalendar';

interface Props {
  date?: Date;
  onPick: (date: Date) => void;
  onClose: () => void;
}

/** Loaded when a date field is first opened: the calendar is large. */
export default function DatepickerSheet({ date, onPick, onClose }: Props) {
  const chosen = date && practiceDay(date);
  return (
    <DynamicCrossModal accessibilityLabel="Calendar" onClose={onClose} onRequestClose={onClose}>
      <MonthCalendar
        current={chosen}
        markedDates={chosen ? { [chosen]: { selected: true } } : undefined}
        onDayPress={({ dateString }) => onPick(startOfDay(dateString))}
      />
    </DynamicCrossModal>
  );
}
