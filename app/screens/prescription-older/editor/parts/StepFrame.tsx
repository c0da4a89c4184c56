import type { ReactNode } from 'react';
import { Keyboard, StyleSheet, View } from 'react-native';
import { Button } from '@/components/Button';
import { Card } from '@/components/Card';
import { NavigationHeader } from '@/components/headers/NavigationHeader';
import { Icon } from '@/components/Icon';
import { Text } from '@/components/Text';
import { useWindowSize } from '@/components/useWindowSize';
import { type AppNavigation, openRoute, type ScreenProps } from '@/core/navigation/navigate';
import { palette } from '@/core/theme';
import { NOT_SAVED_TEXT } from '@/screens/prescription/state';
import { saveInBackground, useOlder } from '../editor';
import { EditorPage } from './EditorPage';

interface Props {
  navigation: AppNavigation;
  title: string;
  step: 1 | 2 | 3 | 4;
  /** Stands above the line about the last save. */
  top?: ReactNode;
  overlay?: ReactNode;
  children: ReactNode;
}

/** What the four steps share: the header, the line about the last save, and one card. */
export function StepFrame({ navigation, title, step, top, overlay, children }: Props) {
  return (
    <EditorPage
      overlay={overlay}
      header={
        <NavigationHeader
          isNotShowInfo
          title={title}
          stack={`${step}/4`}
          style={styles.header}
          goBack={() => navigation.goBack()}
        />
      }
    >
      {top}
      <LastSaved />
      <Card style={styles.card}>{children}</Card>
    </EditorPage>
  );
}

function LastSaved() {
  const text = useOlder(({ isAutoSave, lastSaved }) => (isAutoSave ? lastSaved : ''));
  if (!text) return null;
  const color = text === NOT_SAVED_TEXT ? palette.red2 : palette.brownishGrey;
  return (
    <View style={styles.lastSaved}>
      <Icon name="clock-outline" size={16} color={color} />
      <Text variant="caption" style={{ color }}>
        {text}
      </Text>
    </View>
  );
}

type LaterStep = 'PrescriptionDrug' | 'PrescriptionExamination' | 'PrescriptionNextFollowUp';

interface ButtonsProps extends ScreenProps<LaterStep> {
  next: LaterStep | 'Prescription';
}

/** The two ways on from the steps after the first: with a save, and without. */
export function StepButtons({ navigation, route, next }: ButtonsProps) {
  const { isTablet } = useWindowSize();
  const isLast = next === 'Prescription';
  const goOn = () => {
    Keyboard.dismiss();
    openRoute(navigation, next, { savedRXTemplates: route.params?.savedRXTemplates });
  };
  return (
    <View style={[styles.buttons, isTablet && styles.buttonRow]}>
      <Button
        title={isLast ? 'Complete' : 'Save & Continue'}
        style={isTablet && styles.half}
        onPress={() => {
          saveInBackground();
          goOn();
        }}
      />
      <Button
        variant="secondary"
        title={isLast ? 'Skip & Complete' : 'Skip this'}
        style={isTablet && styles.half}
        onPress={goOn}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  header: {
    height: 60,
    borderBottomWidth: 1,
    borderBottomColor: palette.whiteTwo,
    backgroundColor: palette.white,
  },
  lastSaved: { flexDirection: 'row', alignItems: 'center', gap: 6, paddingHorizontal: 4 },
  card: { paddingTop: 16, paddingBottom: 16, gap: 16 },
  buttons: { gap: 8, marginTop: 8 },
  buttonRow: { flexDirection: 'row-reverse' },
  half: { flex: 1 },
});
