import type { CancelToken } from 'axios';
import { isOk } from '@/core/requests/ask';
import type { Body } from '@/services/operation';
import { addEditVitals, getVitals } from '@/services/prescription';
import type { ReplyWith, ServiceReply } from '@/services/request';
import { asOneWrite } from '@/services/unanswered';
import { weightError } from './measureRange';
import { saveInTurn } from './saveInTurn';
import { getDefaultVitals, isVitalField } from './vitals';
import {
  fieldsOf,
  laidOver,
  parseVitalsPayload,
  parseVitalsResponse,
  type VitalsChange,
  type VitalsRow,
} from './vitalsWire';

/**
 * The one road of vitals to the backend and back. Several people measure the same patient, so a save
 * takes only what was changed here, and lays it over what is stored at that moment.
 */

type Id = string | number;
type Flat = Record<string, unknown>;

/** One changed measurement, anew for each change. */
interface Change {
  value: unknown;
  unit?: unknown;
  /** What was stored when it was last sent, without an answer: it may have been saved all the same. */
  sentOver?: string;
}

/** By appointment and name: what the backend isn't known to have. */
const owed = new Map<string, Map<string, Change>>();

/** The codes by which the backend says that nothing was measured. */
export const NO_VITALS = [504, 511];
/** The appointment's own row, and with a child's growth those of earlier visits. */
export type VitalsReply = ReplyWith<{ data: VitalsRow[]; past_visits?: VitalsRow[] }>;
const DONE: ServiceReply = { statusCode: 200 };

const isRead = (reply: ServiceReply) => isOk(reply) || NO_VITALS.includes(Number(reply.statusCode));
const turnOf = (appointmentId: Id) => `vitals ${appointmentId}`;
const owedOf = (appointmentId: Id) => [...(owed.get(String(appointmentId)) ?? [])];
const namesIn = (change: Flat) => Object.keys(change).filter((name) => !name.endsWith('_unit'));

const measured = (row: Flat, name: string) =>
  (row[name] ?? '') === '' ? '' : `${row[name]} ${row[`${name}_unit`] ?? ''}`.toLowerCase();

const flat = (changes: [string, Change][]): VitalsChange =>
  Object.fromEntries(
    changes.flatMap(([name, { value, unit }]) => [
      [name, value],
      ...(unit === undefined ? [] : [[`${name}_unit`, unit]]),
    ]),
  );

/**
 * Keeps what has been changed until the backend has it. A weight that nobody has counts as none until it is
 * corrected: of grams, the first digits may be stored already.
 */
export function oweVitals(appointmentId: Id, change: Flat): void {
  const changes = new Map(owedOf(appointmentId));
  for (const name of namesIn(change)) {
    const unit = change[`${name}_unit`];
    const isWrong = name === 'weight' && weightError(change.weight, unit) !== '';
    changes.set(name, { value: isWrong ? '' : change[name], unit });
  }
  if (changes.size > 0) owed.set(String(appointmentId), changes);
}

export const areVitalsOwed = (appointmentId: Id): boolean => owed.has(String(appointmentId));

/** The appointments of which any are owed, open or not. */
export const visitsOwingVitals = (): string[] => [...owed.keys()];

export const copyOfOwedVitals = () => new Map(owed);

export function restoreOwedVitals(copy: typeof owed): void {
  for (const [appointmentId, changes] of copy) owed.set(appointmentId, changes);
}

/** Nothing of one user is sent in the name of the next. */
export const forgetOwedVitals = (): void => owed.clear();

/** What has been changed again since stays. */
function settle(appointmentId: Id, done: [string, Change][]): void {
  const left = owedOf(appointmentId).filter(
    ([name, change]) => !done.some((one) => one[0] === name && one[1] === change),
  );
  if (left.length > 0) owed.set(String(appointmentId), new Map(left));
  else owed.delete(String(appointmentId));
}

/** What was stored after a save without an answer is that save, or newer. */
const isOvertaken = (row: Flat, [name, { sentOver }]: [string, Change]) =>
  sentOver !== undefined && sentOver !== measured(row, name);

function stillOwed(appointmentId: Id, row: Flat): [string, Change][] {
  const overtaken = owedOf(appointmentId).filter((change) => isOvertaken(row, change));
  settle(appointmentId, overtaken);
  return owedOf(appointmentId);
}

function noteSent(changes: [string, Change][], row: Flat): void {
  for (const [name, change] of changes) change.sentOver = measured(row, name);
}

interface Manner {
  /** Who saves. */
  user_id?: Id;
  user_type?: string;
  /** Changed just now, and not to be tried again when it fails. */
  change?: VitalsChange;
  /** The measurements of a child's growth go along. */
  pediatric?: boolean;
}

/** Saves what is owed, after the saves before it. Without a change nothing is asked or sent. */
export const saveVitals = (appointment_id: Id, manner: Manner): Promise<ServiceReply> =>
  asOneWrite(() =>
    saveInTurn(turnOf(appointment_id), (cancelToken) => save(appointment_id, manner, cancelToken)),
  );

async function save(
  appointment_id: Id,
  { change: typed = {}, pediatric, ...sender }: Manner,
  cancelToken: CancelToken,
): Promise<ServiceReply> {
  const wanted = { ...flat(owedOf(appointment_id)), ...typed };
  if (namesIn(wanted).length === 0) return DONE;
  const isWhole = pediatric || !Object.keys(wanted).every(isVitalField);
  const kind = isWhole && { pediatric: true };
  const read = await getVitals({ appointment_id, ...kind, cancelToken });
  if (!isRead(read)) return read;

  const row: VitalsRow = read.data?.[0] ?? {};
  const sent = stillOwed(appointment_id, row);
  const change = { ...flat(sent), ...typed };
  if (namesIn(change).some((name) => measured(change, name) !== measured(row, name))) {
    const whole = laidOver({ bmi: null, ...row }, change);
    const body = {
      ...(isWhole ? whole : change),
      ...parseVitalsPayload(parseVitalsResponse(getDefaultVitals(), whole)),
    };
    const post = addEditVitals({ ...body, appointment_id, ...sender, cancelToken });
    const reply = await post.catch((failure) => {
      noteSent(sent, row);
      throw failure;
    });
    if (!isOk(reply)) return reply;
  }
  settle(appointment_id, sent);
  return DONE;
}

/** The backend's answer, the row in it, and that row with what is still owed laid over it. */
async function read(query: Body) {
  const before = owedOf(query.appointment_id);
  // A row that may lack the growth of a child says nothing of what became of its changes.
  const isWhole = !before.every(([name]) => isVitalField(name));
  const reply = await getVitals({ ...query, ...(isWhole && { pediatric: true }) });
  const row: VitalsRow | undefined = reply.data?.[0];
  if (!isRead(reply)) return { reply };
  // A save that has ended meanwhile may have come after the reading.
  const present = new Map(owedOf(query.appointment_id));
  const ended = before.filter(
    (change) => !present.has(change[0]) && !isOvertaken(row ?? {}, change),
  );
  const change = flat([...ended, ...stillOwed(query.appointment_id, row ?? {})]);
  const isChanged = namesIn(change).length > 0;
  return { reply, row, whole: isChanged ? laidOver(row ?? {}, change) : row };
}

/** `getVitals`, but no reading takes the place of what is still owed. */
export async function readVitals(query: Body): Promise<VitalsReply> {
  const { reply, row, whole } = await read(query);
  if (whole === row) return reply;
  return { ...reply, statusCode: 200, data: [whole!, ...(reply.data ?? []).slice(1)] };
}

/** `readVitals` after the saves that are under way. */
export const readVitalsInTurn = (query: Body): Promise<VitalsReply> =>
  saveInTurn(turnOf(query.appointment_id), (cancelToken) => readVitals({ ...query, cancelToken }));

/** Nothing when they can't be read. */
const tryToRead = (query: Body) =>
  read(query).then(
    (found) => (isRead(found.reply) ? found : undefined),
    () => undefined,
  );

/** The appointment's own row: nothing when none were taken, and null when they can't be read. */
export async function storedVitals(query: Body): Promise<VitalsRow | null | undefined> {
  const found = await tryToRead(query);
  return found ? found.whole : null;
}

/**
 * For a save that carries the vitals too. No newer ones go out before it has ended, as it would undo them.
 * When they can't be read, it must not name any.
 */
export const carryVitals = <Reply>(
  appointment_id: Id,
  cancelToken: CancelToken,
  send: (vitals: VitalsChange) => Promise<Reply>,
): Promise<Reply> =>
  saveInTurn(turnOf(appointment_id), async () => {
    const found = await tryToRead({ appointment_id, cancelToken });
    if (!found) return send(fieldsOf({}));
    const carried = owedOf(appointment_id).filter(([name]) => isVitalField(name));
    noteSent(carried, found.row ?? {});
    return send(fieldsOf(parseVitalsResponse(getDefaultVitals(), found.whole ?? {})));
  });
