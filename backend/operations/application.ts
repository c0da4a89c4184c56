import { type Operations, open, type Request, text } from '../operation';

const MIN_CONSULTATIONS = 3;
const OLDEST_VERSION = '1.0.0';

/** What the application asks for itself, whoever uses it. */
export const operations = {
  'POST public/expand-url': open(({ body, records }) => {
    const url = text(body.url);
    const code = /\/s\/(\w+)$/.exec(url)?.[1];
    return { url_long: records.shortLinks.get(code)?.url ?? url };
  }),

  'GET public/get-customer-support-details': open(() => ({
    customer_support_no: '1800 000 0002',
    customer_support_email: 'support@noverra.example',
  })),

  'POST public/application-force-update': ({ body }) => ({
    force_update: String(isOlder(text(body.current_version_code), OLDEST_VERSION)),
  }),

  'POST user/engagement-analytics-data': () => ({}),

  'POST doctor/last_appointment_rating': (request) => ({ show_rating_popup: isDue(request) }),
  'POST doctor/rating_popup_details': keepAnswer,
  'POST patient/last_appointment_rating': (request) => ({ show_rating_popup: isDue(request) }),
  'POST patient/rating_popup_details': keepAnswer,
} satisfies Operations;

const RATING = 'StoreRating';

/** Users who have had some consultations are asked once for a rating in the store. */
function isDue({ records, caller }: Request): boolean {
  if (records.userSettings.get(`${RATING} ${caller.id}`)) return false;
  const doctorIds = records.staff.get(caller.id)?.doctor_ids ?? [caller.id];
  const accounts = records.patientAccounts.where(({ patient_id }) => patient_id === caller.id);
  const finished = records.appointments.where(
    ({ status, doctor_id, patient_account_id }) =>
      status === 'completed' &&
      (doctorIds.includes(doctor_id) || accounts.some(({ id }) => id === patient_account_id)),
  );
  return finished.length >= MIN_CONSULTATIONS;
}

function keepAnswer({ records, caller, body }: Request) {
  records.userSettings.add({
    id: `${RATING} ${caller.id}`,
    user_id: caller.id,
    clinic_id: '',
    section_type: RATING,
    values: { redirected_for_feedback: text(body.redirected_for_feedback) },
  });
  return {};
}

function isOlder(version: string, than: string): boolean {
  const numbers = (each: string) => each.split('.').map(Number);
  const [given, least] = [numbers(version), numbers(than)];
  const place = least.findIndex((number, index) => number !== (given[index] ?? 0));
  return place >= 0 && (given[place] ?? 0) < least[place];
}
