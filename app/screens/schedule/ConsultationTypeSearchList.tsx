import { useState } from 'react';
import { Keyboard, StyleSheet, View } from 'react-native';
import { SystemModal } from '@/components/modals/SystemModal';
import { PickerRow } from '@/components/slots/PickerRow';
import { Text } from '@/components/Text';
import { ProcedureListPage } from './picker/ProcedureListPage';
import { addNewProcedure, isProcedure, MAX_PROCEDURES } from './pickerEntries';
import type { ProcedurePickerEntry } from './records';

interface Props {
  /** Of `pickerEntries`. Where they end in "Add New Procedure", that is offered above the search. */
  entries: readonly ProcedurePickerEntry[];
  selectedIndex: number;
  /** The user's choice, with its place in the whole list. */
  valueChanged: (entry: ProcedurePickerEntry, index: number) => void;
  /** Instead of "Add New Procedure", when the doctor can't have any more. */
  maxLimitReached?: () => void;
  showHeading?: boolean;
  disabled?: boolean;
  isResource?: boolean;
  /** Inactive procedures can be chosen. */
  isFromResource?: boolean;
}

/**
 * The field in which one of a doctor's consultation types or procedures is chosen. Unlike its
 * namesake of the booking screens it knows inactive procedures, and offers to add one.
 */
export function ConsultationTypeSearchList({
  entries,
  selectedIndex,
  valueChanged,
  maxLimitReached,
  showHeading = false,
  disabled = false,
  isResource = false,
  isFromResource = false,
}: Props) {
  const [isOpenDropDown, setIsOpenDropDown] = useState(false);
  const onClose = () => setIsOpenDropDown(false);
  const canAdd = entries.at(-1) === addNewProcedure;
  const choose = (index: number) => {
    onClose();
    valueChanged(entries[index], index);
  };
  const addNew = () => {
    if (entries.filter(isProcedure).length < MAX_PROCEDURES) return choose(entries.length - 1);
    onClose();
    maxLimitReached?.();
  };

  return (
    <View>
      {showHeading && <Text variant="secondary" style={styles.heading} text="Consultation Type" />}
      <PickerRow
        value={entries[selectedIndex]?.procedure_name}
        placeholder="Select Procedure"
        disabled={disabled}
        onPress={() => {
          Keyboard.dismiss();
          setIsOpenDropDown(true);
        }}
      />
      {isOpenDropDown && (
        <SystemModal accessibilityLabel="List of procedures" onRequestClose={onClose}>
          <ProcedureListPage
            entries={entries}
            offersInactive={canAdd || isFromResource}
            isResource={isResource}
            onChoose={choose}
            onAddNew={canAdd ? addNew : undefined}
            onClose={onClose}
          />
        </SystemModal>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  heading: { marginBottom: 8 },
});
