/*
 * Books three appointments whose payment orders were opened at some earlier moment, then registers
 * two waiting-room screens for the shared clinic. Each link goes through newAppointment and
 * openOrder with a desk whose clock is set back, so the practices and patients must exist before
 * this runs.
 */
import { newAppointment, openOrder } from '../booking/bookings';
import { addDays, addMinutes } from '../dates';
import type { ConsultationType, PatientAccount } from '../records';
import type { Practices } from './practices';
import type { World } from './world';

/** Payment links that still wait or ran out, and the screens of the waiting rooms. */
export function addFrontDesk(
  { records, now, today }: World,
  { ananya, rohan, sanjeevani }: Practices,
  patients: PatientAccount[],
): void {
  const links: [clinic: string, inDays: number, type: ConsultationType, fee: number][] = [
    ['', 4, 5, 600],
    ['', -1, 0, 480],
    [sanjeevani.id, -2, 5, 700],
  ];
  links.forEach(([clinic_id, inDays, consultation_type, fee], index) => {
    // A link for a coming day went out 40 minutes ago; for a past one it went out a day further
    // back than the appointment. Four days ahead gives 0 - 40, yesterday gives -2 * 1440 - 40 =
    // -2920 minutes.
    const sentAt = addMinutes(now, Math.min(inDays - 1, 0) * 24 * 60 - 40);
    const desk = { records, now: sentAt, caller: { name: 'Asha Pawar' } };
    // Patients are taken from the end of the list, so it must hold at least three or reading the
    // id throws.
    const appointment = newAppointment(desk, {
      id: `88100${index}`,
      doctor_id: ananya.id,
      clinic_id,
      patient_account_id: patients[patients.length - 1 - index].id,
      appointment_date: addDays(today, inDays),
      start_time: '12:30:00',
      end_time: '12:45:00',
      consultation_type,
      fee,
    });
    openOrder(desk, [appointment], { id: `${appointment.id}0`, holdMinutes: 0 });
  });

  const everybody = sanjeevani.members.map(({ doctor_id }) => doctor_id);
  const displays: [id: string, name: string, location: string, doctors: string[]][] = [
    ['7f3a91c2', 'Main Waiting Hall', 'Ground Floor, Reception', everybody],
    ['b84e06d5', 'Cardiology', 'First Floor, Room 102', [rohan.id]],
  ];
  for (const [id, display_name, display_location, doctor_ids] of displays) {
    const clinic_id = sanjeevani.id;
    records.displays.add({ id, clinic_id, display_name, display_location, doctor_ids });
  }
}
