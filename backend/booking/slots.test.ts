/** @jest-environment node */
import { msOf } from '../dates';
import type { Records, Service } from '../records';
import { seed } from '../seed';
import {
  addCustomSlot,
  holdSlot,
  nextFreeSlot,
  nextOpenSlot,
  openSlot,
  readSlotId,
  releaseSlots,
  serviceNamed,
  slotsOn,
  walkInSlot,
} from './slots';

const now = '2026-03-18 11:01:00';
const DAY = '2026-05-04';
let records: Records;
let service: Service;

const ofAnanya = (consultation_type: number, clinic_id = '') =>
  serviceNamed(records, { doctor_id: '2001', clinic_id, consultation_type })!;
const slots = (of = service) => slotsOn(records, of, DAY, { now });

beforeEach(() => {
  records = seed(msOf(now), { busyDay: 5, largeClinic: 5 });
  service = ofAnanya(5);
});

test('an id tells service, day and time, and lasts only while the schedule has the slot', () => {
  const { id } = slots()[1];
  expect(readSlotId(records, String(id))).toEqual({ service, date: DAY, start_time: '09:15:00' });
  expect(openSlot(records, id, { now }).end_time).toBe('09:30:00');
  expect(() => openSlot(records, id, { now: `${DAY} 09:30:00` })).toThrow('has passed');
  service.minutes = 45;
  expect(slots().map(({ start_time }) => start_time.slice(0, 5))).toContain('12:00');
  expect(slots()).toHaveLength(10);
  expect(() => openSlot(records, id, { now })).toThrow('no longer available');
});

test('an appointment takes the time in every place, but not from itself or once cancelled', () => {
  const moving = records.appointments.find(({ doctor_id }) => doctor_id === '2001')!;
  const time = { appointment_date: DAY, start_time: '09:10:00', end_time: '09:25:00' };
  Object.assign(moving, time, { status: 'confirmed' });
  const states = slots(ofAnanya(0, '610001')).map(({ state }) => state);
  expect(states.slice(0, 3)).toEqual(['taken', 'taken', 'open']);
  expect(openSlot(records, slots()[0].id, { now, moving }).state).toBe('open');
  const period = { date: DAY, start_time: '08:50:00', end_time: '09:11:00' };
  expect(() => addCustomSlot(records, service, period, { now })).toThrow('already booked');
  moving.status = 'cancelled';
  const { id } = addCustomSlot(records, service, period, { now });
  expect(openSlot(records, id, { now })).toMatchObject({ ...period, kind: 'custom' });
});

test('the next free slot of an appointment follows its own, whatever is free before', () => {
  const moving = records.appointments.find(
    ({ doctor_id, consultation_type }) => doctor_id === '2001' && consultation_type === 5,
  )!;
  Object.assign(moving, { clinic_id: '', appointment_date: DAY, start_time: '10:00:00' });
  expect(nextFreeSlot(records, moving, now)).toMatchObject({ date: DAY, start_time: '10:15:00' });
});

test('a hold keeps others away until it expires or is released', () => {
  const [slot] = slots();
  holdSlot(records, slot, { holder: 'order', now });
  expect(() => openSlot(records, slot.id, { now })).toThrow('already booked');
  expect(openSlot(records, slot.id, { now, holder: 'order' }).state).toBe('open');
  expect(openSlot(records, slot.id, { now: '2026-03-18 11:11:00' }).state).toBe('open');
  releaseSlots(records, 'order');
  expect(slots()[0].state).toBe('open');
});

test('a delay moves the slots, and a vacation is skipped', () => {
  const { id: schedule_id } = records.schedules.find((each) => each.service_id === service.id)!;
  const hours = { start_time: '16:10:00', end_time: '17:10:00' };
  records.delays.add({ id: 'late', schedule_id, date: DAY, ...hours, confirmed: true });
  const starts = slots().map(({ start_time }) => start_time.slice(0, 5));
  expect(starts.slice(0, 5)).toEqual(['16:10', '16:25', '16:40', '16:55', '17:15']);

  const days = { start_date: DAY, end_date: '2026-05-06' };
  records.vacations.add({ id: 'away', doctor_id: '2001', clinic_id: '', ...days });
  expect(nextOpenSlot(records, service, DAY, { now })?.date).toBe('2026-05-07');
});

test('somebody can walk in while the doctor is at work, however full the day', () => {
  expect(walkInSlot(records, service, { now })).toMatchObject({
    start_time: '11:01:00',
    state: 'open',
  });
  expect(walkInSlot(records, service, { now: '2026-03-18 14:00:00' })).toBeUndefined();
  // Nobody walks into a call.
  expect(walkInSlot(records, ofAnanya(0), { now })).toBeUndefined();
});
