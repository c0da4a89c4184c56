import { useRef } from 'react';
import type { View } from 'react-native';
import type { ScreenProps } from '@/core/navigation/navigate';
import { put } from '@/core/store/put';
import type { FieldKey } from '@/screens/prescription/fieldFocus';
import { offersObstetrics } from '@/screens/prescription/prescriber';
import { SET_IS_AUTO_SAVE } from '@/screens/prescription/slice';
import { UPDATE_PRESCRIPTION } from '@/screens/prescription/worker';
import { FindingsCard } from './findings/FindingsCard';
import { useIsSelected, usePrescription } from './frame/prescriptionState';
import { StepFrame } from './frame/StepFrame';
import type { StepScroll } from './frame/stepScroll';
import { HistoryCard } from './history/HistoryCard';
import { ObstetricCalculator } from './obstetric/ObstetricCalculator';
import { TemplateBlock } from './templates/TemplateBlock';
import type { TagInputHandle } from './terms/TagTextInput';

/** The second step of a prescription. */
export function PatientHistoryDiagnosis(props: ScreenProps<'PatientHistoryDiagnosis'>) {
  const page = useRef<StepScroll>(null);
  const complaints = useRef<TagInputHandle>(null);
  const calculator = useRef<View>(null);
  const diagnosis = useRef<TagInputHandle>(null);
  const examination = useRef<TagInputHandle>(null);
  const isObstetric = usePrescription(offersObstetrics);
  const hasCalculator = useIsSelected('ObstetricCalculator') && isObstetric;

  const focusField = (key: FieldKey) => {
    if (key === 'CheifComplaints') complaints.current?.focusInputField();
    if (key === 'Diagnosis') diagnosis.current?.focusInputField();
    if (key === 'ReportExamination') examination.current?.focusInputField();
    if (key === 'ObstetricCalculator') page.current?.scrollToView(calculator.current);
  };

  return (
    <StepFrame
      {...props}
      ref={page}
      focusField={focusField}
      onSave={(goOn) => {
        put(UPDATE_PRESCRIPTION, {});
        put(SET_IS_AUTO_SAVE, true);
        goOn();
      }}
    >
      <HistoryCard complaintsRef={complaints} />
      {hasCalculator && <ObstetricCalculator ref={calculator} />}
      <FindingsCard kind="diagnosis" firstRef={diagnosis}>
        <TemplateBlock section="diagnosis" />
      </FindingsCard>
      <FindingsCard kind="examination" firstRef={examination} />
    </StepFrame>
  );
}
