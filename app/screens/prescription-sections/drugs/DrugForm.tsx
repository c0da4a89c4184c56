import { type RefObject, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { DrugChoices } from '@/screens/prescription/drugList';
import type { DrugRow } from '@/screens/prescription/drugRows';
import { Labelled } from '../frame/StepCard';
import { DoseChoice } from './DoseChoice';
import type { DropdownTextInputHandle } from './DropdownTextInput';
import { DrugNameField } from './DrugNameField';
import { doseFields } from './doses';
import { keepOpen } from './edits';
import { InstructionField } from './InstructionField';
import { useResults } from './useResults';

type List = keyof typeof doseFields;
type Searching = 'name' | 'instruction';

/** What all cards have in common. Their list reads it once for them. */
export interface CardSetting {
  choices: DrugChoices;
  isTablet: boolean;
}

interface Props extends CardSetting {
  row: DrugRow;
  nameInput: RefObject<DropdownTextInputHandle | null>;
}

/** The seven fields of an open drug card. */
export function DrugForm({ row, nameInput, choices, isTablet }: Props) {
  // The list that is open, or the searching field that has the focus.
  const [active, setActive] = useState<List | Searching>();

  /** A phone may tell of the focus that was lost after the one that was gained. */
  const activate = (field: List | Searching) => (isActive: boolean) => {
    if (isActive) keepOpen(row.rowKey);
    setActive((before) => (isActive ? field : before === field ? undefined : before));
  };
  const searching = {
    row,
    results: useResults(row, active === 'name' || active === 'instruction'),
  };
  const list = (name: List, isPaired = true) => (
    <View style={isTablet && isPaired && styles.column}>
      <DoseChoice
        field={doseFields[name]}
        row={row}
        choices={choices}
        isOpen={active === name}
        setIsOpen={activate(name)}
      />
    </View>
  );
  const pair = [styles.pair, isTablet && styles.sideBySide];

  return (
    <View style={styles.form}>
      <DrugNameField {...searching} input={nameInput} onFocusChange={activate('name')} />
      <Labelled label="Frequency">
        <View style={pair}>
          {list('frequency')}
          {list('details')}
        </View>
      </Labelled>
      <Labelled label="Duration">{list('duration', false)}</Labelled>
      <Labelled label="Quantity">
        <View style={pair}>
          {list('quantity')}
          {list('unit')}
        </View>
      </Labelled>
      <Labelled label="Instructions">
        <InstructionField {...searching} onFocusChange={activate('instruction')} />
      </Labelled>
    </View>
  );
}

const styles = StyleSheet.create({
  form: { gap: 16, paddingBottom: 16 },
  pair: { gap: 10 },
  sideBySide: { flexDirection: 'row' },
  column: { flex: 1 },
});
