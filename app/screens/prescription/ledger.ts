import { AUTOSAVE_TICK_MS, longerPause } from './autosave';
import type { DrugRowWire } from './drugRows';

/** A drug as it went out, of a save that got no answer: it may be there, or still arrive. */
export interface UnansweredDrug {
  rowKey?: number;
  wire: DrugRowWire;
}

/** What an editor held when it closed. */
export interface Left {
  appointment_id: string;
  state: object;
  /** Sends what the backend lacks of it, and gives the reason when that fails. */
  save: () => Promise<string | undefined>;
  retry?: ReturnType<typeof setTimeout>;
}

/**
 * What the backend has of a prescription, as far as this device knows: first what the editor opened on,
 * then what it has saved. Whatever the editor holds beside that is owed, so no list of changes has to be
 * kept in step with it.
 */
export interface Ledger {
  /** How the editor has asked for what is stored. */
  query?: object;
  /** The fields of the saving body, as JSON. One that is missing isn't known. */
  fields: Record<string, string | undefined>;
  /** The whole saving body as it was stored when it was last read or saved, other devices' parts included. */
  stored?: object;
  /** What each save without an answer carried: an old text may still arrive and take the new one's place. */
  unansweredFields: Record<string, string>[];
  /** The last save of the fields has had no answer: they are owed, also when they are as they were before. */
  areFieldsUncertain: boolean;
  /** By id, as the editor holds them, and not what another device has made of them since. */
  drugs: Map<string, DrugRowWire>;
  /** The ids that saves have brought, by the key of the row. */
  drugIds: Map<number | undefined, string>;
  unansweredDrugs: UnansweredDrug[];
  /** The last save of the drugs has had no answer: before the next they have to be looked up. */
  areDrugsUncertain: boolean;
  /** The save that was asked for last: one before it that still waits is not sent. */
  newest?: object;
  /** An editor of the older kind is open on it; its state outlives the editor. */
  isOpen?: boolean;
  /** What stood in that editor was given up, and an empty form is nobody's wish for an empty prescription. */
  isDiscarded?: boolean;
  /** There from the closing of the editor until the backend has all of it. */
  left?: Left;
  /** What that editor held and no save takes, in its own form: a dose that was typed before its drug. */
  unnamed?: object;
  /** The session has ended: a save that still waits, or is between two requests, sends nothing more. */
  isOver?: boolean;
}

/** The only place that remembers any of this, for both editors. It is emptied when the session ends. */
const ledgers = new Map<string, Ledger>();

const newLedger = (): Ledger => ({
  fields: {},
  unansweredFields: [],
  areFieldsUncertain: false,
  drugs: new Map(),
  drugIds: new Map(),
  unansweredDrugs: [],
  areDrugsUncertain: false,
});

export function ledgerOf(name: string): Ledger {
  const ledger = ledgers.get(name) ?? newLedger();
  ledgers.set(name, ledger);
  return ledger;
}

const asJson = (body: object) =>
  Object.fromEntries(Object.entries(body).map(([name, value]) => [name, JSON.stringify(value)]));

/** To be told what an editor opens on. Saves that were never answered may arrive even now. */
export function beginLedger(name: string, body: object, query?: object): Ledger {
  const before = ledgerOf(name);
  takeUp(before);
  const { unansweredFields, unnamed } = before;
  // Their rows went with the editor.
  const unansweredDrugs = before.unansweredDrugs.map(({ wire }) => ({ wire }));
  const fields = asJson(body);
  const ledger = { ...newLedger(), query, fields, unansweredFields, unansweredDrugs, unnamed };
  ledgers.set(name, ledger);
  return ledger;
}

export function noteStored({ fields }: Ledger, body: object): void {
  Object.assign(fields, asJson(body));
}

/** Remembers what a save carries, unless it is answered. */
export async function answered<Reply>(
  ledger: Ledger,
  body: object,
  send: () => Promise<Reply>,
): Promise<Reply> {
  const before = ledger.unansweredFields;
  const sent = asJson(body);
  const isRepeated = before.some((other) => JSON.stringify(other) === JSON.stringify(sent));
  if (!isRepeated) ledger.unansweredFields = [...before, sent];
  ledger.areFieldsUncertain = true;
  const reply = await send();
  ledger.unansweredFields = before;
  ledger.areFieldsUncertain = false;
  return reply;
}

/** The fields of the body that the backend lacks. */
export function owedFields<Body extends object>({ fields }: Ledger, body: Body): Partial<Body> {
  const owed = Object.entries(body).filter(
    ([name, value]) => JSON.stringify(value) !== fields[name],
  );
  return Object.fromEntries(owed) as Partial<Body>;
}

/** Whether the backend may lack any of these fields. */
export const areFieldsOwed = (ledger: Ledger, body: object): boolean =>
  ledger.areFieldsUncertain || Object.keys(owedFields(ledger, body)).length > 0;

/**
 * Keeps what a closed editor held until the backend has it, trying ever more rarely. Gives the reason
 * when the first attempt fails.
 */
export function leaveBehind(ledger: Ledger, left: Left): Promise<string | undefined> {
  putBy(ledger, left);
  return seeThrough(ledger, left, AUTOSAVE_TICK_MS);
}

/** The same without an attempt, for a session that has ended. */
export function putBy(ledger: Ledger, left: Left): void {
  takeUp(ledger);
  ledger.left = left;
}

async function seeThrough(ledger: Ledger, left: Left, pause: number): Promise<string | undefined> {
  clearTimeout(left.retry);
  const failure = await left.save();
  if (ledger.left !== left) return failure;
  clearTimeout(left.retry);
  if (failure === undefined) ledger.left = undefined;
  else left.retry = setTimeout(() => void seeThrough(ledger, left, longerPause(pause)), pause);
  return failure;
}

/** The editor is open again, and saves for itself. */
export function takeUp(ledger: Ledger): void {
  clearTimeout(ledger.left?.retry);
  ledger.left = undefined;
}

const isOfVisit = ({ appointment_id }: Left, appointmentId?: string | number): boolean =>
  appointmentId === undefined || appointment_id === String(appointmentId);

/** Sends what closed editors still owe, of all visits or of one. False when the backend lacks some after that. */
export async function settle(appointmentId?: string | number): Promise<boolean> {
  const failures = [...ledgers.values()].map((ledger) => {
    const { left } = ledger;
    const isMeant = left && isOfVisit(left, appointmentId);
    return isMeant ? seeThrough(ledger, left, AUTOSAVE_TICK_MS) : undefined;
  });
  return (await Promise.all(failures)).every((failure) => failure === undefined);
}

/** What a closed editor of this visit still owes. Two editors can be open on one visit, each on its own kind. */
export function leftOf<State extends object>(
  appointmentId: string | number,
  isOfEditor: (state: object) => state is State,
): State | undefined {
  for (const { left } of ledgers.values()) {
    if (left?.appointment_id !== String(appointmentId)) continue;
    if (isOfEditor(left.state)) return left.state;
  }
  return undefined;
}

export const isAnythingLeft = (appointmentId?: string | number): boolean =>
  [...ledgers.values()].some(({ left }) => left && isOfVisit(left, appointmentId));

/** What closed editors owe, in copies that outlive the session. */
export const copiesOfLeft = (): [string, Ledger][] =>
  [...ledgers].flatMap(([name, ledger]) =>
    ledger.left ? [[name, { ...ledger, isOpen: false, left: { ...ledger.left } }]] : [],
  );

export function restoreLeft(copies: [string, Ledger][]): void {
  for (const [name, ledger] of copies) ledgers.set(name, ledger);
}

export function forgetLedgers(): void {
  for (const ledger of ledgers.values()) {
    takeUp(ledger);
    ledger.isOver = true;
  }
  ledgers.clear();
}
