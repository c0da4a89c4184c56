import type { CancelToken } from 'axios';
import { ask, Newest } from '@/core/requests/ask';
import type { ServiceReply } from '@/services/request';
import { type DoctorAccount, getParsedSelectedDoctors } from './doctorAccount';

/** Where the rows on show are kept. */
export interface RowPlace {
  read: () => DoctorAccount[];
  write: (rows: DoctorAccount[]) => void;
}

export interface PagesState {
  rows: DoctorAccount[];
  /** How many accounts there are, on all pages. */
  total: number;
  isLoading: boolean;
  /** The last page that was asked for could not be loaded. */
  hasFailed: boolean;
}

interface Options {
  load: (page: number, cancelToken?: CancelToken) => Promise<ServiceReply>;
  place?: RowPlace;
  /** Rest between an answer and its rows, in which a moving list comes to its end. */
  restMs?: number;
}

/**
 * A list of accounts that grows page by page. Of several requests only the newest counts, so that an
 * older answer never shows over a newer one. Rows stay until others take their place.
 */
export class AccountPages {
  private state: Omit<PagesState, 'rows'> = { total: 0, isLoading: true, hasFailed: false };
  private snapshot: PagesState;
  private nextPage = 1;
  private isAtEnd = false;
  private readonly newest = new Newest();
  private request = 0;
  private readonly watchers = new Set<() => void>();
  private readonly place: RowPlace;

  constructor(private readonly options: Options) {
    this.place = options.place ?? inMemory();
    this.snapshot = { rows: this.place.read(), ...this.state };
  }

  readonly read = (): PagesState => this.snapshot;

  readonly watch = (watcher: () => void): (() => void) => {
    this.watchers.add(watcher);
    return () => this.watchers.delete(watcher);
  };

  /** Empties the list, for which others are about to be asked. */
  clear(): void {
    this.stop();
    this.nextPage = 1;
    this.set({ total: 0, isLoading: true, hasFailed: false }, []);
  }

  /** Loads the first page again; the rows on show stay when that fails. */
  readonly first = (): Promise<void> => this.fetch(1);

  /** Asks for other accounts, to which the rows on show give way in any case. */
  readonly replace = (): Promise<void> => this.fetch(1, true);

  /** The next page, if there is one and nothing is on its way. */
  readonly more = async (): Promise<void> => {
    const { isLoading, total } = this.state;
    const hasMore = this.nextPage > 1 && !this.isAtEnd && this.place.read().length < total;
    if (hasMore && !isLoading) await this.fetch(this.nextPage);
  };

  /** Puts new values into the row of one account. */
  readonly change = (doctorId: string, changes: Partial<DoctorAccount>): void => {
    const rows = this.place.read();
    if (!rows.some(({ doctor_id }) => doctor_id === doctorId)) return;
    this.set(
      {},
      rows.map((row) => (row.doctor_id === doctorId ? { ...row, ...changes } : row)),
    );
  };

  /** Nothing that is still on its way counts any more. */
  stop(): void {
    this.request += 1;
    this.newest.cancel();
    this.set({ isLoading: false });
  }

  private async fetch(page: number, isOther = false): Promise<void> {
    this.request += 1;
    const request = this.request;
    this.set({ isLoading: true, hasFailed: false });
    const isRefresh = page === 1 && !isOther && this.place.read().length > 0;
    const answer = await ask((cancelToken) => this.options.load(page, cancelToken), {
      newest: this.newest,
      // Rows that could not be refreshed still look right.
      say: isRefresh,
    });
    if (answer.ok && this.options.restMs) await rest(this.options.restMs);
    if (request !== this.request) return;
    if (!answer.ok) {
      return this.set({ isLoading: false, hasFailed: !isRefresh }, isOther ? [] : undefined);
    }

    const { data, total_count } = answer.reply;
    const received = getParsedSelectedDoctors(data ?? []);
    this.nextPage = page + 1;
    this.isAtEnd = received.length === 0;
    const rows = page === 1 ? received : withoutRepeats(this.place.read(), received);
    this.set({ total: Number(total_count ?? 0), isLoading: false }, rows);
  }

  private set(changes: Partial<Omit<PagesState, 'rows'>>, rows?: DoctorAccount[]): void {
    this.state = { ...this.state, ...changes };
    if (rows) this.place.write(rows);
    this.snapshot = { rows: this.place.read(), ...this.state };
    for (const watcher of this.watchers) watcher();
  }
}

/** An account whose place in the order has changed meanwhile comes a second time. */
function withoutRepeats(shown: DoctorAccount[], received: DoctorAccount[]): DoctorAccount[] {
  const ids = new Set(shown.map(({ doctor_id }) => doctor_id));
  return [...shown, ...received.filter(({ doctor_id }) => !ids.has(doctor_id))];
}

function inMemory(): RowPlace {
  let rows: DoctorAccount[] = [];
  return {
    read: () => rows,
    write: (next) => {
      rows = next;
    },
  };
}

const rest = (milliseconds: number) => new Promise((next) => setTimeout(next, milliseconds));
