import { createContext, useContext, useEffect, useId, useState } from 'react';

/** Makes a heading known to the dialog around it; the answer takes it back. */
type AddHeading = (id: string) => () => void;

export const DialogHeadings = createContext<AddHeading | null>(null);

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
