import { ConfirmationAlertModal } from '@/components/modals/ConfirmationAlertModal';
import { useBackButton } from '@/components/useBackButton';
import { AppEventBus } from '@/core/eventBus';
import { type AppNavigation, openRoute } from '@/core/navigation/navigate';
import { useActing } from '@/core/session/currentActing';
import { AppStore } from '@/core/store/store';
import { practiceDay } from '@/core/time/india';
import { dayQuery, FETCH_DOCTOR_APPT_EVENT } from '@/screens/appointments/query';

interface Props {
  navigation: AppNavigation;
  doctorId: string;
  close: () => void;
}

/** After a share: on to the patient's education, or back to where the prescription was begun. */
export function SharedDialog({ navigation, doctorId, close }: Props) {
  const { isStaff } = useActing();
  // Only its buttons close it.
  useBackButton(() => true);

  const shareContent = () => {
    const { appointment, isFromMyPatientsDetail } = AppStore.getState().prescriptionReducer;
    close();
    openRoute(navigation, 'AddNVRContent', {
      doNotNavigate: true,
      appointment: {},
      isDoctor: true,
      patient_id: appointment.patient_id,
      isFromConsultation: false,
      isFromApptHistory: true,
      isFromPatientDetails: Boolean(isFromMyPatientsDetail),
    });
  };

  const skip = () => {
    const { prescriptionReducer, ClinicModuleReducer, DoctorApptReducer } = AppStore.getState();
    const { appointment, isFromMyPatientsDetail } = prescriptionReducer;
    close();
    if (isFromMyPatientsDetail) {
      AppEventBus.emit('MyPatientsDetailRefresh');
      openRoute(navigation, 'MyPatientsDetailScreen', {
        patient_account_id: appointment.patient_account_id,
        patient_appointment_id: appointment.appointment_id,
        doctorId,
        isSkip: true,
      });
      return;
    }
    const payload = dayQuery(ClinicModuleReducer, practiceDay(DoctorApptReducer.selectedDate));
    AppStore.dispatch({ type: FETCH_DOCTOR_APPT_EVENT, payload });
    openRoute(navigation, 'MultipleDoctorAccountDashboardScreen');
  };

  return (
    <ConfirmationAlertModal
      imageIcon="file-check-outline"
      title="Prescription Shared"
      containt="Your Prescription has been shared successfully with the patient"
      positiveBtnTitle={isStaff ? 'Skip' : 'Share Patient Education Content'}
      positiveAction={isStaff ? skip : shareContent}
      btnStyle={{ paddingHorizontal: 4 }}
      negativeBtnTitle="Skip"
      negativeAction={skip}
      hideNegative={isStaff}
    />
  );
}
