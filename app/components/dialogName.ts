import { createContext, type RefObject, useContext, useEffect, useId, useState } from 'react';
import type { Text } from 'react-native';

/** Makes a heading known to the dialog around it; the answer takes it back. */
type AddHeading = (id: string) => () => void;

export const DialogHeadings = createContext<AddHeading | null>(null);

/** Where a screen reader begins in a dialog that is drawn on the page: at its first heading. */
export const DialogStart = createContext<RefObject<Text | null> | null>(null);

/** What a screen reader calls a dialog: its label, or else the first heading that was drawn in it. */
export function useDialogName(label?: string) {
  const [ids, setIds] = useState<string[]>([]);
  const [addHeading] = useState(
    (): AddHeading => (id) => {
      setIds((known) => [...known, id]);
      return () => setIds((known) => known.filter((each) => each !== id));
    },
  );
  const nameProps = label ? { 'aria-label': label } : { 'aria-labelledby': ids[0] };
  return { nameProps, addHeading };
}

/** The id by which the dialog around a heading finds it; none outside dialogs. */
export function useHeadingId(): string | undefined {
  const id = useId();
  const addHeading = useContext(DialogHeadings);
  useEffect(() => addHeading?.(id), [addHeading, id]);
  return addHeading ? id : undefined;
}
