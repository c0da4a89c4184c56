import { createContext, type ReactNode, useContext, useMemo, useState } from 'react';

const EditedField = createContext({ editedName: '', setEditedName: (_name: string) => {} });

/** Of a step's chip fields, one at a time has a chip that can be edited in place. */
export function EditedFieldProvider({ children }: { children: ReactNode }) {
  const [editedName, setEditedName] = useState('');
  const value = useMemo(() => ({ editedName, setEditedName }), [editedName]);
  return <EditedField value={value}>{children}</EditedField>;
}

export const useEditedField = () => useContext(EditedField);
