import { useRef } from 'react';
import { StyleSheet } from 'react-native';
import { IstLetterCapStr } from '@/core/text';
import { useOnLaterChange } from '@/core/useOnChange';
import { currentPrescription } from '@/screens/prescription/currentPrescription';
import { markTemplateChanged } from '../frame/prescriptionState';
import { DropdownTextInput, type DropdownTextInputHandle } from './DropdownTextInput';
import type { SearchFieldProps } from './DrugNameField';
import { changeDrugRow, drugOf } from './edits';
import { FoundRow } from './FoundRow';
import {
  isInstructionLinked,
  matchedInstruction,
  pickedInstruction,
  typedInstruction,
} from './matching';
import { SaveTab, useOwnListSave } from './SaveTab';
import { saveInstruction } from './saves';
import { clearInstructions, searchInstruction } from './searches';

/** How a drug is to be taken: one of the listed instructions, or as it is typed. */
export function InstructionField({ row, results, onFocusChange }: SearchFieldProps) {
  const { rowKey, instruction = '' } = row;
  const input = useRef<DropdownTextInputHandle>(null);
  const found = results.drugInstructionSearchList;
  const save = useOwnListSave(() => saveInstruction(rowKey));
  const hasSave =
    save.stage === 'saved' || (instruction.trim() !== '' && !isInstructionLinked(row));

  useOnLaterChange([found], () => changeDrugRow(rowKey, (now) => matchedInstruction(now, found)));

  const onChangeInstructionsText = (text: string) => {
    const before = drugOf(rowKey)?.instruction ?? '';
    if (text === before) return;
    save.reset();
    if (text === '') clearInstructions();
    const { drugInstructionSearchList } = currentPrescription();
    changeDrugRow(rowKey, (now) => typedInstruction(text, now, drugInstructionSearchList));
    searchInstruction(text, before);
  };

  return (
    <DropdownTextInput
      ref={input}
      multiline
      maxLength={250}
      placeholder="Instructions"
      value={instruction}
      data={found}
      textInputStyle={[styles.box, hasSave && styles.besideSave]}
      labelOf={({ title }) => title}
      renderItem={(entry) => <FoundRow title={entry.title} search={instruction} entry={entry} />}
      onChangeText={onChangeInstructionsText}
      onPress={(entry) => {
        changeDrugRow(rowKey, () => pickedInstruction(entry));
        markTemplateChanged();
        clearInstructions();
      }}
      onFocus={() => {
        clearInstructions();
        onFocusChange(true);
      }}
      onBlur={() => {
        const text = drugOf(rowKey)?.instruction ?? '';
        if (text === '') clearInstructions();
        changeDrugRow(rowKey, () => ({ instruction: IstLetterCapStr(text) }));
        if (text.trim() !== '') markTemplateChanged();
        onFocusChange(false);
      }}
    >
      {hasSave && (
        <SaveTab
          noun="instruction"
          stage={save.stage}
          width={50}
          onPress={() => {
            input.current?.blurInput();
            void save.start();
          }}
        />
      )}
    </DropdownTextInput>
  );
}

const styles = StyleSheet.create({
  box: { height: 80, paddingTop: 10, paddingBottom: 10, textAlignVertical: 'top' },
  besideSave: { paddingRight: 56 },
});
