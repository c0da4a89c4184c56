import { owedFields, type Sheet } from '../sheets';
import type { PrescriptionState } from '../state';
import type { parseUpdatePrescriptionPayload } from './updatePayload';

type Body = ReturnType<typeof parseUpdatePrescriptionPayload>;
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
export const textOf = (body: Body): object => ({
  ...Object.fromEntries(Object.entries(body).filter(([name]) => !frame.includes(name))),
  medication: body.medication.map(drugContent),
});

/** The body with only those fields, and those drugs, that the backend lacks. */
export function owedText(sheet: Sheet, body: Body): { changed: object; body: Partial<Body> } {
  const changed = owedFields(sheet, textOf(body));
  const known = new Set(
    (JSON.parse(sheet.fields.medication ?? '[]') as object[]).map((drug) => JSON.stringify(drug)),
  );
  const medication = body.medication.filter(
    (drug: Drug) => !known.has(JSON.stringify(drugContent(drug))),
  );
  const sent = Object.entries({ ...body, medication }).filter(
    ([name]) => frame.includes(name) || name in changed,
  );
  return { changed, body: Object.fromEntries(sent) };
}
