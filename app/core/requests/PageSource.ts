import type { RefObject } from 'react';
import { type Failure, type LoadOptions, type Need, runLoad, sayNotRefreshed } from './load';
import { Source } from './Source';

export type RowId = string | number;

/** One answer of a paged operation. The list ends at `total`, at `isLast`, or with an empty page. */
export interface Page<Row, Facts = undefined> {
  rows: readonly Row[];
  /** How many rows there are, on all pages. */
  total?: number;
  isLast?: boolean;
  /** Whatever else the reply says of the whole list. A later page without any keeps those before. */
  facts?: Facts;
}

export interface PageOptions<Row, Facts> extends LoadOptions {
  load: (page: number, need: Need) => Promise<Page<Row, Facts>>;
  idOf: (row: Row) => RowId;
  /** The number of the first page; 1 when absent. */
  firstPage?: 0 | 1;
}

export interface PagesState<Row, Facts = undefined> {
  /** Of the first page. Only a list that is `ready` can be called empty. */
  face: 'loading' | 'failed' | 'ready';
  rows: readonly Row[];
  total?: number;
  facts?: Facts;
  /** Of the page after the last one on show. */
  next: 'none' | 'unasked' | 'loading' | 'failed';
  isRefreshing: boolean;
  /** Why the first or the next page has failed, or what the backend says where there is nothing. */
  message?: string;
}

const LOADING = { face: 'loading', rows: [], next: 'none', isRefreshing: false } as const;

export class PageSource<Row, Facts> extends Source<PagesState<Row, Facts>> {
  private pagesRead = 0;
  private pageSize = 1;
  /** Rows removed since the last page was asked for. */
  private removed = 0;

  constructor(private readonly options: RefObject<PageOptions<Row, Facts>>) {
    super(LOADING);
  }

  async reload(): Promise<void> {
    if (!this.isOpen) return;
    const { face, next } = this.state;
    if (face !== 'ready') this.set(LOADING);
    else this.update({ isRefreshing: true, next: next === 'loading' ? 'unasked' : next });
    const outcome = await this.fetch(0);
    if (!outcome) return;
    if (!outcome.ok) return this.fail(outcome.failure);
    this.pagesRead = 1;
    this.pageSize = Math.max(1, outcome.data.rows.length);
    this.removed = 0;
    this.set({ ...this.joined(LOADING, outcome.data), message: outcome.message });
  }

  restart(): Promise<void> {
    this.set(LOADING);
    return this.reload();
  }

  async more(): Promise<void> {
    const { next, isRefreshing } = this.state;
    if (!this.isOpen || isRefreshing || next === 'none' || next === 'loading') return;
    this.update({ next: 'loading', message: undefined });
    // Each removal has moved a row that was never seen up into the pages that were read.
    const { removed } = this;
    const index = Math.max(0, this.pagesRead - Math.ceil(removed / this.pageSize));
    const isReadAgain = index < this.pagesRead;
    const outcome = await this.fetch(index);
    if (!outcome) return;
    if (!outcome.ok) return this.update({ next: 'failed', message: outcome.failure.message });
    this.pagesRead = index + 1;
    this.removed -= removed;
    this.set(this.joined(this.state, outcome.data, isReadAgain));
  }

  change(id: RowId, changes: Partial<Row> | ((row: Row) => Row)): void {
    const index = this.indexOf(id);
    if (index < 0) return;
    const rows = [...this.state.rows];
    const row = rows[index];
    rows[index] = typeof changes === 'function' ? changes(row) : { ...row, ...changes };
    this.updateRows({ rows });
  }

  remove(id: RowId): () => void {
    const index = this.indexOf(id);
    if (index < 0) return () => {};
    const row = this.state.rows[index];
    this.removed += 1;
    this.splice(index, 1);
    return () => {
      if (this.state.face === 'ready' && this.indexOf(id) < 0) this.splice(index, 0, row);
    };
  }

  private fetch(index: number) {
    const { load, idOf, firstPage = 1 } = this.options.current;
    return runLoad(this.newest, async (need) => {
      const page = await load(firstPage + index, need);
      // Inside the load, so that a reply without a list of rows is a failure.
      return { ...page, ids: page.rows.map((row) => String(idOf(row))) };
    });
  }

  /** A row whose place in the order has changed meanwhile comes a second time, and is left out. */
  private joined(
    before: PagesState<Row, Facts>,
    page: Page<Row, Facts> & { ids: string[] },
    isReadAgain = false,
  ): PagesState<Row, Facts> {
    const { idOf } = this.options.current;
    const known = new Set(before.rows.map((row) => String(idOf(row))));
    const added = page.rows.filter((_, at) => !known.has(page.ids[at]) && known.add(page.ids[at]));
    const rows = [...before.rows, ...added];
    const total = Number.isFinite(page.total) ? page.total : before.total;
    const goesOn = total === undefined ? added.length > 0 || isReadAgain : rows.length < total;
    const next = goesOn && page.rows.length > 0 && !page.isLast ? 'unasked' : 'none';
    const facts = page.facts ?? before.facts;
    return { face: 'ready', rows, total, facts, next, isRefreshing: false };
  }

  private fail(failure: Failure): void {
    if (this.state.face === 'ready') {
      this.update({ isRefreshing: false });
      sayNotRefreshed(failure);
    } else {
      this.update({ face: 'failed', message: failure.message });
      this.options.current.onFailed?.(failure);
    }
  }

  private indexOf(id: RowId): number {
    const { idOf } = this.options.current;
    return this.state.rows.findIndex((row) => String(idOf(row)) === String(id));
  }

  private splice(index: number, count: number, ...added: Row[]): void {
    const { total } = this.state;
    const rows = [...this.state.rows];
    rows.splice(index, count, ...added);
    this.updateRows({ rows, total: total === undefined ? total : total - count + added.length });
  }

  private updateRows(changes: Partial<PagesState<Row, Facts>>): void {
    this.update(changes);
    // The answer on its way may be from before the save.
    if (this.state.isRefreshing) void this.reload();
  }

  private update(changes: Partial<PagesState<Row, Facts>>): void {
    this.set({ ...this.state, ...changes });
  }
}
