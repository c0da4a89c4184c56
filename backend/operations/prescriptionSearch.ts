import { type Operations, refuse, text } from '../operation';
import { prescriptionsOf } from '../prescription/prescriptionViews';
import { isHiddenSuggestion, ownDrugs, showSuggestion } from '../prescription/suggestions';
import { catalogue } from '../prescription/vocabulary';
import { colleagueOf } from '../reach';

/** Finds drugs for the prescription editors. */
export const operations = {
  /** The catalogue's drugs, and those that the doctor has saved or once prescribed by another name. */
  'POST doctor/search-drug-for-autofill': (request) => {
    const wanted = request.body.search_text;
    const own = new Map<string, { doctor_drug_id: string; drug_name: string }>();
    const { records, caller } = request;
    const prescribed = prescriptionsOf(request)
      .flatMap(({ drugs }) => drugs)
      .filter(({ drug, drug_master_id, deleted_at }) => drug && !drug_master_id && !deleted_at)
      .map(({ id, drug }) => ({ id, title: drug }));
    for (const { id, title } of [...prescribed, ...ownDrugs(records, caller.id)]) {
      if (!holds(title, wanted)) continue;
      if (isHiddenSuggestion(records, caller.id, 'drug_name', title)) continue;
      own.set(title.toLowerCase(), { doctor_drug_id: id, drug_name: title });
    }
    return {
      drugs_added_by_doctor: [...own.values()].map((drug, index) => ({ ...drug, index })),
      drugs_from_database: catalogue.filter(({ _source }) => holds(_source.drug_name, wanted)),
    };
  },

  /** A name that was saved before keeps its id. */
  'POST api/v1/doctor/knowledge_base/medications': (request) => {
    const { records, body } = request;
    const title = text(body.drug) || refuse(400, 'The name of the drug is missing');
    const doctor_id = colleagueOf(request).id;
    const { id } =
      ownDrugs(records, doctor_id).find((own) => own.title.toLowerCase() === title.toLowerCase()) ??
      records.ownTerms.add({ id: records.newId(), doctor_id, list: 'drugs', title });
    showSuggestion(records, doctor_id, 'drug_name', title);
    return { data: { knowledge_base_drug_id: id }, message: 'Drug saved successfully' };
  },
} satisfies Operations;

const holds = (name: string, wanted: unknown) =>
  name.toLowerCase().includes(text(wanted).toLowerCase());
