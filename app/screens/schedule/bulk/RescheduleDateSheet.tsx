import { useState } from 'react';
import { View } from 'react-native';
import { FailedLine } from '@/components/lists/FailedLine';
import { DynamicCrossModal } from '@/components/modals/DynamicCrossModal';
import { MonthCalendar } from '@/components/pickers/MonthCalendar';
import { Veil } from '@/components/Veil';
import { useLoaded } from '@/core/requests/useLoaded';
import { useActing } from '@/core/session/currentActing';
import { addDays, practiceToday } from '@/core/time/india';
import { BlukMonthReshudule } from '@/services/schedule';
import { monthSpan } from '../requests';

const LAST_DAY = 1000;
const greyed = { disabled: true, disableTouchEvent: true };

interface Props {
  /** The day whose appointments are moved. */
  from: string;
  onPick: (day: string) => void;
  onClose: () => void;
}

/** The days to which a day's appointments can go. None can be picked before its month is known. */
export function RescheduleDateSheet({ from, onPick, onClose }: Props) {
  const { doctorId, clinicId = '' } = useActing();
  const today = practiceToday();
  const [month, setMonth] = useState(today);
  const body = {
    'authorizer-principal-id': { user_type: 1 },
    clinic_id: clinicId,
    doctor_id: doctorId,
    reschedule_from: from,
    ...monthSpan(month),
  };
  const marks = useLoaded([body], async (need) => {
    const reply = await need(() => BlukMonthReshudule(body));
    const days: Record<string, boolean>[] = reply.calendar_availabilities;
    const unsuitable = days.flatMap((day) => Object.keys(day).filter((key) => day[key] === false));
    return Object.fromEntries(unsuitable.map((day) => [day, greyed]));
  });
  const isReady = marks.face === 'ready';

  return (
    <DynamicCrossModal
      hideNotch
      scrolls
      accessibilityLabel="Select a Reschedule Date"
      onClose={onClose}
    >
      <View>
        <MonthCalendar
          hideExtraDays
          minDate={today}
          maxDate={addDays(today, LAST_DAY)}
          markedDates={isReady ? marks.data : { [today]: greyed }}
          disabledByDefault={!isReady}
          disableAllTouchEventsForDisabledDays
          onMonthChange={({ dateString }) => setMonth(dateString)}
          onDayPress={({ dateString }) => isReady && onPick(dateString)}
        />
        {marks.face === 'loading' && <Veil />}
      </View>
      {marks.face === 'failed' && <FailedLine text={marks.message} onRetry={marks.reload} />}
    </DynamicCrossModal>
  );
}
