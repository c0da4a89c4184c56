/*
 * Doctors keep single sections of a prescription as named templates, one set for each doctor and
 * place. Whether a request names the owner itself or only a template's id, it passes through
 * ownerOf, which checks the sender's reach and settles the place. Saving with an id replaces the
 * stored template; without one it adds another.
 */
import {
  type Id,
  named,
  type Operations,
  type Request,
  refuse,
  type Sender,
  text,
} from '../operation';
import { doctorOf } from '../reach';
import type { SectionalTemplate } from '../records';

/**
 * The keys also decide which sections may be saved. The values are field names of the reply, and
 * clients depend on their exact spelling.
 */
const listNames = {
  drug: 'drug_templates',
  suggested_investigation: 'suggested_investigation_template',
  diagnosis: 'dignosis_template',
} as const satisfies Record<SectionalTemplate['section_name'], string>;

type Kept = Sender & {
  id?: Id;
  section_name: SectionalTemplate['section_name'];
  template_name: string;
  data: SectionalTemplate['section_details'];
};

/** Single sections of a prescription, kept under a name. */
export const operations = {
  /** An administrator saves under their own id, and finds those beside the doctor's. */
  'GET api/v1/get-sectional-template': (request) => {
    const { records, query, caller } = request;
    const { doctorId, place } = ownerOf(request, query);
    const kept = records.sectionalTemplates.where(
      ({ doctor_id, clinic_id }) =>
        clinic_id === place && (doctor_id === doctorId || doctor_id === caller.id),
    );
    // Each section gets its list, even an empty one.
    return named(
      Object.entries(listNames).map(
        ([section, list]) =>
          [list, kept.filter(({ section_name }) => section_name === section)] as const,
      ),
    );
  },

  /** With an id it takes that template's place, also under a new name. */
  'POST api/v1/create_sectional_template': (request: Request<Kept>) => {
    const { records, body, now } = request;
    const { section_name, data } = body;
    // Looking only at own keys refuses inherited names such as toString.
    if (!Object.hasOwn(listNames, section_name)) refuse(400, 'There is no such section');
    const name = text(body.template_name) || refuse(400, 'The name of the template is missing');
    if (!data) refuse(400, 'The template is empty');
    const before = text(body.id) ? templateOf(request, body.id) : undefined;
    if (before && before.section_name !== section_name) refuse(404, 'Template not found');
    // A stored template stays with its owner and place, whatever the body says about them.
    const { doctorId: doctor_id, place: clinic_id } = ownerOf(request, before ?? body);
    // The template being replaced is left out, so it can be saved again under its own name.
    const namesake = records.sectionalTemplates.find(
      (other) =>
        other !== before &&
        other.doctor_id === doctor_id &&
        other.clinic_id === clinic_id &&
        other.section_name === section_name &&
        text(other.template_name).toLowerCase() === name.toLowerCase(),
    );
    if (namesake) refuse(502, 'A template of this name exists');
    // Reusing the id replaces the stored template, which keeps its first creation time.
    records.sectionalTemplates.add({
      id: before?.id ?? records.newId(),
      doctor_id,
      clinic_id,
      section_name,
      template_name: String(body.template_name),
      created_at: before?.created_at ?? now,
      section_details: data,
    });
    return { message: 'Template saved successfully' };
  },

  'DELETE api/v1/delete-sectional-template/:id': (request) => {
    request.records.sectionalTemplates.remove(templateOf(request, request.values.id).id);
    return { message: 'Template deleted successfully' };
  },
} satisfies Operations;

/** The own practice is named by nothing, or by the doctor's id. */
function ownerOf(request: Request, { doctor_id, clinic_id }: Request['body']) {
  const doctorId = doctorOf(request, doctor_id, clinic_id).id;
  // For doctor 2002, the clinic ids '' and '2002' both give the place ''.
  return { doctorId, place: text(clinic_id) === doctorId ? '' : text(clinic_id) };
}

function templateOf(request: Request, id: unknown): SectionalTemplate {
  const template = request.records.sectionalTemplates.get(id) ?? refuse(404, 'Template not found');
  // Called only for its refusal when the sender can't reach the owner; the result isn't needed.
  ownerOf(request, template);
  return template;
}
