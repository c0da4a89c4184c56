/*
 * Times two things on the same reply: parsing its JSON, and then building card fields for its
 * 1,000 appointments and comparing them with the previous run's cards. The second time is divided
 * by the first, which makes the result depend less on the speed of the machine. The cards kept
 * from run to run are shared state, so the runs must follow one another.
 */
import { appointment } from '../../app/screens/appointments/appointment.fixture';
import { cardFields } from '../../app/screens/appointments/cardModel/cardFields';
import { keepUnchanged } from '../../app/screens/appointments/cardModel/keepUnchanged';
import type {
  AppointmentCardModel,
  CardContext,
  DayAppointment,
} from '../../app/screens/appointments/cardModel/types';
import { median, report } from './measure';

/**
 * What it costs to turn a day of 1,000 appointments into card models and to find those that have
 * changed, as a multiple of reading the same reply's JSON.
 */
const RUNS = 25;

const statuses = ['confirmed', 'checked in', 'in progress', 'completed', 'cancelled', 'no show'];
const day = '2024-05-10';
const stages = {
  checked_in: { checked_in_time: `${day} 09:20:00`, checked_in_by: 'Meena Pillai' },
  consultation_started: {
    consultation_started_time: `${day} 09:40:00`,
    cconsultation_started_by: 'Ananya Iyer',
  },
  consultation_ended: {
    consultation_ended_time: `${day} 09:55:00`,
    consultation_ended_by: 'Ananya Iyer',
  },
  invoice_raised: { invoice_raised_time: `${day} 09:56:00` },
};

/**
 * The remainders mix the records: index 7 has id 707, is `checked in`, has type 6 and no partial
 * payment.
 */
const reply = JSON.stringify({
  statusCode: 200,
  appointments: Array.from({ length: 1000 }, (_, index) =>
    appointment(
      {
        appointment_id: String(700 + index),
        appointment_status: statuses[index % statuses.length],
        appointment_consultation_type: [5, 6, 0][index % 3],
        last_transaction_time: `${day} 09:56:00`,
        partial_payment_filter: index % 4 === 0,
      },
      stages,
    ),
  ),
});

/**
 * Months count from 0, so this is noon on 10 May, the same day as the stages.
 */
const context: CardContext = {
  now: new Date(2024, 4, 10, 12),
  user: { user_id: '31', user_type: 'doctor' },
  clinic: { clinic_id: 'clinic-1', doctor_role_name: 'Administrator' },
  checkedInDoctors: ['31'],
};

/**
 * Empty only before the first warm-up run; from then on there are earlier cards to compare with.
 */
let shown: AppointmentCardModel[] = [];

function run(): number {
  const start = performance.now();
  const { appointments }: { appointments: DayAppointment[] } = JSON.parse(reply);
  const read = performance.now();
  const cards = appointments.map((record) => Object.assign(record, cardFields(record, context)));
  shown = keepUnchanged(shown, cards);
  return (performance.now() - read) / (read - start);
}

for (let warmUp = 0; warmUp < 5; warmUp++) run();
report(
  '1,000 appointments into card models, against reading their JSON',
  median(Array.from({ length: RUNS }, run)),
  5,
);
