import { Keyboard } from 'react-native';
import { type AskOptions, ask } from '@/core/requests/ask';
import { bookAppointmentVerify, searchDoctorNameWithoutAut } from '@/services/booking';
import { type DoctorBookingProfile, profileOf } from '../records';
import { type DoctorEntry, notFoundText, slugOf } from './doctorLink';

/** The profile of the doctor who was entered, or what to tell the patient. */
export async function findDoctor(
  entry: DoctorEntry,
  loader?: AskOptions['loader'],
): Promise<DoctorBookingProfile | string> {
  Keyboard.dismiss();
  const lookUp = (doctor_url_short_code: string) =>
    ask(() => bookAppointmentVerify({ doctor_url_short_code }), { loader, say: false });
  let answer = await lookUp(slugOf(entry));
  const name = entry.isFromSlug ? '' : entry.url.trim();
  if (!answer.ok && answer.reply && name && !name.includes('/')) {
    // A name that only one doctor has is as good as its suggestion.
    const named = await ask(() => searchDoctorNameWithoutAut({ search: name }), {
      loader,
      say: false,
    });
    if (!named.reply) return named.message;
    const list: { short_url_slug: string }[] = (named.ok && named.reply.list) || [];
    if (list.length === 1) answer = await lookUp(list[0].short_url_slug);
  }
  if (answer.ok && answer.reply.doctor) return profileOf(answer.reply);
  return answer.reply ? notFoundText(entry.url) : answer.message;
}
