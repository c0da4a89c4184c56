import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { palette } from '../core/theme';
import { Appear } from './Appear';
import { useWindowSize } from './useWindowSize';

interface Props {
  child: ReactNode;
  /** Callers pass these two; the dialog goes when the caller no longer renders it. */
  isNotCancellable?: boolean;
  close?: unknown;
}

/** A card in the middle of the screen, drawn in the screen's own tree. */
export function AlertModal({ child }: Props) {
  const { isTablet } = useWindowSize();
  return (
    <Appear style={styles.layer}>
      <View
        role="alertdialog"
        aria-modal
        style={[styles.card, { width: isTablet ? '70%' : '90%' }]}
      >
        <ScrollView
          style={styles.scroll}
          contentContainerStyle={styles.content}
          keyboardShouldPersistTaps="handled"
          showsVerticalScrollIndicator={false}
        >
          {child}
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
  scroll: { flexGrow: 0 },
  content: { paddingVertical: 50 },
});
