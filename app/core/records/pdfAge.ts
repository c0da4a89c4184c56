import { isOk } from '@/core/requests/ask';
import { CHANGED_PRESCRIPTIONS } from '@/core/session/session';
import { persistentStore, readJson } from '@/core/storage';
import type { ServiceReply } from '@/services/request';

/**
 * Which PDFs no longer say what is prescribed, as far as this device knows. It stays on the device:
 * neither a restart nor a logout may bring the dose from before a correction back.
 */
interface Visit {
  id: string;
  /** How often its prescription was changed here, and how many of the changes each PDF has. */
  changes: number;
  newest: number;
  patients: number;
}

type Id = string | number;

/** Far more than anybody changes before the PDFs follow. */
const KEPT = 300;

let step: Promise<unknown> = Promise.resolve();

const stored = async () => (await readJson<Visit[]>(CHANGED_PRESCRIPTIONS)) ?? [];

/** The visit, after a change of it when one is given. */
function inTurn(id: Id, change?: (visit: Visit) => Partial<Visit>): Promise<Visit> {
  const next = step.then(async () => {
    const visits = await stored();
    const known = visits.find((visit) => visit.id === String(id));
    const visit = known ?? { id: String(id), changes: 0, newest: 0, patients: 0 };
    if (!change) return visit;
    const changed = { ...visit, ...change(visit) };
    const kept = [changed, ...visits.filter((other) => other !== known)].slice(0, KEPT);
    await persistentStore.setItem(CHANGED_PRESCRIPTIONS, JSON.stringify(kept)).catch(() => {});
    return changed;
  });
  step = next;
  return next;
}

/** To be told before a save, which may be carried out without an answer. */
export const noteChange = (appointmentId: Id) =>
  inTurn(appointmentId, ({ changes }) => ({ changes: changes + 1 }));

/** For whoever reads the prescription to make its PDF. */
export const changesOf = async (appointmentId: Id): Promise<number> =>
  (await inTurn(appointmentId)).changes;

/** Of a new PDF, made when there were so many changes. */
export const notePdf = (appointmentId: Id, changes: number) =>
  inTurn(appointmentId, () => ({ newest: changes }));

/** The patient was given the newest PDF. */
export const notePdfShared = (appointmentId: Id) =>
  inTurn(appointmentId, ({ newest }) => ({ patients: newest }));

/** Runs a save after which the backend makes the PDF by itself. */
export async function savedWithPdf<Reply extends ServiceReply>(
  appointmentId: Id,
  { isChanged, isShared }: { isChanged: boolean; isShared?: boolean },
  save: () => Promise<Reply>,
): Promise<Reply> {
  if (isChanged) await noteChange(appointmentId);
  const changes = await changesOf(appointmentId);
  const reply = await save();
  if (!isOk(reply)) return reply;
  await notePdf(appointmentId, changes);
  if (isShared) await notePdfShared(appointmentId);
  return reply;
}

/** Whether the newest PDF, or the one that the patient has, is from before a change. */
export async function isPdfOutdated(
  appointmentId: Id,
  pdf: 'newest' | 'patients',
): Promise<boolean> {
  const visit = await inTurn(appointmentId);
  return visit[pdf] < visit.changes;
}

interface ListedPdf {
  appointment_id?: string | number;
  doc_type?: string;
  status?: string;
  presigned_url?: string | null;
}

/**
 * A list of prescription files, in which a PDF from before a change has no link: printed, it would bring
 * the old dose to the patient. What they were given stays.
 */
export async function withoutOldLinks<Row extends ListedPdf>(rows: Row[]): Promise<Row[]> {
  const outdated = await Promise.all(
    rows.map(
      ({ appointment_id, doc_type, status }) =>
        doc_type !== 'rx' && status !== 'shared' && isPdfOutdated(appointment_id ?? '', 'newest'),
    ),
  );
  const none = { presigned_url: '', doctor_saved_e_prescription_url: '' };
  return rows.map((row, index) => (outdated[index] ? { ...row, ...none } : row));
}

export const OUTDATED_PDF = {
  statusCode: 409,
  message:
    'The prescription was changed after this PDF was made. Please open it and share it again',
};
