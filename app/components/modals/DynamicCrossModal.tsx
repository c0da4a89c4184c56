import type { ReactNode, Ref } from 'react';
import { type ModalProps, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Toast } from '@/components/notices/Toast';
import type { ToastHandle } from '@/core/notices/toast';
import { Sheet } from './Sheet';
import { SystemModal } from './SystemModal';

interface Props {
  /** Whether the sheet is shown. */
  isModalwithCloseButton?: boolean;
  /** Called with false, so that a caller can pass the setter of its own shown flag. */
  onClose: (isShown: false) => void;
  children: ReactNode;
  hideNotch?: boolean;
  subContainerStyle?: StyleProp<ViewStyle>;
  modalBackgrndView?: StyleProp<ViewStyle>;
  transitionEffect?: ModalProps['animationType'] | '';
  /** Receives the sheet's own toast. */
  ToastRef?: Ref<ToastHandle>;
  /** The hardware back key. By default only the cross closes the sheet, so that no entry is lost. */
  onRequestClose?: () => void;
  /** For content that doesn't scroll by itself and may be higher than a phone on its side. */
  scrolls?: boolean;
  /** The buttons: they stay at the bottom while the content scrolls. */
  footer?: ReactNode;
  /** What a screen reader calls it; needed only where it shows no heading. */
  accessibilityLabel?: string;
}

/** The standard bottom sheet: a cross above a panel that is as high as its content. */
export function DynamicCrossModal({
  isModalwithCloseButton = true,
  onClose,
  children,
  hideNotch = false,
  subContainerStyle,
  modalBackgrndView,
  transitionEffect,
  ToastRef,
  onRequestClose,
  scrolls,
  footer,
  accessibilityLabel,
}: Props) {
  const effect = transitionEffect || 'slide';
  return (
    <SystemModal
      visible={isModalwithCloseButton}
      animationType={effect === 'slide' ? 'fade' : effect}
      onRequestClose={onRequestClose}
      accessibilityLabel={accessibilityLabel}
    >
      <Sheet
        scrolls={scrolls}
        footer={footer}
        onClose={() => onClose(false)}
        slides={effect === 'slide'}
        backdropStyle={[styles.backdrop, modalBackgrndView]}
        panelStyle={[styles.panel, hideNotch && styles.withoutNotch, subContainerStyle]}
      >
        {!hideNotch && <View style={styles.notch} />}
        {children}
      </Sheet>
      <Toast ref={ToastRef} />
    </SystemModal>
  );
}

const styles = StyleSheet.create({
  backdrop: { backgroundColor: 'rgba(0,0,0,0.5)' },
  panel: { paddingHorizontal: 25, paddingBottom: 30 },
  withoutNotch: { paddingTop: 25 },
  notch: {
    width: 30,
    height: 4,
    marginVertical: 10,
    alignSelf: 'center',
    borderRadius: 2,
    backgroundColor: '#E2E2E2',
  },
});
