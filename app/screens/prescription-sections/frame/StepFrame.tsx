import { type ReactNode, type Ref, useEffect, useImperativeHandle, useRef, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { Button } from '@/components/Button';
import { PrescriptionHeaderView } from '@/components/headers/PrescriptionHeaderView';
import { Screen } from '@/components/Screen';
import { useWindowSize } from '@/components/useWindowSize';
import { type AppNavigation, openRoute } from '@/core/navigation/navigate';
import { palette } from '@/core/theme';
import { pageTouches } from '@/platform/touchWhileTyping';
import { currentPrescription } from '@/screens/prescription/currentPrescription';
import { ErxDetailsSheet } from '@/screens/prescription/ErxDetailsSection';
import type { FieldKey, StepParams } from '@/screens/prescription/fieldFocus';
import { forceSave } from '@/screens/prescription/save';
import { useFreshVitals } from '@/screens/prescription/useFreshVitals';
import { EditedFieldProvider } from './editedField';
import { usePrescription } from './prescriptionState';
import { SavedLine } from './SavedLine';
import { type StepScroll, StepScrollContext, useScrollingStep } from './stepScroll';
import { nextStep, type StepRoute, stepPlace, stepTitle } from './steps';
import { finishTyping } from './typing';
import { useFieldFocus } from './useFieldFocus';

interface Props {
  navigation: AppNavigation;
  route: { key: string; name: StepRoute; params: StepParams | undefined };
  /** "Save & Continue". What was being typed is in the prescription; `goOn` opens the next step. */
  onSave: (goOn: () => void) => void;
  /** After "Skip & Continue" has opened the next step. */
  onSkipped?: () => void;
  /** When the step has closed and its last save has ended. */
  onClosed?: () => void;
  isSaving?: boolean;
  /** Leads to one of this step's fields, for the overview. */
  focusField?: (key: FieldKey) => void;
  aboveButtons?: ReactNode;
  ref?: Ref<StepScroll>;
  /** The cards. */
  children: ReactNode;
}

/** What the six steps of a prescription share. It saves the prescription when the step closes. */
export function StepFrame({ navigation, route, isSaving = false, ref, ...step }: Props) {
  const [isOverviewOpen, setIsOverviewOpen] = useState(false);
  const { isTablet } = useWindowSize();
  const { scroll, scrollProps } = useScrollingStep();
  useImperativeHandle(ref, () => scroll, [scroll]);
  useFreshVitals(usePrescription(({ appointment_id }) => appointment_id));
  const focusingInSameScreen = useFieldFocus(route.name, route.params?.fromERX, step.focusField);

  useEffect(() => navigation.addListener('beforeRemove', finishTyping), [navigation]);
  const onClosed = useRef(step.onClosed);
  onClosed.current = step.onClosed;
  useEffect(() => () => void forceSave().then(() => onClosed.current?.()), []);

  const goOn = () => {
    // A save may answer when the doctor has gone elsewhere.
    if (!navigation.isFocused()) return;
    openRoute(navigation, nextStep(route.name, currentPrescription().selectedMenuOptions));
  };
  const afterTyping = (action: () => void) => () => {
    finishTyping();
    action();
  };
  const sides = isTablet ? styles.tabletSides : styles.phoneSides;

  return (
    <Screen backgroundColor={palette.appBackground}>
      <PrescriptionHeaderView
        title={stepTitle(route.name)}
        stackString={stepPlace(route.name)}
        goBack={navigation.goBack}
      />
      <ScrollView {...scrollProps} nestedScrollEnabled contentContainerStyle={styles.grown}>
        <View {...pageTouches} style={[styles.grown, sides]}>
          <SavedLine onOverview={afterTyping(() => setIsOverviewOpen(true))} />
          <StepScrollContext value={scroll}>
            <EditedFieldProvider>
              <View style={styles.cards}>{step.children}</View>
            </EditedFieldProvider>
          </StepScrollContext>
          <View style={styles.buttons}>
            {step.aboveButtons}
            <Button
              title="Save & Continue"
              disabled={isSaving}
              loading={isSaving}
              style={styles.button}
              onPress={afterTyping(() => step.onSave(goOn))}
            />
            <Button
              title="Skip & Continue"
              style={[styles.button, styles.skip]}
              textStyle={styles.skipLabel}
              onPress={afterTyping(() => {
                goOn();
                step.onSkipped?.();
              })}
            />
          </View>
        </View>
      </ScrollView>
      {isOverviewOpen && (
        <ErxDetailsSheet
          navigation={navigation}
          route={route}
          focusingInSameScreen={focusingInSameScreen}
          onClose={() => setIsOverviewOpen(false)}
        />
      )}
    </Screen>
  );
}

const styles = StyleSheet.create({
  grown: { flexGrow: 1 },
  phoneSides: { paddingHorizontal: 16 },
  tabletSides: { paddingHorizontal: 24 },
  // Lists that open from the last card lie over the buttons.
  cards: { flexGrow: 1, gap: 20, zIndex: 1 },
  buttons: {
    width: '100%',
    maxWidth: 480,
    alignSelf: 'center',
    gap: 8,
    paddingTop: 24,
    paddingBottom: 16,
    paddingHorizontal: 24,
  },
  button: { height: 50 },
  skip: { backgroundColor: palette.appBackground },
  skipLabel: { color: palette.black },
});
