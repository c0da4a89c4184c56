import {
  createContext,
  type Dispatch,
  type ReactElement,
  type SetStateAction,
  useContext,
  useEffect,
  useLayoutEffect,
  useRef,
} from 'react';

/**
 * What a tab of the home shows below its own head. The home has one list for all of them, which
 * draws only the rows near the screen, however many there are.
 */
export interface PageRows<Item = unknown> {
  items: readonly Item[];
  keyOf(item: Item): string;
  /** Called again for items that changed; keep the function itself the same. */
  render(item: Item): ReactElement;
  columns?: number;
  footer?: ReactElement | null;
  /** The end is less than about a screen away. */
  onEndNear?: () => void;
}

export const noRows: PageRows = { items: [], keyOf: String, render: () => null as never };

export const PageRowsContext = createContext<Dispatch<SetStateAction<PageRows>>>(() => {});

/** Hands a tab's rows to the home's list. Give it the same object while nothing has changed. */
export function usePageRows<Item>(rows: PageRows<Item>): void {
  const show = useContext(PageRowsContext);
  const shown = useRef<PageRows>(noRows);
  useLayoutEffect(() => {
    shown.current = rows as PageRows;
    show(shown.current);
  }, [show, rows]);
  // Only when the tab goes: a layout effect would also take the rows from a home that is covered.
  useEffect(() => () => show((now) => (now === shown.current ? noRows : now)), [show]);
}
