import { ConfirmationAlertModal } from '@/components/modals/ConfirmationAlertModal';
import { SystemModal } from '@/components/modals/SystemModal';
import { FailedLoginPicture } from './FailedLoginPicture';

interface Props {
  isShown: boolean;
  title: string;
  text: string;
  button: string;
  onPress: () => void;
  /** A second, quiet button. */
  cancel?: string;
  onCancel?: () => void;
  /** The hardware back key; when absent it does what the second button does, or nothing. */
  onBack?: () => void;
}

/** What went wrong with a login, over the whole screen; a tap beside it doesn't close it. */
export function Notice(props: Props) {
  const { isShown, title, text, button, onPress, cancel, onCancel, onBack } = props;
  return (
    <SystemModal visible={isShown} animationType="none" onRequestClose={onBack ?? onCancel}>
      <ConfirmationAlertModal
        imageIcon={<FailedLoginPicture />}
        title={title}
        containt={text}
        positiveBtnTitle={button}
        positiveAction={onPress}
        hideNegative={!cancel}
        negativeBtnTitle={cancel}
        negativeAction={onCancel}
      />
    </SystemModal>
  );
}
