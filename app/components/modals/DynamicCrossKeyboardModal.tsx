import type { ReactNode } from 'react';
import { type ModalProps, StyleSheet } from 'react-native';
import { emptyFunction } from '@/core/notices/snackbar';
import { palette } from '@/core/theme';
import { Sheet } from './Sheet';
import { SystemModal } from './SystemModal';

interface Props {
  animationType?: ModalProps['animationType'];
  visible?: boolean;
  onClose?: () => void;
  /** The hardware back key. By default only the cross closes the sheet, so that no entry is lost. */
  onRequestClose?: () => void;
  children: ReactNode;
  /** The buttons: they stay at the bottom while the content scrolls. */
  footer?: ReactNode;
  /** What a screen reader calls it; needed only where it shows no heading. */
  accessibilityLabel?: string;
}

/** A bottom sheet for content with text inputs. */
export function DynamicCrossKeyboardModal({
  animationType = 'slide',
  visible = true,
  onClose = emptyFunction,
  onRequestClose,
  children,
  footer,
  accessibilityLabel,
}: Props) {
  const slides = animationType === 'slide';
  return (
    <SystemModal
      visible={visible}
      animationType={slides ? 'fade' : animationType}
      onRequestClose={onRequestClose}
      accessibilityLabel={accessibilityLabel}
    >
      <Sheet
        scrolls
        footer={footer}
        onClose={() => onClose()}
        slides={slides}
        backdropStyle={styles.backdrop}
        panelStyle={styles.panel}
      >
        {children}
      </Sheet>
    </SystemModal>
  );
}

const styles = StyleSheet.create({
  backdrop: { backgroundColor: palette.semiTransparent },
  panel: { padding: 20, backgroundColor: palette.NVRWhite },
});
