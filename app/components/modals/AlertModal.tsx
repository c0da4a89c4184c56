import { type ReactNode, useRef } from 'react';
import { ScrollView, StyleSheet, type Text, View } from 'react-native';
import { Appear } from '@/components/Appear';
import { DialogStart } from '@/components/dialogName';
import { useWindowSize } from '@/components/useWindowSize';
import { palette } from '@/core/theme';
import { readFrom } from '@/platform/screenReader';

interface Props {
  child: ReactNode;
  /** What a screen reader calls the dialog. */
  accessibilityLabel?: string;
  /** Callers pass these two; the dialog goes when the caller no longer renders it. */
  isNotCancellable?: boolean;
  close?: unknown;
}

/** A phone that lies on its side: its dialogs do without the free room around them. */
const LOW_WINDOW = 480;

/** A card in the middle of the screen, drawn in the screen's own tree. */
export function AlertModal({ child, accessibilityLabel }: Props) {
  const { screenHeight, isTablet } = useWindowSize();
  const isLow = screenHeight < LOW_WINDOW;
  const start = useRef<Text>(null);
  return (
    <Appear
      dialog="alertdialog"
      accessibilityLabel={accessibilityLabel}
      style={styles.layer}
      onArrived={() => readFrom(start.current)}
    >
      <View style={[styles.card, { width: isTablet ? '70%' : '90%' }, isLow && styles.lowCard]}>
        <ScrollView
          style={styles.scroll}
          contentContainerStyle={[styles.content, isLow && styles.lowContent]}
          keyboardShouldPersistTaps="handled"
          showsVerticalScrollIndicator={false}
        >
          <DialogStart value={start}>{child}</DialogStart>
        </ScrollView>
      </View>
    </Appear>
  );
}

/** Menu keys and their routes. */
export const MenuItems = {
  dashboard: 'MultipleDoctorAccountDashboardScreen',
  mySchedule: 'SchedulesAndFeesScreen',
  previousPatients: 'previousPatients',
  messages: 'messages',
  settings: 'settings',
} as const;

const styles = StyleSheet.create({
  layer: {
    position: 'absolute',
    top: 0,
    left: 0,
    width: '100%',
    height: '100%',
    zIndex: 999999,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'rgba(0, 0, 0, 0.3)',
  },
  card: {
    maxHeight: '85%',
    marginTop: -50,
    marginHorizontal: 20,
    borderRadius: 10,
    borderColor: palette.alertBorder,
    backgroundColor: palette.white,
    boxShadow: '0px 2px 8px rgba(0, 0, 0, 0.2)',
  },
  lowCard: { maxHeight: '94%', marginTop: 0 },
  scroll: { flexGrow: 0 },
  content: { paddingVertical: 50 },
  lowContent: { paddingVertical: 20 },
});
