import { AppEventBus } from '@/core/eventBus';
import {
  type AppNavigation,
  navigateToDashboard,
  openRoute,
  returnTo,
} from '@/core/navigation/navigate';
import { MyPatientsDetailRefresh } from '@/screens/my-patients/events';
import { olderState } from '../editor';

/** Also when an earlier prescription is edited from the call's history: the call must go on. */
const isOverCall = (navigation: AppNavigation): boolean =>
  olderState().isFromVideoCall ||
  navigation.getState().routes.some(({ name }) => name === 'callScreen');

/** Back to where the editor was opened. A running call keeps its parameters. */
export function leaveEditor(navigation: AppNavigation): void {
  const { isFromMyPatientsDetail } = olderState();
  if (isFromMyPatientsDetail) {
    AppEventBus.emit(MyPatientsDetailRefresh);
    returnTo(navigation, 'MyPatientsDetailScreen');
  } else if (isOverCall(navigation)) {
    returnTo(navigation, 'callScreen');
  } else {
    navigateToDashboard(navigation);
  }
}

export function openEducation(navigation: AppNavigation, patient_id: string): void {
  const { isFromMyPatientsDetail } = olderState();
  const isFromVideoCall = isOverCall(navigation);
  openRoute(navigation, 'AddNVRContent', {
    doNotNavigate: true,
    appointment: {},
    isDoctor: true,
    patient_id,
    isFromConsultation: isFromVideoCall,
    isFromApptHistory: !isFromVideoCall,
    isFromPatientDetails: isFromMyPatientsDetail,
  });
}
