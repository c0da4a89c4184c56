import { useState } from 'react';
import { ConsulationListModal } from './ConsulationListModal';
import { PickerRow } from './PickerRow';
import type { Labelled } from './typeRows';

interface Props<Entry> {
  consulationList?: readonly Entry[];
  selectedIndex?: number;
  /** The index is the entry's place in the whole list, whatever was searched for. */
  onchangeValue?: (entry: Entry, index: number) => void;
  selectedPlaceholder: string;
  disabled?: boolean;
}

/** The field in which a consultation type or a procedure is chosen. */
export function ConsultationTypeSearchList<Entry extends Labelled>({
  consulationList = [],
  selectedIndex = -1,
  onchangeValue,
  selectedPlaceholder,
  disabled = false,
}: Props<Entry>) {
  const [isOpen, setIsOpen] = useState(false);
  return (
    <>
      <PickerRow
        value={consulationList[selectedIndex]?.label}
        placeholder={selectedPlaceholder}
        disabled={disabled}
        onPress={() => setIsOpen(true)}
      />
      <ConsulationListModal
        visible={isOpen}
        consulationList={consulationList}
        onRequestClose={() => setIsOpen(false)}
        onchangeValue={(entry, index) => {
          setIsOpen(false);
          onchangeValue?.(entry, index);
        }}
      />
    </>
  );
}
