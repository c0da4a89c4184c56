import type { ReactNode } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { SCREEN_HEIGHT } from '@/components/size';
import { isIOS } from '@/core/device';
import { palette } from '@/core/theme';
import { BottomDrawer } from './BottomDrawer';
import { CrossButton } from './CrossButton';
import { SystemModal } from './SystemModal';

interface Props {
  /** Whether the sheet is shown. */
  isModalwithCloseButton: boolean;
  onClose: (isShown: false) => void;
  /** The hardware back key. By default only the cross closes the sheet, so that no entry is lost. */
  onRequestClose?: () => void;
  children: ReactNode;
  /** What a screen reader calls it; needed only where it shows no heading. */
  accessibilityLabel?: string;
}

/** A sheet of full height with a cross above it. */
export function ModalWithCrossButon({
  isModalwithCloseButton,
  onClose,
  onRequestClose,
  children,
  accessibilityLabel,
}: Props) {
  const { height } = useWindowDimensions();
  return (
    <SystemModal
      visible={isModalwithCloseButton}
      onRequestClose={onRequestClose}
      accessibilityLabel={accessibilityLabel}
    >
      <View style={styles.backdrop}>
        <BottomDrawer
          containerHeight={isIOS ? height - 40 : height}
          startUp={false}
          downDisplay={20}
          shadow={false}
          backgroundColor="transparent"
          stopDrag
        >
          <CrossButton onPress={() => onClose(false)} />
          <View style={[styles.panel, { height: Math.max(SCREEN_HEIGHT, height) }]}>
            {children}
          </View>
        </BottomDrawer>
      </View>
    </SystemModal>
  );
}

const styles = StyleSheet.create({
  backdrop: { flex: 1, width: '100%', backgroundColor: 'rgba(0,0,0,0.5)' },
  panel: { borderRadius: 20, backgroundColor: palette.white },
});
