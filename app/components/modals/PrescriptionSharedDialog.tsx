import { useBackButton } from '@/components/useBackButton';
import { useActing } from '@/core/session/currentActing';
import { ConfirmationAlertModal } from './ConfirmationAlertModal';

interface Props {
  onEducation: () => void;
  onSkip: () => void;
}

/** After a share, in either editor: on to the patient's education, or not. */
export function PrescriptionSharedDialog({ onEducation, onSkip }: Props) {
  const { isStaff } = useActing();
  // Only its buttons close it.
  useBackButton(() => true);
  return (
    <ConfirmationAlertModal
      imageIcon="file-check-outline"
      title="Prescription Shared"
      containt="Your Prescription has been shared successfully with the patient"
      positiveBtnTitle={isStaff ? 'Skip' : 'Share Patient Education Content'}
      positiveAction={isStaff ? onSkip : onEducation}
      btnStyle={{ paddingHorizontal: 4 }}
      hideNegative={isStaff}
      negativeBtnTitle="Skip"
      negativeAction={onSkip}
    />
  );
}
