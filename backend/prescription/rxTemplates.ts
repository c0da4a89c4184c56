import { type Request, refuse } from '../operation';
import type { RxTemplate } from '../records';

/** A doctor has one template of a name. Saved over, it keeps its id, and so stays the default. */
export function storeTemplate(
  { records, now }: Request,
  template: Omit<RxTemplate, 'id' | 'created_at'>,
  mayOverride: boolean,
): RxTemplate {
  if (!template.name) refuse(400, 'The name of the template is missing');
  const namesake = records.rxTemplates.find(
    ({ doctor_id, name }) =>
      doctor_id === template.doctor_id && name.toLowerCase() === template.name.toLowerCase(),
  );
  if (namesake && !mayOverride) refuse(409, 'A template of this name already exists');
  return records.rxTemplates.add({
    ...structuredClone(template),
    id: namesake?.id ?? records.newId(),
    created_at: now,
  });
}
