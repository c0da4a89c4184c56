import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Appear } from '@/components/Appear';
import { useInsets } from '@/components/useInsets';
import { palette } from '@/core/theme';
import { Pressable } from '@/platform/pressable';
import { SystemModal } from './SystemModal';

interface Props {
  children: ReactNode;
  onClose: () => void;
  /** What a screen reader calls it; needed only where it shows no heading. */
  accessibilityLabel?: string;
}

/** A sheet in which nothing can be lost: its grip, the backdrop and the back key all close it. */
export function GripSheet({ accessibilityLabel, ...panel }: Props) {
  return (
    <SystemModal
      animationType="fade"
      accessibilityLabel={accessibilityLabel}
      onRequestClose={panel.onClose}
    >
      <Panel {...panel} />
    </SystemModal>
  );
}

function Panel({ children, onClose }: Props) {
  const { bottom } = useInsets();
  return (
    <View style={styles.backdrop}>
      <Pressable aria-hidden tabIndex={-1} style={StyleSheet.absoluteFill} onPress={onClose} />
      <Appear from="below" style={[styles.panel, { paddingBottom: 16 + bottom }]}>
        <Pressable
          accessibilityRole="button"
          accessibilityLabel="Close"
          hitSlop={{ top: 16 }}
          style={styles.grip}
          onPress={onClose}
        >
          <View style={styles.bar} />
        </Pressable>
        {children}
      </Appear>
    </View>
  );
}

const styles = StyleSheet.create({
  backdrop: { flex: 1, justifyContent: 'flex-end', backgroundColor: palette.semiTransparent1 },
  panel: {
    maxHeight: '100%',
    paddingHorizontal: 16,
    borderTopLeftRadius: 20,
    borderTopRightRadius: 20,
    backgroundColor: palette.white,
  },
  grip: { height: 28, alignItems: 'center', justifyContent: 'center' },
  bar: { width: 40, height: 4, borderRadius: 2, backgroundColor: palette.warmGrey3 },
});
