import type { Backend } from '../../../backend/server';
import type { Person } from '../../signIn';

export type Params = Record<string, unknown>;

/** A screen as somebody finds it: who opens it, and with which parameters. */
export interface Visit {
  person: Person | null;
  route: string;
  /** Those that name a record are read from the practice that the tour walks through. */
  params?: Params | ((backend: Backend) => Params);
}
