import { type Operations, type Request, refuse, text } from '../operation';
import type { Prescription } from '../records';
import { catalogue, isTermList, termsOf } from '../vocabulary';

const PAGE = 10;

/** Finds terms and drugs for the prescription editors. */
export const operations: Operations = {
  'GET api/v1/search/:list': ({ values, query }) => {
    if (!isTermList(values.list)) refuse(404, 'There is no such list');
    const found = termsOf(values.list).filter(({ title }) => holds(title, query.search_string));
    const start = (Math.max(1, Number(query.page_no) || 1) - 1) * PAGE;
    return { data: found.slice(start, start + PAGE), total_count: found.length };
  },

  /** The catalogue's drugs, and those that the doctor has once prescribed by another name. */
  'POST doctor/search-drug-for-autofill': (request) => {
    const wanted = request.body.search_text;
    const own = new Map<string, { doctor_drug_id: string; drug_name: string }>();
    for (const { drugs } of prescriptionsOf(request)) {
      for (const { id, drug, drug_master_id } of drugs) {
        if (drug_master_id || !holds(drug, wanted)) continue;
        own.set(drug.toLowerCase(), { doctor_drug_id: id, drug_name: drug });
      }
    }
    return {
      drugs_added_by_doctor: [...own.values()].map((drug, index) => ({ ...drug, index })),
      drugs_from_database: catalogue.filter(({ _source }) => holds(_source.drug_name, wanted)),
    };
  },

  /** What the doctor has written into this field before. */
  'POST doctor/search-string-for-autofill': (request) => {
    const { search_field, search_text } = request.body;
    const read = written[text(search_field)];
    if (!read) refuse(400, 'There is no such field');
    const found = prescriptionsOf(request)
      .flatMap(read)
      .filter((label) => label && holds(label, search_text));
    return {
      result_items: [...new Set(found)].map((label, index) => ({ id: label, label, index })),
    };
  },
};

const holds = (name: string, wanted: unknown) =>
  name.toLowerCase().includes(text(wanted).toLowerCase());

const titles = (terms: { title: string }[]) => terms.map(({ title }) => title);

const written: Record<string, (prescription: Prescription) => string[]> = {
  chief_complaints: ({ sections }) => titles(sections.chief_complaints),
  diagnosis: ({ sections }) => titles(sections.doctor_diagnosis),
  instruction: ({ drugs }) => drugs.map(({ instructions }) => instructions),
  lab_findings: ({ sections }) => sections.lab_results.map(({ test }) => test),
  examination_instructions: ({ sections }) =>
    sections.lab_results.map(({ instruction }) => instruction),
};

const prescriptionsOf = ({ records, caller }: Request): Prescription[] =>
  records.appointments
    .where(({ doctor_id }) => doctor_id === caller.id)
    .flatMap(({ prescription }) => prescription ?? []);
