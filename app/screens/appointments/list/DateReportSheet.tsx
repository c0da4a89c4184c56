import { DynamicCrossModal } from '@/components/modals/DynamicCrossModal';
import type { DayRange } from '@/components/pickers/period';
import { ReportPeriod } from '@/components/pickers/ReportPeriod';
import { useAppSelector, useDispatch } from '@/core/store/hooks';
import { AppStore } from '@/core/store/store';
import { calendarActions } from '../chooseDay';
import { CountsCalendar } from './CountsCalendar';
import { prepareDownloadCSVPayload } from './downloadReport';
import { PlainCalendar, useListCalendar } from './PlainCalendar';
import { hasQueueDoctors } from './report';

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
      {purpose === 'day' ? (
        <DayChoice onClose={onClose} />
      ) : (
        <AppointmentsReport onClose={onClose} />
      )}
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

function AppointmentsReport({ onClose }: { onClose: () => void }) {
  const download = (range: DayRange) => {
    const { DoctorApptReducer } = AppStore.getState();
    if (DoctorApptReducer.isQueueSelected && !hasQueueDoctors(DoctorApptReducer)) return;
    void prepareDownloadCSVPayload(range);
  };
  return (
    <ReportPeriod
      title="Download Appointments"
      calendar={useListCalendar()}
      onClose={onClose}
      onDownload={download}
    />
  );
}
