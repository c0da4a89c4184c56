import type { ReactNode } from 'react';
import { Modal, type ModalProps } from 'react-native';
import { initialWindowMetrics, SafeAreaProvider } from 'react-native-safe-area-context';
import { SnackbarHost } from '@/components/notices/SnackbarHost';
import { modalSupportedOrientations } from '@/core/constants';

/** Until the modal has measured itself. */
const metrics = initialWindowMetrics ?? {
  insets: { top: 0, right: 0, bottom: 0, left: 0 },
  frame: { x: 0, y: 0, width: 0, height: 0 },
};

interface Props {
  visible?: boolean;
  animationType?: ModalProps['animationType'];
  /** The hardware back key, which reaches the newest modal only. Without it the key does nothing. */
  onRequestClose?: () => void;
  onShow?: ModalProps['onShow'];
  children: ReactNode;
}

/** A window above the screen, which stays visible around what it holds; messages show above both. */
export function SystemModal({
  visible = true,
  animationType = 'slide',
  onRequestClose = () => {},
  onShow,
  children,
}: Props) {
  return (
    <Modal
      transparent
      statusBarTranslucent
      navigationBarTranslucent
      visible={visible}
      animationType={animationType}
      supportedOrientations={[...modalSupportedOrientations]}
      onRequestClose={onRequestClose}
      onShow={onShow}
    >
      {/* The modal covers the whole window, whatever the screen below has kept clear of. */}
      <SafeAreaProvider initialMetrics={metrics}>
        {children}
        <SnackbarHost />
      </SafeAreaProvider>
    </Modal>
  );
}
