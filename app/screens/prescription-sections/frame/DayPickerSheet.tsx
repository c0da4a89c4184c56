import { ContentSpinner } from '@/components/lists/ContentSpinner';
import { DynamicCrossModal } from '@/components/modals/DynamicCrossModal';
import { deferred } from '@/core/navigation/deferred';
import { palette } from '@/core/theme';
import { practiceToday } from '@/core/time/india';

export const MonthCalendar = deferred(
  () => import('@/components/pickers/MonthCalendar'),
  'MonthCalendar',
  {
    Waiting: ContentSpinner,
  },
);

interface Props {
  /** What the day is chosen for. */
  label: string;
  /** Days are YYYY-MM-DD; "" when none is chosen yet. */
  chosen: string;
  firstDay?: string;
  lastDay?: string;
  /** How many dots stand under a day. */
  dots?: Record<string, number>;
  onPick: (day: string) => void;
  /** Also called after a pick. */
  onClose: () => void;
}

export function DayPickerSheet(props: Props) {
  const { label, chosen, firstDay, lastDay, dots, onPick, onClose } = props;
  const today = practiceToday();
  const dot = { color: palette.NVRGreen, selectedDotColor: palette.white };
  const dotted = (day: string) => ({ dots: Array.from({ length: dots?.[day] ?? 0 }, () => dot) });
  const markedDates = {
    ...Object.fromEntries(Object.keys(dots ?? {}).map((day) => [day, dotted(day)])),
    // The calendar never greys today by itself.
    ...(lastDay && lastDay < today && { [today]: { disabled: true, today: false } }),
    ...(chosen && { [chosen]: { selected: true, ...dotted(chosen) } }),
  };
  return (
    <DynamicCrossModal
      hideNotch
      scrolls
      accessibilityLabel={label}
      onClose={onClose}
      onRequestClose={onClose}
    >
      <MonthCalendar
        current={chosen || firstDay || lastDay}
        markingType={dots && 'multi-dot'}
        minDate={firstDay}
        maxDate={lastDay}
        markedDates={markedDates}
        onDayPress={({ dateString }) => {
          onPick(dateString);
          onClose();
        }}
      />
    </DynamicCrossModal>
  );
}
