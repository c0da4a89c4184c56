import { isBlank } from '@/core/text';
import { doseText, readDose } from '@/screens/prescription/drugText';
import type { Ledger } from '@/screens/prescription/ledger';
import { isUnit, type SavePrescriptionRequest } from './request';

/** The parts of a save that several devices may have written. */
const parts = [
  'complaints',
  'diagnosis',
  'follow_up_date',
  'lab_results',
  'medication',
  'relevance_history',
  'suggested_investigations',
  'doctor_notes',
] as const;

type Text = Pick<SavePrescriptionRequest, (typeof parts)[number]>;

const parsed = (fields: Ledger['fields']) =>
  Object.fromEntries(
    Object.entries(fields).map(([name, json]) => [name, json && JSON.parse(json)]),
  );

/** What the editor opened on, or has saved since. Nothing when it did not open on what is stored. */
export const openedOn = ({ fields }: Ledger): Text | undefined =>
  fields.complaints === undefined ? undefined : (parsed(fields) as Text);

/** Whether anything stands in it, whatever was measured beside it. */
export const isWritten = (text: Partial<Text>): boolean =>
  parts.some((name) => {
    const value = text[name];
    return typeof value === 'string' ? value.trim() : value?.length;
  });

/** A save without an answer: it may be stored, or still arrive. */
interface Sent<Part> {
  /** As the editor held it. */
  written: Part;
  /** With what came from other devices. */
  posted: Part;
}

const sentUnanswered = ({ unansweredFields }: Ledger): Sent<Text>[] =>
  unansweredFields.map((sent) => parsed(sent) as Sent<Text>);

const linesOf = (text = '', separator = '\n') =>
  text.split(separator).filter((line) => !isBlank(line));

/**
 * A text comes back from the backend without the blanks at its ends, a list of investigations and instructions also
 * without its blank lines, a dose as its parts are joined, and a drug with the id and the unit that its words stand
 * for. A unit without a count is no duration.
 */
const asStored = (value: unknown): string | undefined =>
  JSON.stringify(value, (name, part) => {
    if (name === 'drug_id' || name === 'freqUnit') return undefined;
    if (typeof part !== 'string') return part;
    if (name === 'suggested_investigations') return linesOf(part);
    if (name === 'duration' && isUnit(part.trim())) return '';
    return name === 'frequency' ? doseText(readDose(part)) : part.trim();
  });

const isSame = (one: unknown, other: unknown) => asStored(one) === asStored(other);

const isSamePart = (name: keyof Text, one: Text, other: Text) =>
  isSame({ [name]: one[name] }, { [name]: other[name] });

export const isSameText = (one: Text, other: Text): boolean =>
  parts.every((name) => isSamePart(name, one, other));

/** What is stored, in the editor's own words where they say the same. */
export const inWordsOf = (mine: Text, stored: Text) =>
  Object.fromEntries(
    parts.map((name) => [name, (isSamePart(name, mine, stored) ? mine : stored)[name]]),
  );

/** For each row of the first list its counterpart in the second: an equal one, else one of the same key. */
function counterparts<Row>(rows: Row[], others: Row[], keyOf: (row: Row) => unknown) {
  const free = [...others];
  const found = new Map<Row, Row>();
  const isOfKey = (one: Row, other: Row) => isSame(keyOf(one), keyOf(other));
  for (const isCounterpart of [isSame, isOfKey]) {
    for (const row of rows) {
      if (found.has(row)) continue;
      const at = free.findIndex((other) => isCounterpart(row, other));
      if (at >= 0) found.set(row, free.splice(at, 1)[0]);
    }
  }
  return { found, rest: free };
}

/**
 * Rows as they were written here, but for those that only another device has changed, added or removed.
 * What a save of `sent` may have brought, or taken away, is no other device's doing.
 */
function mergedRows<Row>(
  opened: Row[],
  mine: Row[],
  stored: Row[],
  sent: Sent<Row[]>[],
  keyOf: (row: Row) => unknown = (row) => row,
): Row[] {
  const before = counterparts(mine, opened, keyOf);
  const now = counterparts(opened, stored, keyOf);
  const holds = (rows: Row[], row: Row) => rows.some((other) => isSame(other, row));
  /** Several in a taper. */
  const count = (rows: Row[], row: Row) =>
    rows.filter((other) => isSame(keyOf(other), keyOf(row))).length;
  const wasWritten = (row: Row) => sent.some(({ written }) => holds(written, row));
  const wasBrought = (row: Row) =>
    sent.some(({ written, posted }) => count(written, row) > 0 && holds(posted, row));
  /** A save that has arrived late takes away all that it lacks. */
  const wasTaken = (row: Row) =>
    sent.some(
      ({ written, posted }) =>
        Math.max(count(written, row), count(posted, row)) < count(opened, row) &&
        [...opened, ...stored].every((other) => count(stored, other) <= count(posted, other)),
    );
  const kept = mine.flatMap((row) => {
    const old = before.found.get(row);
    if (old === undefined || !isSame(old, row)) return [row];
    const present = now.found.get(old);
    if (present === undefined) return wasTaken(row) ? [row] : [];
    return [wasWritten(present) ? row : present];
  });
  const added = now.rest.filter((row) => !wasBrought(row) && !holds(kept, row));
  return [...kept, ...added];
}

const inRows = <Part, Row>(sent: Sent<Part>[], rowsOf: (part: Part) => Row[]): Sent<Row[]>[] =>
  sent.map(({ written, posted }) => ({ written: rowsOf(written), posted: rowsOf(posted) }));

function mergedValue<Value>(opened: Value, mine: Value, stored: Value, sent: Sent<Value>[]): Value {
  const isOurs = sent.some(({ written }) => isSame(written, stored));
  return isOurs || !isSame(opened, mine) ? mine : stored;
}

/** The blank lines are those that were written here. */
const mergedLines =
  (separator: string) =>
  (opened?: string, mine = '', stored?: string, sent: Sent<string | undefined>[] = []) => {
    const lines = (text?: string) => linesOf(text, separator);
    const written = isBlank(mine) ? [] : mine.split(separator);
    const merged = mergedRows(lines(opened), written, lines(stored), inRows(sent, lines));
    return merged.join(separator);
  };

/**
 * The older editor saves a prescription whole. This is what it has changed since it opened, laid over
 * what is stored by now: the rest may have been written on another device.
 */
export function mergedText(ledger: Ledger, mine: Text, stored: Text): Text {
  const opened = openedOn(ledger) ?? mine;
  const sent = sentUnanswered(ledger);
  const merged = <Name extends keyof Text>(
    name: Name,
    merge: (
      opened: Text[Name],
      mine: Text[Name],
      stored: Text[Name],
      sent: Sent<Text[Name]>[],
    ) => Text[Name] = mergedValue,
  ): Text[Name] => {
    if (isSamePart(name, opened, stored)) return mine[name];
    if (sent.length === 0 && isSamePart(name, opened, mine)) return stored[name];
    return merge(
      opened[name],
      mine[name],
      stored[name],
      sent.map(({ written, posted }) => ({ written: written[name], posted: posted[name] })),
    );
  };
  return {
    complaints: merged('complaints', mergedLines('<br>')),
    diagnosis: merged('diagnosis', mergedLines('<br>')),
    suggested_investigations: merged('suggested_investigations', mergedLines('\n')),
    lab_results: merged('lab_results', (...lists) => mergedRows(...lists, ({ test }) => test)),
    medication: merged('medication', (...lists) => mergedRows(...lists, ({ drug }) => drug)),
    follow_up_date: merged('follow_up_date'),
    relevance_history: merged('relevance_history', mergedLines('\n')),
    doctor_notes: merged('doctor_notes', mergedLines('\n')),
  };
}
