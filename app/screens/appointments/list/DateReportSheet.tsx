import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button } from '@/components/Button';
import { DynamicCrossModal } from '@/components/modals/DynamicCrossModal';
import { Text } from '@/components/Text';
import { useAppSelector, useDispatch } from '@/core/store/hooks';
import { AppStore } from '@/core/store/store';
import { typography } from '@/core/theme';
import { calendarActions } from '../chooseDay';
import { CountsCalendar } from './CountsCalendar';
import { prepareDownloadCSVPayload } from './downloadReport';
import { PeriodList } from './PeriodList';
import { PlainCalendar } from './PlainCalendar';
import { DATE_RANGE, hasQueueDoctors, noRange, periodRange, pickDay } from './report';

interface Props {
  purpose: 'day' | 'report';
  onClose: () => void;
}

/** Two uses of one sheet: the day of the list, and the period of its report. */
export function DateReportSheet({ purpose, onClose }: Props) {
  return (
    <DynamicCrossModal
      accessibilityLabel={purpose === 'day' ? 'Calendar' : undefined}
      hideNotch
      scrolls
      onClose={onClose}
      onRequestClose={onClose}
    >
      {purpose === 'day' ? <DayChoice onClose={onClose} /> : <ReportPeriod onClose={onClose} />}
    </DynamicCrossModal>
  );
}

/** Doctors see how many appointments each day has. */
function DayChoice({ onClose }: { onClose: () => void }) {
  const isStaff = useAppSelector((state) => state.ClinicModuleReducer.isStaff);
  const dispatch = useDispatch();
  const choose = (day: string) => {
    for (const action of calendarActions(day, new Date())) dispatch(action);
    onClose();
  };
  return isStaff ? <PlainCalendar onPickDay={choose} /> : <CountsCalendar onPickDay={choose} />;
}

function ReportPeriod({ onClose }: { onClose: () => void }) {
  const [period, setPeriod] = useState(0);
  const [isPickingDays, setIsPickingDays] = useState(false);
  const [range, setRange] = useState(noRange);
  const isReady = isPickingDays ? range.start !== '' : period !== DATE_RANGE;

  const cancel = () => {
    if (!isPickingDays) return onClose();
    setIsPickingDays(false);
    setRange(noRange);
  };
  const download = () => {
    onClose();
    const { DoctorApptReducer } = AppStore.getState();
    if (DoctorApptReducer.isQueueSelected && !hasQueueDoctors(DoctorApptReducer)) return;
    void prepareDownloadCSVPayload(periodRange(period, range, new Date()));
  };
  return (
    <>
      <Text accessibilityRole="header" style={styles.title}>
        Download Appointments
      </Text>
      {isPickingDays ? (
        <PlainCalendar range={range} onPickDay={(day) => setRange(pickDay(range, day))} />
      ) : (
        <PeriodList
          chosen={period}
          onChoose={(next) => {
            setPeriod(next);
            setIsPickingDays(next === DATE_RANGE);
          }}
        />
      )}
      <View style={styles.buttons}>
        <Button variant="secondary" title="Cancel" style={styles.button} onPress={cancel} />
        <Button title="Download" disabled={!isReady} style={styles.button} onPress={download} />
      </View>
    </>
  );
}

const styles = StyleSheet.create({
  title: { marginBottom: 8, fontSize: 20, fontFamily: typography.secondary },
  buttons: { flexDirection: 'row', gap: 8, marginTop: 16 },
  button: { flex: 1, height: 44 },
});
