import { type RefObject, useMemo } from 'react';
import { StyleSheet } from 'react-native';
import { IconButton } from '@/components/IconButton';
import { put } from '@/core/store/put';
import { IstLetterCapStr } from '@/core/text';
import { palette } from '@/core/theme';
import { useOnLaterChange } from '@/core/useOnChange';
import { currentPrescription } from '@/screens/prescription/currentPrescription';
import type { DrugRow } from '@/screens/prescription/drugRows';
import { RESET_SEARCH_LIST } from '@/screens/prescription/slice';
import { markTemplateChanged } from '../frame/prescriptionState';
import { DropdownTextInput, type DropdownTextInputHandle } from './DropdownTextInput';
import { changeDrugRow, drugOf } from './edits';
import { FoundRow } from './FoundRow';
import {
  drugIdCheckInSearchList,
  drugsAmong,
  isUnlistedDrug,
  pickedDrug,
  typedName,
} from './matching';
import { SaveTab, useOwnListSave } from './SaveTab';
import { saveDrug } from './saves';
import { deleteDrug, searchDrug } from './searches';
import type { Results } from './useResults';

export interface SearchFieldProps {
  row: DrugRow;
  results: Results;
  onFocusChange: (hasFocus: boolean) => void;
}

interface Props extends SearchFieldProps {
  input: RefObject<DropdownTextInputHandle | null>;
}

const foundNow = () => drugsAmong(currentPrescription().searchList);

/** The name of a drug: from the catalogue, from the doctor's own, or as it is typed. */
export function DrugNameField({ row, results, onFocusChange, input }: Props) {
  const { rowKey, drug_name } = row;
  const { searchList, paginationLoading: isSearching } = results;
  const found = useMemo(() => drugsAmong(searchList), [searchList]);
  const save = useOwnListSave(() => saveDrug(rowKey));
  const hasSave = save.stage === 'saved' || (isUnlistedDrug(row) && !isSearching);

  const match = () => changeDrugRow(rowKey, (now) => drugIdCheckInSearchList(now, foundNow()));
  useOnLaterChange([found], () => {
    if (found.length > 0) match();
  });

  const onChangeDrugNameText = (text: string) => {
    save.reset();
    changeDrugRow(rowKey, () => typedName(text, foundNow()));
    searchDrug(text);
  };

  return (
    <DropdownTextInput
      ref={input}
      placeholder="Drug Name"
      value={drug_name}
      data={found}
      filterKey="drug_name"
      paginationLoading={isSearching}
      textInputStyle={hasSave && styles.besideSave}
      labelOf={(entry) => [entry.drug_name, entry.packaging].filter(Boolean).join(', ')}
      renderItem={(entry) => <FoundRow title={entry.drug_name} search={drug_name} entry={entry} />}
      renderAction={(entry) =>
        entry.isAddedByDoctor &&
        entry.doctor_drug_id !== '' && (
          <IconButton
            icon="trash-can-outline"
            color={palette.red}
            label={`Delete suggestion ${entry.drug_name}`}
            size={20}
            onPress={() => deleteDrug(entry)}
          />
        )
      }
      onChangeText={onChangeDrugNameText}
      onPress={(entry) => changeDrugRow(rowKey, () => pickedDrug(entry))}
      onFocus={() => {
        put(RESET_SEARCH_LIST);
        onFocusChange(true);
      }}
      onBlur={() => {
        onFocusChange(false);
        changeDrugRow(rowKey, (now) => ({ drug_name: IstLetterCapStr(now.drug_name) }));
        match();
        if (drugOf(rowKey)?.drug_name) markTemplateChanged();
        put(RESET_SEARCH_LIST);
      }}
    >
      {hasSave && (
        <SaveTab
          noun="drug"
          stage={save.stage}
          width={70}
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
  besideSave: { paddingRight: 76 },
});
