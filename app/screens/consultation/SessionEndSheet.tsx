import { useIsFocused } from '@react-navigation/native';
import { SystemModal } from '@/components/modals/SystemModal';
import { useAppSelector } from '@/core/store/hooks';
import { AppStore } from '@/core/store/store';
import { SHOW_EXTENSION_POPUP } from '@/screens/prescription-older/slice';
import FiveMinutePopup from './FiveMinutePopup';
import { remindedId } from './sessionEnd';

export const useIsSessionEndAsked = (): boolean =>
  useAppSelector((state) => state.PresciptionIntitals.showSessionExtensionPopUp);

const close = () => void AppStore.dispatch({ type: SHOW_EXTENSION_POPUP, payload: false });

/** Belongs on every screen that may stand over a running call. Only the one in front shows it. */
export function SessionEndSheet({ isDoctor = true }: { isDoctor?: boolean }) {
  const isAsked = useIsSessionEndAsked();
  const isInFront = useIsFocused();
  if (!isAsked || !isInFront) return null;
  return (
    <SystemModal animationType="fade" onRequestClose={close}>
      <FiveMinutePopup
        id={remindedId}
        isDoctor={isDoctor}
        okayBttnPressed={close}
        remindeLaterBttnPressed={close}
      />
    </SystemModal>
  );
}
