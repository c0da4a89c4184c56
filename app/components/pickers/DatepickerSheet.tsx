import { DynamicCrossModal } from '@/components/modals/DynamicCrossModal';
import { twoDigits } from '@/core/time/times';
import { MonthCalendar } from './MonthCalendar';

interface Props {
  date?: Date;
  onPick: (date: Date) => void;
  onClose: () => void;
}

/** Loaded when a date field is first opened: the calendar is large. */
export default function DatepickerSheet({ date, onPick, onClose }: Props) {
  const chosen =
    date && `${date.getFullYear()}-${twoDigits(date.getMonth() + 1)}-${twoDigits(date.getDate())}`;
  return (
    <DynamicCrossModal onClose={onClose} onRequestClose={onClose}>
      <MonthCalendar
        current={chosen}
        markedDates={chosen ? { [chosen]: { selected: true } } : undefined}
        onDayPress={({ year, month, day }) => onPick(new Date(year, month - 1, day))}
      />
    </DynamicCrossModal>
  );
}
