import type { SavePrescriptionRequest } from './olderRequest';
import type { Sheet } from './sheets';

/** The parts of a save that several devices may have written. */
type Text = Pick<
  SavePrescriptionRequest,
  | 'complaints'
  | 'diagnosis'
  | 'follow_up_date'
  | 'lab_results'
  | 'medication'
  | 'relevance_history'
  | 'suggested_investigations'
  | 'doctor_notes'
>;

/** What the editor opened on, or has saved since. Nothing when it did not open on what is stored. */
export function openedOn({ fields }: Sheet): Text | undefined {
  if (fields.complaints === undefined) return undefined;
  const values = Object.entries(fields).map(([name, json]) => [name, json && JSON.parse(json)]);
  return Object.fromEntries(values);
}

const isSame = (one: unknown, other: unknown) => JSON.stringify(one) === JSON.stringify(other);

/** For each row of the first list its counterpart in the second: an equal one, else one of the same key. */
function counterparts<Row>(rows: Row[], others: Row[], keyOf: (row: Row) => unknown) {
  const free = [...others];
  const found = new Map<Row, Row>();
  for (const isCounterpart of [isSame, (one: Row, other: Row) => keyOf(one) === keyOf(other)]) {
    for (const row of rows) {
      if (found.has(row)) continue;
      const at = free.findIndex((other) => isCounterpart(row, other));
      if (at >= 0) found.set(row, free.splice(at, 1)[0]);
    }
  }
  return { found, rest: free };
}

/** Rows as they were written here, but for those that only another device has changed, added or removed. */
function mergedRows<Row>(
  opened: Row[],
  mine: Row[],
  stored: Row[],
  keyOf: (row: Row) => unknown = (row) => row,
): Row[] {
  const before = counterparts(mine, opened, keyOf);
  const now = counterparts(opened, stored, keyOf);
  const kept = mine.flatMap((row) => {
    const old = before.found.get(row);
    if (old === undefined || !isSame(old, row)) return [row];
    return now.found.has(old) ? [now.found.get(old) as Row] : [];
  });
  const added = now.rest.filter((row) => !kept.some((other) => isSame(other, row)));
  return [...kept, ...added];
}

const mergedLines = (separator: string) => (opened: string, mine: string, stored: string) => {
  const [before, here, now] = [opened, mine, stored].map((text) =>
    text.split(separator).filter((line) => line.trim()),
  );
  return mergedRows(before, here, now).join(separator);
};

/**
 * The older editor saves a prescription whole. This is what it has changed since it opened, laid over
 * what is stored by now: the rest may have been written on another device.
 */
export function laidOver(opened: Text, mine: Text, stored: Text): Text {
  const merged = <Name extends keyof Text>(
    name: Name,
    merge: (opened: Text[Name], mine: Text[Name], stored: Text[Name]) => Text[Name] = (_, own) =>
      own,
  ): Text[Name] => {
    if (isSame(opened[name], mine[name])) return stored[name];
    if (isSame(opened[name], stored[name])) return mine[name];
    return merge(opened[name], mine[name], stored[name]);
  };
  return {
    complaints: merged('complaints', mergedLines('<br>')),
    diagnosis: merged('diagnosis', mergedLines('<br>')),
    suggested_investigations: merged('suggested_investigations', mergedLines('\n')),
    lab_results: merged('lab_results', (...lists) => mergedRows(...lists, ({ test }) => test)),
    medication: merged('medication', (...lists) => mergedRows(...lists, ({ drug }) => drug)),
    follow_up_date: merged('follow_up_date'),
    relevance_history: merged('relevance_history'),
    doctor_notes: merged('doctor_notes'),
  };
}
