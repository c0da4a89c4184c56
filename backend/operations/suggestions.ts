import { type Operations, type Request, refuse, text } from '../operation';
import { prescriptionsOf } from '../prescription/prescriptionViews';
import { hideSuggestion, isHiddenSuggestion, ownDrugs } from '../prescription/suggestions';
import type { Prescription } from '../records';

/** What the caller has written into a field of the older editor before. */
export const operations = {
  'POST doctor/search-string-for-autofill': (request) => {
    const { records, caller, body } = request;
    const field = text(body.search_field);
    const wanted = text(body.search_text).toLowerCase();
    const labels = [...new Set(writtenInto(request, field))].filter(
      (label) =>
        label.toLowerCase().includes(wanted) &&
        !isHiddenSuggestion(records, caller.id, field, label),
    );
    return { result_items: labels.map((label, index) => ({ id: label, label, index })) };
  },

  'POST doctor/delete-search-item': (request) => {
    const field = text(request.body.search_field);
    const id = text(request.body.item_id);
    const label =
      field === 'drug_name'
        ? drugNamed(request, id)
        : writtenInto(request, field).find((other) => other === id);
    if (!label) refuse(404, 'There is no such entry');
    hideSuggestion(request.records, request.caller.id, field, label);
    return { message: 'Deleted successfully' };
  },
} satisfies Operations;

const titles = (terms: { title: string }[]) => terms.map(({ title }) => title);

const readers = new Map<string, (prescription: Prescription) => string[]>([
  ['chief_complaints', ({ sections }) => titles(sections.chief_complaints)],
  ['diagnosis', ({ sections }) => titles(sections.doctor_diagnosis)],
  ['instruction', ({ drugs }) => drugs.map(({ instructions }) => instructions)],
  [
    'lab_findings',
    ({ sections }) => [
      ...sections.lab_results.map(({ test }) => test),
      ...titles(sections.suggested_investigations_extended),
    ],
  ],
  [
    'examination_instructions',
    ({ sections }) => sections.lab_results.map(({ instruction }) => instruction),
  ],
]);

/** A drug is suggested under the id of a row that was prescribed, or of its entry in the doctor's list. */
const drugNamed = (request: Request, id: string) =>
  ownDrugs(request.records, request.caller.id).find((own) => own.id === id)?.title ??
  prescriptionsOf(request)
    .flatMap(({ drugs }) => drugs)
    .find((drug) => drug.id === id)?.drug;

function writtenInto(request: Request, field: string): string[] {
  const read = readers.get(field) ?? refuse(400, 'There is no such field');
  return prescriptionsOf(request).flatMap(read).map(text).filter(Boolean);
}
