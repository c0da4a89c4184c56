import { type Ref, type RefObject, useImperativeHandle, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { FloatingTitleTextInputField } from '@/components/form/FloatingTitleTextInputField';
import { Icon } from '@/components/Icon';
import { Text } from '@/components/Text';
import { palette } from '@/core/theme';
import { Pressable } from '@/platform/pressable';
import { currentPrescription } from '@/screens/prescription/currentPrescription';
import { changeVital } from '@/screens/prescription/shownVitals';
import {
  areOthersMeasured,
  type Measurement,
  measurementKeys,
} from '@/screens/prescription/vitals';
import { usePrescription } from '../frame/prescriptionState';
import { useFinishTyping } from '../frame/typing';
import { handleBMI } from './handleBMI';
import { type VitalChange, VitalField, VitalsGrid } from './VitalField';

export interface VitalsCardHandle {
  focusInput: () => void;
}

const usual: Measurement[] = ['weight', 'height', 'bmi', 'bpSys', 'bpDia', 'spo2'];

/** The vitals of the open prescription. Every change is in the store at once. */
export function PrescriptionVitalsfield({ ref }: { ref?: Ref<VitalsCardHandle> }) {
  const [showsAll, setShowsAll] = useState(false);
  const isMeasured = usePrescription(({ vitals }) => areOthersMeasured(vitals, usual));
  // For good: an emptied field mustn't go from under the finger.
  if (!showsAll && isMeasured) setShowsAll(true);
  const isLMPVisible = usePrescription((prescription) => prescription.isLMPVisible);
  const weight = useRef<FloatingTitleTextInputField>(null);
  useImperativeHandle(ref, () => ({ focusInput: () => weight.current?.focus() }), []);

  const shown = (showsAll ? measurementKeys : usual).filter((key) => key !== 'lmp' || isLMPVisible);
  return (
    <View>
      <VitalsGrid>
        {shown.map((key) => (
          <StoredVital
            key={key}
            measurement={key}
            inputRef={key === 'weight' ? weight : undefined}
          />
        ))}
      </VitalsGrid>
      {!showsAll && (
        <Pressable
          accessibilityRole="button"
          accessibilityLabel="Add More Vitals"
          style={({ pressed }) => [styles.more, pressed && styles.pressed]}
          onPress={() => setShowsAll(true)}
        >
          <Icon name="plus" size={20} />
          <Text variant="secondary" style={styles.moreText}>
            Add More Vitals
          </Text>
        </Pressable>
      )}
    </View>
  );
}

interface StoredVitalProps {
  measurement: Measurement;
  inputRef?: RefObject<FloatingTitleTextInputField | null>;
}

function StoredVital({ measurement, inputRef }: StoredVitalProps) {
  const ownRef = useRef<FloatingTitleTextInputField>(null);
  const input = inputRef ?? ownRef;
  const present = usePrescription(({ vitals }) => vitals[measurement]);
  const [entry, setEntry] = useState(present);
  // What others have measured waits until the caret has left the field.
  const isWaiting = input.current?.state.isFocused && !present?.isTyped;
  if (entry !== present && !isWaiting) setEntry(present);

  const makesBmi = measurement === 'weight' || measurement === 'height';
  const isBmiBehind = useRef(false);
  const settle = () => {
    isBmiBehind.current = false;
    if (makesBmi) handleBMI();
  };
  const leave = () => {
    setEntry(currentPrescription().vitals[measurement]);
    settle();
  };
  const catchUp = () => {
    if (isBmiBehind.current) settle();
    return undefined;
  };
  useFinishTyping(catchUp, catchUp);
  if (!entry) return null;

  const change = (changes: VitalChange) => {
    changeVital(currentPrescription(), measurement, { ...entry, ...changes });
    if (changes.selectedUnit) settle();
    else isBmiBehind.current = makesBmi;
  };
  return (
    <VitalField
      measurement={measurement}
      entry={entry}
      inputRef={input}
      onChange={change}
      onBlur={leave}
    />
  );
}

const styles = StyleSheet.create({
  more: {
    height: 48,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 6,
    marginTop: 8,
    borderWidth: 1,
    borderStyle: 'dashed',
    borderRadius: 8,
    borderColor: palette.navyTwo,
  },
  pressed: { backgroundColor: palette.selectedFilterBG },
  moreText: { color: palette.navyTwo },
});
