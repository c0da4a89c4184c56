import type { Doctor } from '../records';
import type { World } from './world';

/**
 * Most people have answered when they were asked for a rating, so that nobody is asked again on
 * every look at the application. One doctor and one staff member always forget.
 */
export function addRatings({ records }: World, forgetful: Doctor): void {
  const rated = records.appointments.where(
    ({ status, consultation_type, doctor_id }) =>
      status === 'completed' && consultation_type < 3 && doctor_id !== forgetful.id,
  );
  for (const { id, journey } of rated) {
    records.feedback.add({
      id: records.newId(),
      appointment_id: id,
      at: journey.at(-1)!.at,
      from: 'doctor',
      stars: 5,
      comment: '',
    });
  }
  for (const { id, first_name } of records.staff.all()) {
    if (first_name === 'Priya') continue;
    records.userSettings.add({
      id: `StoreRating ${id}`,
      user_id: id,
      clinic_id: '',
      section_type: 'StoreRating',
      values: { redirected_for_feedback: '1' },
    });
  }
}
