import { type Request, refuse, text } from '../operation';
import type { InstantLink } from '../records';

/** The patient's side of a link to an instant consultation. */

/** The link with this meeting id or key, while it can be followed by the caller. */
export function openLink({ records, caller }: Request, key: unknown): InstantLink {
  const link = records.instantLinks.find(({ id, secured_key }) =>
    [id, secured_key].includes(text(key)),
  );
  if (!link) refuse(404, 'This link is not valid');
  if (link.is_cancelled) refuse(410, 'This consultation was cancelled');
  if (link.appointment_id && link.patient_id && link.patient_id !== caller.id) {
    refuse(409, 'This link has been used already');
  }
  return link;
}

/** 1 has logged in, 2 has booked, 3 has begun to pay, 4 has paid. */
export function reportStep(request: Request, key: unknown, step: number): InstantLink {
  if (![1, 2, 3, 4].includes(step)) refuse(400, 'There is no such step');
  const link = openLink(request, key);
  link.patient_id = request.caller.id;
  link.steps_done = Math.max(link.steps_done, step);
  return link;
}
