import { AppEventBus } from '@/core/eventBus';
import { type AppNavigation, openRoute } from '@/core/navigation/navigate';
import { emptyFunction } from '@/core/notices/snackbar';
import { type FieldKey, PrescriptionFieldFocus } from '../fieldFocus';

/** The screen that shows the overview. */
export interface OverviewHost {
  navigation: AppNavigation;
  route: { name: string };
  onClose: () => void;
  /** Brings a field of the host itself into view. */
  focusingInSameScreen?: (key: FieldKey) => void;
  /** Handed to the step that is opened. */
  refreshGraph?: () => void;
}

/** Long enough for the step to have come in and begun to listen. */
const ARRIVAL_MS = 500;

function stepOf(key: FieldKey) {
  switch (key) {
    case 'PatientDetailsVitalsScreen':
      return key;
    case 'CheifComplaints':
    case 'ObstetricCalculator':
    case 'Diagnosis':
    case 'ReportExamination':
      return 'PatientHistoryDiagnosis';
    case 'Drugs':
    case 'Files':
      return 'DrugFilesScreen';
    case 'FollowUp':
    case 'SuggestedInvestigations':
    case 'DoctorNotes':
      return 'FollowUpDoctorNotes';
    default:
      return 'CustomSectionScreen';
  }
}

export function goToField(host: OverviewHost, fromERX: FieldKey): void {
  const { navigation, route, onClose, focusingInSameScreen, refreshGraph = emptyFunction } = host;
  const step = stepOf(fromERX);
  if (route.name === step) {
    focusingInSameScreen?.(fromERX);
    onClose();
    return;
  }
  onClose();
  openRoute(navigation, step, { fromERX, refreshGraph });
  setTimeout(() => AppEventBus.emit(PrescriptionFieldFocus, { fromERX }), ARRIVAL_MS);
}
