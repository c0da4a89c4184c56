import { useMemo, useState } from 'react';
import { SystemModal } from '@/components/modals/SystemModal';
import { ProcedureList } from './ProcedureList';
import { type Labelled, typeRows } from './typeRows';

interface Props<Entry> {
  visible?: boolean;
  onRequestClose: () => void;
  consulationList: readonly Entry[];
  onchangeValue: (entry: Entry, index: number) => void;
}

/** The consultation types and procedures, on a page of their own. Only a choice clears its search. */
export function ConsulationListModal<Entry extends Labelled>({
  visible = false,
  onRequestClose,
  consulationList,
  onchangeValue,
}: Props<Entry>) {
  const [search, setSearch] = useState('');
  const rows = useMemo(() => typeRows(consulationList, search), [consulationList, search]);
  const choose = (index: number) => {
    setSearch('');
    onchangeValue(consulationList[index], index);
  };
  return (
    <SystemModal
      visible={visible}
      onRequestClose={onRequestClose}
      accessibilityLabel="List of procedures"
    >
      <ProcedureList
        rows={rows}
        count={`LIST OF PROCEDURES (${rows.length})`}
        search={search}
        onSearch={setSearch}
        onChoose={choose}
        onBack={onRequestClose}
      />
    </SystemModal>
  );
}
