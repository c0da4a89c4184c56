/*
 * Writes a history of schedule changes for the main doctors, together with one vacation for each
 * of the two doctors in the plans. The durations and fees in the log are read from the services
 * already on record, so doctors and services must be seeded first. Each plan pairs a doctor with a
 * place and runs its own counter, from which an entry's day, time and doer all follow. That makes
 * the log varied but the same on every run, apart from the ids and the day it starts from.
 */
import { serviceName, shownDay } from '../booking/scheduleChanges';
import { addDays } from '../dates';
import type { ScheduleLog, ScheduleTrail } from '../records';
import type { World } from './world';

/**
 * Just the two fields that say who made a change, so that a doer can be spread straight into a log
 * entry.
 */
type Doer = Pick<ScheduleLog, 'role' | 'role_name'>;

const desk: Doer = { role: 'Staff', role_name: 'Asha Pawar' };

/** How the hours and fees of the main doctors came to be, and a vacation far ahead. */
export function addScheduleLogs({ records, today }: World): void {
  // Days in the wording of an entry go through shownDay, while created_at and the vacation keep
  // the plain form that addDays returns.
  const day = (days: number) => shownDay(addDays(today, days));
  const plans = [
    { doctor_id: '2001', clinic_id: '' },
    { doctor_id: '2001', clinic_id: '610001' },
    { doctor_id: '2002', clinic_id: '' },
    { doctor_id: '2002', clinic_id: '610001' },
  ];
  // Stands outside the plans and is dated 40 days back, before the earliest entry of any plan,
  // which falls 29 days back.
  records.scheduleLogs.add({
    id: 'first-hours-2004',
    doctor_id: '2004',
    clinic_id: '',
    role: 'Doctor',
    role_name: 'Dr. Sandeep Banerjee',
    created_at: `${addDays(today, -40)} 18:20:00`,
    trail: 'schedule',
    consultation: 'Tele-Consult Regular',
    action_code: 'new_slot',
    action: 'Time slot added: 09:00 AM - 01:00 PM, every day',
  });
  for (const plan of plans) {
    // The lookup has to succeed: without the doctor's record, destructuring throws and the seeding
    // stops here.
    const { first_name, last_name } = records.doctors.get(plan.doctor_id)!;
    const doctor: Doer = { role: 'Doctor', role_name: `Dr. ${first_name} ${last_name}` };
    let count = 0;
    // Each call moves on by one day, starting 29 days ago, and each third entry is signed by the
    // desk. The third one is dated 27 days back at 13:31, from 10 + 3 and 10 + 21. Hours stay
    // within 10 to 18 and minutes within 10 to 59, so neither needs padding. Entries lie in the
    // past as long as a plan has fewer than 30.
    const add = (trail: ScheduleTrail, action: string, consultation = '', action_code = '') => {
      count += 1;
      records.scheduleLogs.add({
        id: records.newId(),
        ...plan,
        ...(count % 3 === 0 ? desk : doctor),
        created_at: `${addDays(today, count - 30)} ${10 + (count % 9)}:${10 + ((count * 7) % 50)}:00`,
        trail,
        consultation,
        action_code,
        action,
      });
    };
    // Matches on both doctor and place, as the same doctor may have other fees elsewhere. If
    // nothing matches, the plan simply gets no duration, fee or slot entries.
    const services = records.services.where(
      (each) => each.doctor_id === plan.doctor_id && each.clinic_id === plan.clinic_id,
    );
    for (const service of services) {
      const name = serviceName(service);
      const { minutes, fees } = service;
      add(
        'schedule',
        `Consultation duration set to ${minutes} Mins`,
        name,
        'consultation_duration',
      );
      add('schedule', `Consultation fees set to ₹ ${fees}`, name, 'consultation_fees');
      add('schedule', 'Time slot added: 09:00 AM - 01:00 PM, every day', name, 'new_slot');
    }
    add('blocked_slots', `Blocked on ${day(-6)}: 12:30 PM, 12:45 PM`, 'In-Clinic Regular');
    // The argument is worked out before add raises the counter, hence 29 here against 30 inside
    // add. With two services, seven entries exist by now: the text names the day 22 days back, and
    // the entry, being the eighth, is dated 8 - 30 = -22, the same day.
    add('delay', `Delay marked for ${day(count - 29)}: 09:30 AM - 01:30 PM`, 'In-Clinic Regular');
    add('bulk', `4 appointment(s) rescheduled from ${day(-5)} to ${day(-4)}`);
    // A plan that names a clinic ends here, so a doctor gets one vacation and not one for each
    // place.
    if (plan.clinic_id) continue;
    // Both ends count, which makes five days. They lie far enough ahead that addToday, which
    // passes over doctors on vacation, still books these two.
    const days = { start_date: addDays(today, 100), end_date: addDays(today, 104) };
    records.vacations.add({ id: records.newId(), ...plan, ...days });
    add('vacation', `Vacation planned: ${day(100)} - ${day(104)}`);
  }
}
