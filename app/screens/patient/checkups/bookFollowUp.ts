import { type AppNavigation, openRoute } from '@/core/navigation/navigate';
import { GlobalLoader } from '@/core/notices/loaders';
import { showSnackBar } from '@/core/notices/snackbar';
import { isOk, Newest } from '@/core/requests/ask';
import { type Need, runLoad } from '@/core/requests/load';
import { type PatientAccount, profileOf } from '@/screens/booking/records';
import {
  bookAppointmentVerify,
  followUpValidityChecking,
  getPatientAccounts,
} from '@/services/booking';
import type { PastAppointment } from '../records';
import { whatsAppOf } from './checkupRules';

const opening = new Newest();

/** Opens the doctor's page at the follow-up of a visit, if the patient may still have one. */
export async function bookFollowUp(
  navigation: AppNavigation,
  appointment: PastAppointment,
): Promise<void> {
  GlobalLoader.showLoader();
  const outcome = await runLoad(opening, (need) => prepare(need, appointment));
  if (!outcome) return;
  GlobalLoader.hideLoader();
  if (!outcome.ok) return showSnackBar(outcome.failure.message);
  if (!navigation.isFocused()) return;
  openRoute(navigation, 'DoctorProfile', {
    ...outcome.data,
    proceedFollowUp: true,
    isFromPreviousCheckups: true,
  });
}

async function prepare(need: Need, appointment: PastAppointment) {
  const { doctor_id = '', patient_id = '', patient_dob, patient_account_id } = appointment;
  const clinic = appointment.clinic_id ? { clinic_id: appointment.clinic_id } : undefined;
  if (appointment.appointment_type !== 'in-clinic') {
    const body = { doctor_id, patient_dob, patient_id, patient_account_id, ...clinic };
    await need(() => followUpValidityChecking(body), {
      accept: (reply) => isOk(reply) && reply.follow_up_possible === true,
    });
  }
  const profile = await need(() =>
    bookAppointmentVerify({ doctor_url_short_code: appointment.short_url_slug, ...clinic }),
  );
  const accounts: PatientAccount[] = await need(() =>
    getPatientAccounts({ patient_id, ...(clinic ?? { doctor_id }) }),
  ).then(
    (reply) => reply.patient_accounts ?? [],
    () => [],
  );
  const own = accounts.find((each) => each.patient_account_id === patient_account_id);
  return {
    doctorProfile: profileOf(profile),
    // Booked under the name of that time, the patient would be renamed to it.
    appointment: { ...appointment, ...own },
    ...whatsAppOf(appointment, own),
  };
}
