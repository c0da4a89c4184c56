import { settingsOf } from '../app/screens/prescription/menu/settingsWire';
import { defaultMenuOptions } from '../app/screens/prescription/menuOptions';
import { balanceOf } from './billing/money';
import { momentOf, msOf } from './dates';
import { ageText } from './people/ages';
import type { Appointment, Records } from './records';
import { seed } from './seed';
import { appointmentRecord } from './views';

const TODAY = '2026-03-12';
const small = { busyDay: 60, largeClinic: 12 };
const ownDay = (records: Records): Appointment[] =>
  records.appointments.where(
    ({ doctor_id, clinic_id, appointment_date }) =>
      doctor_id === '2001' && clinic_id === '' && appointment_date === TODAY,
  );

describe.each(['00:03:00', '10:40:00', '23:55:00'])('a practice seeded at %s', (time) => {
  const now = `${TODAY} ${time}`;
  const records = seed(msOf(now), small);

  it('has a day in which every status, kind and way of paying occurs', () => {
    const day = ownDay(records);
    const found = <Value>(of: (each: Appointment) => Value) => [...new Set(day.map(of))].sort();
    expect(found(({ status }) => status)).toEqual([
      'cancelled',
      'checked in',
      'completed',
      'confirmed',
      'in progress',
      'no show',
    ]);
    expect(found(({ consultation_type }) => consultation_type)).toEqual([0, 1, 2, 4, 5, 6]);
    expect(found(({ payment }) => `${payment.method} ${payment.is_partial}`)).toEqual([
      'cash false',
      'cash true',
      'online false',
    ]);
    expect(day.some(({ is_walkin }) => is_walkin)).toBe(true);
    expect(day.some(({ extended_end_time }) => extended_end_time)).toBe(true);
    expect(day.some(({ receiver }) => receiver)).toBe(true);
  });

  it('tells no story that contradicts itself or the clock', () => {
    const faults = records.appointments.all().flatMap((each) => {
      const { status, journey, start_time, end_time, payment, consultation_type } = each;
      const happened = journey.map(({ action }) => action);
      const patient = records.patientAccounts.get(each.patient_account_id)!;
      const isAdult = Number.parseInt(ageText(patient, each.appointment_date), 10) >= 18;
      const times = journey.map(({ at }) => at);
      const needs = {
        confirmed: [],
        'checked in': ['checked in'],
        'in progress': ['consultation started'],
        completed: ['consultation started', 'consultation ended'],
        cancelled: ['cancelled'],
        'no show': ['no show'],
      }[status];
      const checks = {
        'its stages': needs.every((action) => happened.includes(action as never)),
        'the order of events': times.join() === [...times].sort().join(),
        'events to come': times.every((at) => at <= now),
        'its length': start_time < end_time,
        'its money': payment.method === 'cash' || balanceOf(records, each).open === 0,
        'its procedure': (consultation_type === 4) === !!each.procedure_id,
        'its patient’s birth': patient.patient_dob <= each.appointment_date,
        'its patient’s weight': !each.vitals || Number(each.vitals.weight) > 20 === isAdult,
        'its reply': appointmentRecord(records, each).patient_name !== '',
      };
      return Object.entries(checks).flatMap(([name, isRight]) =>
        isRight ? [] : `${each.id} ${name}`,
      );
    });
    const inside = records.appointments.where(({ status }) => status === 'in progress');
    expect(new Set(inside.map(({ doctor_id }) => doctor_id)).size).toBe(inside.length);
    expect(faults).toEqual([]);
  });

  it('has the cards of the first steps on top', () => {
    const firstOf = (status: string, isOnline: boolean) =>
      ownDay(records)
        .filter((each) => each.status === status && each.consultation_type < 3 === isOnline)
        .sort((one, other) => one.start_time.localeCompare(other.start_time))
        .map((each) => appointmentRecord(records, each).patient_name)[0];
    expect(firstOf('checked in', false)).toBe('Sunita Kulkarni');
    expect(firstOf('confirmed', true)).toBe('Prakash Kulkarni');
  });
});

it('is the same practice whenever it is made at the same time, and as large as asked for', () => {
  const ms = msOf(`${TODAY} 11:00:00`);
  const [one, other] = [seed(ms, small), seed(ms, small)].map((records) =>
    records.appointments.all(),
  );
  expect(one).toEqual(other);

  const busy = seed(ms, { busyDay: 1000, largeClinic: 300 });
  const today = busy.appointments.where(
    ({ doctor_id, clinic_id, appointment_date }) =>
      doctor_id === '2002' && clinic_id === '' && appointment_date === TODAY,
  );
  expect(today).toHaveLength(1000);
  expect(busy.clinics.get('610003')?.members).toHaveLength(300);
});

it('shows India times on cards and UTC times for calls', () => {
  const records = seed(msOf(`${TODAY} 11:00:00`), small);
  const [first] = ownDay(records);
  Object.assign(first, { start_time: '01:15:00', end_time: '01:30:00' });
  expect(appointmentRecord(records, first)).toMatchObject({
    appointment_date: TODAY,
    appointment_date_and_time: `${TODAY} 01:15:00`,
    appointment_start_time: '01:15:00+05:30',
    appointment_start_date_time: '2026-03-11 19:45:00+00:00',
    appointment_end_date_time: '2026-03-11 20:00:00+00:00',
  });
  expect(momentOf(Date.UTC(2026, 2, 11, 19, 45))).toBe(`${TODAY} 01:15:00`);
});

it('prints diagnosis and vitals for the doctor of the first steps', () => {
  const records = seed(msOf(`${TODAY} 11:00:00`), small);
  const settings = records.userSettings.get('ePrescriptions 2001 2001')?.values;
  const { filter_options } = settingsOf({ statusCode: 200, data: [{ id: '', ...settings }] })!;
  const printed = Object.keys(filter_options).filter((key) => filter_options[key].includeInErx);
  expect(printed).toEqual(['Diagnosis', 'Vitals']);
  expect(filter_options.GrowthChart).toEqual(defaultMenuOptions.GrowthChart);
});
