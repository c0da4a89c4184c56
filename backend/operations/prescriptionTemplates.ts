import type { DrugRowWire } from '../../app/screens/prescription/drugRows';
import type { templateRequest } from '../../app/screens/prescription/write/templateRequest';
import { type Operations, type Request, refuse, text } from '../operation';
import { drugOf, drugRow, sectionsIn } from '../prescription/prescriptionViews';
import { storeTemplate } from '../prescription/rxTemplates';
import { clinicsOf, colleagueOf, doctorOf, reaches } from '../reach';
import { blankSections, type RxTemplate } from '../records';

type Whole = ReturnType<typeof templateRequest>;
/** What isn't sent stays blank. */
type Kept = Partial<Omit<Whole, 'medications'>> & {
  template_name: string;
  medications: DrugRowWire[];
};

/** Whole prescriptions that a doctor keeps to start others from. */
export const operations = {
  'POST doctor/api/v1/save_template': (request: Request<Kept>) => {
    const { body, records } = request;
    const rows = body.medications ?? [];
    const template = {
      doctor_id: doctorOf(request, body.doctor_id, body.clinic_id).id,
      clinic_id: text(body.clinic_id),
      name: text(body.template_name),
      sections: { ...blankSections(), ...sectionsIn(body) },
      drugs: rows
        .filter(({ deleted_at, drug }) => !deleted_at && text(drug))
        .map((row) => ({ ...drugOf(row, request), id: records.newId() })),
    };
    const { id } = storeTemplate(request, template, body.force_override === true);
    return { template_id: id, message: 'Template saved successfully' };
  },

  'POST doctor/get-template-list': (request) => {
    const { records, caller } = request;
    const owner = colleagueOf(request);
    const templates = records.rxTemplates.where(
      (each) => each.doctor_id === owner.id && reaches(records, caller, each),
    );
    return {
      all_saved_templates: templates.map(({ id, name, created_at }) => ({
        template_id: id,
        template_name: name,
        created_at: `${created_at}+05:30`,
      })),
    };
  },

  /** One that was saved in a clinic may be the default of any doctor there. */
  'POST doctor/get-erx-template-data': (request) => {
    const { id, name, doctor_id, clinic_id, sections, drugs } = templateOf(request);
    const isOfClinic = clinicsOf(request.records, request.caller).some(
      (clinic) => clinic.id === clinic_id,
    );
    if (!isOfClinic) doctorOf(request, doctor_id, clinic_id);
    const medications = drugs.map(drugRow);
    return {
      prescription_data: {
        textual: { ...sections, template_id: id, template_name: name, medications },
      },
    };
  },

  'POST api/v1/doctor/delete_template': (request) => {
    const { id, doctor_id, clinic_id } = templateOf(request);
    doctorOf(request, doctor_id, clinic_id);
    request.records.rxTemplates.remove(id);
    return { message: 'Template deleted successfully' };
  },
} satisfies Operations;

function templateOf({ records, body }: Request): RxTemplate {
  return records.rxTemplates.get(text(body.template_id)) ?? refuse(404, 'Template not found');
}
