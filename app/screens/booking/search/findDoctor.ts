import { Keyboard } from 'react-native';
import { type AskOptions, ask } from '@/core/requests/ask';
import { bookAppointmentVerify } from '@/services/booking';
import { type DoctorBookingProfile, profileOf } from '../records';
import { type DoctorEntry, notFoundText, slugOf } from './doctorLink';

/** The profile of the doctor who was entered, or what to tell the patient. */
export async function findDoctor(
  entry: DoctorEntry,
  loader?: AskOptions['loader'],
): Promise<DoctorBookingProfile | string> {
  Keyboard.dismiss();
  const answer = await ask(() => bookAppointmentVerify({ doctor_url_short_code: slugOf(entry) }), {
    loader,
    say: false,
  });
  if (answer.ok && answer.reply.doctor) return profileOf(answer.reply);
  return answer.reply ? notFoundText(entry.url) : answer.message;
}
