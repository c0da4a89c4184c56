import { ConfirmationAlertModal } from '@/components/modals/ConfirmationAlertModal';
import { useBackButton } from '@/components/useBackButton';
import { useActing } from '@/core/session/currentActing';

interface Props {
  onEducation: () => void;
  onSkip: () => void;
}

export function SharedDialog({ onEducation, onSkip }: Props) {
  const { isStaff } = useActing();
  useBackButton(() => true);
  return (
    <ConfirmationAlertModal
      imageIcon="file-document-check-outline"
      title="Prescription Shared"
      containt="Your Prescription has been shared successfully with the patient"
      positiveBtnTitle={isStaff ? 'Skip' : 'Share Patient Education Content'}
      positiveAction={isStaff ? onSkip : onEducation}
      hideNegative={isStaff}
      negativeBtnTitle="Skip"
      negativeAction={onSkip}
    />
  );
}
