import { useMemo, useState } from 'react';
import type { Keys } from './load';
import { type PageOptions, PageSource, type PagesState, type RowId } from './PageSource';
import { useSource } from './Source';

export type { Page } from './PageSource';

/** These stay the same functions for as long as the screen lives: rows may keep them. */
interface PageControls<Row> {
  idOf: (row: Row) => RowId;
  /** The next page, or the one that failed, unless something is on its way. */
  more: () => Promise<void>;
  /** The first page again. Rows on show stay meanwhile, and also when it fails, which is then said. */
  reload: () => Promise<void>;
  /** The first page again, when the rows on show are known to be wrong: they go at once. */
  restart: () => Promise<void>;
  /** Every other row stays the same object, so that only this one is drawn again. */
  change: (id: RowId, changes: Partial<Row> | ((row: Row) => Row)) => void;
  /** Takes a row out of the list and the total. The function that it returns puts it back. */
  remove: (id: RowId) => () => void;
}

export type Pages<Row, Facts = undefined> = PagesState<Row, Facts> & PageControls<Row>;

/**
 * A list that grows page by page, and starts anew whenever the keys change. Only the newest request
 * counts, no row stands twice, and a later page that fails takes nothing away.
 */
export function usePages<Row, Facts = undefined>(
  keys: Keys,
  options: PageOptions<Row, Facts>,
): Pages<Row, Facts> {
  const { state, current } = useSource(
    keys,
    options,
    (newest) => new PageSource<Row, Facts>(newest),
  );
  const [controls] = useState<PageControls<Row>>(() => ({
    idOf: options.idOf,
    more: () => current.current.more(),
    reload: () => current.current.reload(),
    restart: () => current.current.restart(),
    change: (id, changes) => current.current.change(id, changes),
    remove: (id) => current.current.remove(id),
  }));
  return useMemo(() => ({ ...state, ...controls }), [state, controls]);
}
