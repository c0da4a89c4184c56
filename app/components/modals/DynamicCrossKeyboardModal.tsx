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
  children: ReactNode;
}

/** A bottom sheet for content with text inputs. */
export function DynamicCrossKeyboardModal({
  animationType = 'slide',
  visible = true,
  onClose = emptyFunction,
  children,
}: Props) {
  const slides = animationType === 'slide';
  return (
    <SystemModal visible={visible} animationType={slides ? 'fade' : animationType}>
      <Sheet
        scrolls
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
