import { type ReactNode, useEffect, useRef } from 'react';
import { type GestureResponderEvent, Modal, type ModalProps, StyleSheet, View } from 'react-native';
import { initialWindowMetrics, SafeAreaProvider } from 'react-native-safe-area-context';
import { Appear } from '@/components/Appear';
import { DialogHeadings, useDialogName } from '@/components/dialogName';
import { SnackbarHost } from '@/components/notices/SnackbarHost';
import { modalSupportedOrientations } from '@/core/constants';
import { holdBackButton } from '@/platform/backButton';
import { WithinReach } from '@/platform/pressable';
import { WindowLayer } from '@/platform/windowLayer';
import { isWriteAwaited } from '@/services/unanswered';

/** Until the modal has measured itself. */
const metrics = initialWindowMetrics ?? {
  insets: { top: 0, right: 0, bottom: 0, left: 0 },
  frame: { x: 0, y: 0, width: 0, height: 0 },
};

/** React hands the touches of a window on to what has opened it, such as a card that swipes. Here they end. */
const end = (event?: GestureResponderEvent) => {
  event?.stopPropagation();
  return false;
};
const endOfTouches = {
  onStartShouldSetResponder: end,
  onMoveShouldSetResponder: end,
  onScrollShouldSetResponder: end,
};

/** The loader and the screens lie below. */
const aboveLoader = () => true;

interface Props {
  visible?: boolean;
  animationType?: ModalProps['animationType'];
  /** The hardware back key, which reaches the newest modal only. Without it the key does nothing. */
  onRequestClose?: () => void;
  /** What a screen reader calls it; needed only where it shows no heading. */
  accessibilityLabel?: string;
  children: ReactNode;
}

/** A window above the screen, which stays visible around what it holds; messages show above both. */
export function SystemModal({
  visible = true,
  animationType = 'slide',
  onRequestClose = () => {},
  accessibilityLabel,
  children,
}: Props) {
  const requestClose = useRef(onRequestClose);
  requestClose.current = () => {
    if (!isWriteAwaited()) onRequestClose();
  };
  useEffect(() => (visible ? holdBackButton(() => requestClose.current()) : undefined), [visible]);
  const { nameProps, addHeading } = useDialogName(accessibilityLabel);
  const appears = WindowLayer && animationType !== 'none';
  // The window covers everything, whatever the screen below has kept clear of.
  const content = (
    <View {...endOfTouches} style={styles.window}>
      <SafeAreaProvider initialMetrics={metrics}>
        <WithinReach value={aboveLoader}>
          <DialogHeadings value={addHeading}>
            {appears ? (
              <Appear
                from={animationType === 'slide' ? 'below' : 'place'}
                style={StyleSheet.absoluteFill}
              >
                {children}
              </Appear>
            ) : (
              children
            )}
          </DialogHeadings>
          <SnackbarHost />
        </WithinReach>
      </SafeAreaProvider>
    </View>
  );
  if (WindowLayer) return visible ? <WindowLayer>{content}</WindowLayer> : null;
  return (
    <Modal
      {...nameProps}
      transparent
      statusBarTranslucent
      navigationBarTranslucent
      visible={visible}
      animationType={animationType}
      supportedOrientations={[...modalSupportedOrientations]}
      onRequestClose={() => requestClose.current()}
    >
      {content}
    </Modal>
  );
}

const styles = StyleSheet.create({ window: { flex: 1 } });
