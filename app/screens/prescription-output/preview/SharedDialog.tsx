import { PrescriptionSharedDialog } from '@/components/modals/PrescriptionSharedDialog';
import { AppEventBus } from '@/core/eventBus';
import { type AppNavigation, openRoute } from '@/core/navigation/navigate';
import { AppStore } from '@/core/store/store';
import { practiceDay } from '@/core/time/india';
import { dayQuery, FETCH_DOCTOR_APPT_EVENT } from '@/screens/appointments/query';
import { MyPatientsDetailRefresh } from '@/screens/my-patients/events';

interface Props {
  navigation: AppNavigation;
  doctorId: string;
  close: () => void;
}

/** After a share: on to the patient's education, or back to where the prescription was begun. */
export function SharedDialog({ navigation, doctorId, close }: Props) {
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
      AppEventBus.emit(MyPatientsDetailRefresh);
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

  return <PrescriptionSharedDialog onEducation={shareContent} onSkip={skip} />;
}
