import { useMemo, useState } from 'react';
import { Keyboard } from 'react-native';
import { ProcedureList } from '@/components/slots/ProcedureList';
import { isActive } from '../pickerEntries';
import type { ProcedurePickerEntry } from '../records';
import { countLine, pickerRows } from './pickerRows';

interface Props {
  entries: readonly ProcedurePickerEntry[];
  /** Inactive procedures look like the others. */
  offersInactive: boolean;
  isResource: boolean;
  onChoose: (index: number) => void;
  onAddNew?: () => void;
  onClose: () => void;
}

/** All consultation types and procedures, with a search. */
export function ProcedureListPage(props: Props) {
  const { entries, offersInactive, isResource, onChoose, onAddNew, onClose } = props;
  const [searchText, setSearchText] = useState('');
  const rows = useMemo(
    () =>
      pickerRows(entries, searchText).map(({ entry, index, header }) => {
        const isFaded = !offersInactive && !isActive(entry);
        const disabled = isFaded && !isResource;
        return { label: entry.procedure_name, mainIndex: index, header, isFaded, disabled };
      }),
    [entries, searchText, offersInactive, isResource],
  );
  return (
    <ProcedureList
      rows={rows}
      count={!isResource || rows.length === 0 ? countLine(rows.length) : undefined}
      search={searchText}
      onSearch={setSearchText}
      onClear={() => {
        Keyboard.dismiss();
        setSearchText('');
      }}
      onChoose={onChoose}
      onAddNew={onAddNew}
      onBack={onClose}
    />
  );
}
