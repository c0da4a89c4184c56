import type { CancelToken } from 'axios';
import { isOk } from '@/core/requests/ask';
import { UserData } from '@/core/session/userData';
import { editPrescription, fetchVaccinationNotes } from '@/services/prescription';
import type { ServiceReply } from '@/services/request';
import { parseDrugReducerToResp, parseDrugRespToReducer } from '../drugRows';
import { type Ledger, owedFields } from '../ledger';
import { isNewTo, parseTextualToPrescriptionReducer, type TextualPrescription } from '../savedText';
import { inTurn } from '../saveInTurn';
import type { PrescriptionState } from '../state';
import { besideOthers } from './drugParts';
import { owedDrugs } from './savedDrugs';
import { parseUpdatePrescriptionPayload } from './updatePayload';

export type Body = ReturnType<typeof parseUpdatePrescriptionPayload>;
type Drug = Omit<PrescriptionState['medication'][number], 'rowKey'>;

/** In every save: which prescription it is, who saves it, and what becomes of it. */
const frame = [
  'appointment_id',
  'user_type',
  'user_id',
  'includeInErx',
  'hidePastVitals',
  'prescription_id',
  'prescription_status',
  'share_prescription',
];

/** How a drug's card is folded, and which ids its own save has brought, are no changes. */
const drugContent = ({
  isClose,
  doctor_drug_id,
  appointment_prescription_id,
  ...content
}: Drug): object => content;

/** What counts as the text of a prescription. */
export const textOf = (body: Body): Partial<Body> => ({
  ...Object.fromEntries(Object.entries(body).filter(([name]) => !frame.includes(name))),
  medication: body.medication.map(drugContent) as Drug[],
});

/**
 * A stored text as the body of a save. A pregnancy goes on from one visit to the next until one says otherwise:
 * a text that is silent about it has not ended it.
 */
export function bodyOf(
  stored: PrescriptionState,
  { obstetric_details }: TextualPrescription,
): Body {
  const isSaid = Object.keys(obstetric_details ?? {}).length > 0;
  const silence = isSaid ? {} : { obstetricDetails: undefined };
  return parseUpdatePrescriptionPayload(stored, UserData.user_id, silence);
}

/** Whether a stored value is what was sent. A backend may trim it, and add fields of its own. */
function isWithin(sent: unknown, stored: unknown): boolean {
  if (typeof sent !== 'object' || !sent) {
    return String(sent ?? '').trim() === String(stored ?? '').trim();
  }
  if (Array.isArray(sent) && sent.length !== Object(stored).length) return false;
  return Object.entries(sent).every(([name, value]) => isWithin(value, Object(stored)[name]));
}

/** A save that nobody has heard of has put it there, perhaps long after it was sent. */
const wasSent = ({ unansweredFields }: Ledger, name: string, stored: unknown): boolean =>
  unansweredFields.some((sent) => name in sent && isWithin(JSON.parse(sent[name]), stored));

/** Lists of terms, to which several people may add: one an allergy, another an illness. */
const termLists = [
  'chief_complaints',
  'past_medical_history',
  'family_history',
  'menstrual_history',
  'lifestyle_history',
  'doctor_diagnosis',
  'examinations',
  'suggested_investigations_extended',
  'suggested_investigations_description',
] as const;

type Term = { title?: string; description?: string };

const termOf = ({ title, description }: Term) => title || description || '';

/** The terms that only another device has written. */
function addedElsewhere(
  ledger: Ledger,
  name: (typeof termLists)[number],
  mine: Body,
  stored: Body,
) {
  const known = [ledger.fields, ...ledger.unansweredFields].flatMap((fields): Term[] =>
    JSON.parse(fields[name] ?? '[]'),
  );
  const isNew = isNewTo([...known, ...mine[name]].map(termOf));
  return (stored[name] as Term[]).filter((term) => isNew(termOf(term)));
}

/**
 * The body of a save: what was changed here, laid over what is stored by now, which may come from another
 * device. All of it goes, since a backend may take for empty what a save doesn't name, but for what nobody has
 * said anything of.
 */
export function mergedBody(
  ledger: Ledger,
  state: PrescriptionState,
  mine: Body,
  stored: Body,
): Body {
  const changed = owedFields(ledger, textOf(mine));
  // Vaccine notes that weren't read are sent as they are known.
  const isRead = (name: string, value: unknown) => value !== undefined || name !== 'vaccine_notes';
  const kept = Object.entries(textOf(stored)).filter(
    ([name, value]) => isRead(name, value) && !(name in changed) && !wasSent(ledger, name, value),
  );
  const shared = termLists
    .filter((name) => name in changed)
    .map((name) => [name, [...mine[name], ...addedElsewhere(ledger, name, mine, stored)]]);
  const storedDrugs = stored.medication.map((drug) => parseDrugReducerToResp(drug));
  const drugs = owedDrugs(state.prescription_id, state.medication).map(({ wire }) =>
    besideOthers(wire, ledger.drugs, storedDrugs),
  );
  const others = stored.medication.filter(
    ({ doctor_drug_id }) => !drugs.some(({ id }) => id === doctor_drug_id),
  );
  const medication = [...others, ...drugs.map((drug) => parseDrugRespToReducer(drug))];
  return { ...mine, ...Object.fromEntries([...kept, ...shared]), medication };
}

/** What is stored by now, or the backend's refusal to say it. */
export async function readStored(
  ledger: Ledger,
  state: PrescriptionState,
  cancelToken: CancelToken,
): Promise<{ refusal?: ServiceReply; stored?: Body }> {
  const { appointment_id, prescription_id } = state;
  const reply = await editPrescription({ ...ledger.query, appointment_id, cancelToken });
  const text: TextualPrescription & { vaccine_notes?: string } =
    reply.prescription_data?.textual ?? {};
  if (!isOk(reply) || !text.prescription_id) return { refusal: { ...reply, statusCode: 500 } };
  let { vaccine_notes: vaccineChartNotes } = text;
  if (vaccineChartNotes === undefined) {
    const reading = fetchVaccinationNotes({ prescriptionId: prescription_id });
    const notes = await inTurn(reading, cancelToken);
    if (isOk(notes)) vaccineChartNotes = notes.vaccine_notes ?? '';
  }
  const stored = { ...state, ...parseTextualToPrescriptionReducer(text), vaccineChartNotes };
  return { stored: bodyOf(stored, text) };
}
