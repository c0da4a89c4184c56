import { addDays, dayOf, msOf } from './dates';
import { testBackend } from './testClient';

const { call, tokenOf, practice } = testBackend();

const own = { doctor_id: '2001', doctor_ids: ['2001'] };
const inClinic = { ...own, clinic_id: '610001' };

/** What the menus of each open first. */
const lists = {
  doctor: [
    'POST doctor/view-patient-appointments-rev2',
    'POST doctor/my-transactions-rev3',
    'POST clinic/v1/get-pending-appointments-rev2',
    'POST doctor/get-upcoming-webinars',
    'POST doctor/get-past-webinars',
    'POST doctor/get-sent-msgs',
    'POST doctor/list-groups',
    'POST doctor/get-staff-list',
    'GET doctor/get-content-feeds',
  ],
  desk: [
    'POST clinic/my-patients',
    'POST clinic/my-transactions',
    'POST clinic/v1/get-pending-appointments-rev2',
    'POST clinic/get-settings-display-info',
  ],
  patient: [
    'POST patient/get-upcoming-appointments-rev1',
    'POST patient/get-past-appointments-rev1',
    'POST patient/get-doctor-clinic-list',
    'GET patient/get-content-feeds',
  ],
};

const hasRows = (reply: { data?: object }) =>
  Object.values({ ...reply.data, ...reply }).some((value) => Array.isArray(value) && value.length);

/** Whatever a newcomer would look for now, and not find. */
async function missing(): Promise<string[]> {
  const today = dayOf(practice.clock.now());
  const signedIn = async (phone: string, role: 'doctor' | 'staff' | 'patient', place: object) => {
    const token = await tokenOf(phone, role);
    return (operation: string, body = {}) => call(operation, { ...place, ...body }, token);
  };
  const as = {
    doctor: await signedIn('9876500001', 'doctor', own),
    desk: await signedIn('9876500012', 'staff', inClinic),
    patient: await signedIn('9845023817', 'patient', {}),
  };
  const found: Record<string, unknown> = {};

  for (const who of ['doctor', 'desk', 'patient'] as const) {
    for (const list of lists[who]) found[`${who}: ${list}`] = hasRows(await as[who](list));
  }

  const { data: video } = await as.patient('POST patient/get-active-card-details');
  for (const who of ['patient', 'doctor'] as const) {
    const { token } = await as[who]('POST user/start-meeting', { appointment_id: video?.id });
    found[`${who}: a call to join today`] = token && video.appointment_date === today;
  }

  for (const who of ['doctor', 'desk'] as const) {
    const day = await as[who]('POST api/v1/doctor/appointments', { appointment_date: today });
    found[`${who}: a visit to prescribe for and to bill`] = day.appointments.some(
      (card: { appointment_id: string }) => {
        const visit = practice.records.appointments.get(card.appointment_id)!;
        const { status, consultation_type, prescription, payment } = visit;
        const isAwaited = status === 'confirmed' || status === 'checked in';
        return isAwaited && consultation_type === 5 && !prescription && !payment.transactions[0];
      },
    );
  }

  const slots = await as.patient('POST public/get-booking-slots-by-doctor-id-rev1', {
    ...own,
    consultation_type: 0,
    date: addDays(today, 1),
  });
  found['patient: a slot tomorrow'] = slots.data.time_slots.some(
    (slot: { patient_status: number }) => slot.patient_status === 0,
  );
  const { time_slots } = await as.desk('POST clinic/get-appointments-slots-by-doctor-id', {
    consultation_type: 5,
    date: today,
    walkin_slot_required: true,
  });
  found['desk: a walk-in'] = time_slots[0]?.is_walkin;

  return Object.keys(found).filter((wanted) => !found[wanted]);
}

test.each([
  ['just after midnight', '2026-03-18 00:01:00'],
  ['in the small hours', '2026-03-18 03:00:00'],
  ['early in the morning', '2026-03-16 06:40:00'],
  ['before the noon break', '2026-03-19 12:50:00'],
  ['late in the evening', '2026-03-20 22:15:00'],
  ['on a Sunday', '2026-03-22 15:00:00'],
  ['as a Saturday turns to Sunday', '2026-03-21 23:45:00'],
  ['as a month ends', '2026-02-28 23:57:00'],
  ['as a year ends', '2026-12-31 23:35:00'],
])('a practice started %s has everything to try, half an hour later too', async (_, moment) => {
  for (const minutes of [0, 30]) {
    practice.clock.runFrom(msOf(moment));
    practice.reset({ busyDay: 5, largeClinic: 5 });
    practice.clock.runFrom(msOf(moment) + minutes * 60_000);
    expect({ minutes, missing: await missing() }).toEqual({ minutes, missing: [] });
  }
});
