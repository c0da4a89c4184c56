import { useMemo, useState } from 'react';
import { ConfirmationAlertModal } from '@/components/modals/ConfirmationAlertModal';
import { SlideUpAlert } from '@/components/modals/SlideUpAlert';
import { Text } from '@/components/Text';
import { getTimeExceedText } from '@/components/views/getTimeExceedText';
import { navigateToVideoCall } from '@/components/views/navigateToVideoCall';
import { deferred } from '@/core/navigation/deferred';
import { type AppNavigation, openRoute, resetTo } from '@/core/navigation/navigate';
import { showSnackBar } from '@/core/notices/snackbar';
import { UserData } from '@/core/session/userData';
import { camalize, camelCaseName } from '@/core/text';
import { palette } from '@/core/theme';
import { getDayOfWeekWithoutToday, getTime } from '@/core/time/times';
import type { CallKind } from '@/screens/appointments/activeCardRules';
import type { AppointmentRecord } from '@/services/parsers';
import type { CardHandlers } from '../cards/UpcomingAppointmentCard';
import { ReportsDrawer } from '../parts/ReportsDrawer';
import { isFarFromStart } from './homeRules';

const CancelAppointmentModal = deferred(() => import('./CancelAppointmentModal'), 'default');

type Overlay = { appointment: AppointmentRecord } & (
  | { kind: 'late' | 'cancel' | 'reports' }
  | { kind: 'join'; doctorName: string; call: CallKind }
);

/** What the buttons of the home's cards do, and what they open over it. */
export function useCardActions(navigation: AppNavigation, refresh: () => void) {
  const [overlay, setOverlay] = useState<Overlay>();
  const close = () => setOverlay(undefined);

  const handlers = useMemo<CardHandlers>(
    () => ({
      joinCallBttnPressed: (appointment) => {
        const doctorName = camelCaseName(appointment).name;
        setOverlay({ kind: 'join', appointment, doctorName, call: 'video' });
      },
      viewDetailsBttnPressed: ({ id }) =>
        openRoute(navigation, 'ViewPatientAppointmentDetails', { appointment_id: id }),
      uploadFileBttnPressed: (appointment) => setOverlay({ kind: 'reports', appointment }),
      cancelBttnPressed: (appointment) => setOverlay({ kind: 'cancel', appointment }),
      timeExceedPressed: (appointment) => setOverlay({ kind: 'late', appointment }),
      rescheduleBttnPressed: (appointment) =>
        openRoute(navigation, 'RescheduleAppointmentScreen', {
          isDoctor: false,
          doctorName: camelCaseName(appointment).name,
          appointment,
          doctorId: appointment.doctor_id,
          consultation_type: appointment.consultation_type_id,
          procedure_id: appointment.procedure_id,
          backToHomeBttnPressed: () => {
            showSnackBar('Appointment Rescheduled', palette.greenReschedule, true);
            resetNavigationStack(navigation);
          },
        }),
    }),
    [navigation],
  );

  /** For a patient, only "Join with Video" turns the camera on. */
  const openCall = (appointment: AppointmentRecord, call: CallKind) => {
    const mode = call === 'video' ? 'video' : 'audio';
    navigateToVideoCall(appointment, mode, navigation, UserData.user_id, false);
  };

  const navigateToCall = (appointment: AppointmentRecord, call: CallKind) => {
    if (!isFarFromStart(appointment, new Date())) return openCall(appointment, call);
    const doctorName = `Dr. ${appointment.first_name} ${appointment.last_name}`;
    setOverlay({ kind: 'join', appointment, doctorName, call });
  };

  const overlays = overlay && (
    <>
      {overlay.kind === 'join' && (
        <ConfirmationAlertModal
          imageIcon="video-outline"
          title="Start Consultation"
          containtConsult={<JoinQuestion {...overlay} />}
          positiveBtnTitle="Yes"
          positiveAction={() => {
            close();
            openCall(overlay.appointment, overlay.call);
          }}
          negativeBtnTitle="No"
          negativeAction={close}
        />
      )}
      {overlay.kind === 'late' && (
        <SlideUpAlert
          headingText="Time Exceeded"
          subHeadingText={getTimeExceedText(overlay.appointment)}
          close={close}
        />
      )}
      {overlay.kind === 'cancel' && (
        <CancelAppointmentModal
          appointment={overlay.appointment}
          close={(isCancelled) => {
            // A late answer must not close what has been opened since.
            setOverlay((shown) => (shown === overlay ? undefined : shown));
            if (isCancelled) showSnackBar('Appointment Cancelled', palette.lightRed, true);
          }}
          // Nor may it take away a screen, a call perhaps, that lies over the home by then.
          navigateTo={() => (navigation.isFocused() ? resetNavigationStack(navigation) : refresh())}
        />
      )}
      {overlay.kind === 'reports' && (
        <ReportsDrawer
          appointmentId={overlay.appointment.id}
          navigation={navigation}
          close={close}
        />
      )}
    </>
  );

  return { handlers, navigateToCall, overlays };
}

/** A fresh home, which loads everything again. */
const resetNavigationStack = (navigation: AppNavigation) =>
  resetTo(navigation, 'PatientDashboardScreen', { doNotNavigate: true });

function JoinQuestion(props: { appointment: AppointmentRecord; doctorName: string }) {
  const { start_time, appointment_start_date_time } = props.appointment;
  const day = getDayOfWeekWithoutToday(appointment_start_date_time) ?? '';
  return (
    <Text variant="fieldLabel">
      {'Doctor Name: '}
      <Text variant="button">{camalize(props.doctorName)}</Text>
      {'\n\nAppointment Scheduled Time : \n'}
      <Text variant="button">{`${getTime(start_time)} on ${day}`}</Text>
      {'\n\n You will be redirected to the waiting screen. '}
      {'The consultation will start once the doctor joins. '}
    </Text>
  );
}
