import { AppEventBus } from '@/core/eventBus';
import {
  type AppNavigation,
  navigateToDashboard,
  openRoute,
  returnTo,
} from '@/core/navigation/navigate';
import { olderState } from '../editor';

/** Back to where the editor was opened. A running call keeps its parameters. */
export function leaveEditor(navigation: AppNavigation): void {
  const { isFromMyPatientsDetail, isFromVideoCall } = olderState();
  if (isFromMyPatientsDetail) {
    AppEventBus.emit('MyPatientsDetailRefresh');
    returnTo(navigation, 'MyPatientsDetailScreen');
  } else if (isFromVideoCall) {
    returnTo(navigation, 'callScreen');
  } else {
    navigateToDashboard(navigation);
  }
}

export function openEducation(navigation: AppNavigation, patient_id: string): void {
  const { isFromMyPatientsDetail, isFromVideoCall } = olderState();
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
