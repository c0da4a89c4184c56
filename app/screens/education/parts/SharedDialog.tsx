import { useIsFocused } from '@react-navigation/native';
import { ConfirmationAlertModal } from '@/components/modals/ConfirmationAlertModal';
import { useBackButton } from '@/components/useBackButton';

export function SharedDialog({ onOkay }: { onOkay: () => void }) {
  const isFocused = useIsFocused();
  // Going back would show the post as if it were still to be sent.
  useBackButton(() => {
    if (isFocused) onOkay();
    return isFocused;
  });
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
