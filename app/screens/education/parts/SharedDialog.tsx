import { ConfirmationAlertModal } from '@/components/modals/ConfirmationAlertModal';

export function SharedDialog({ onOkay }: { onOkay: () => void }) {
  return (
    <ConfirmationAlertModal
      hideNegative
      imageIcon="check"
      title="Patient Education Content Shared!"
      positiveBtnTitle="Okay"
      positiveAction={onOkay}
    />
  );
}
