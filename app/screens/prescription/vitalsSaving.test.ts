import { getCancelToken } from '@/core/requests/cancelToken';
import { UserData } from '@/core/session/userData';
import { SESSION_ENDED } from '@/core/store/sessionEnd';
import type { Appointment } from '../../../backend/records';
import { dispatch, pause, testPractice } from '../../../tests/testPractice';
import { currentPrescription } from './currentPrescription';
import { changeVital, changeVitals, loadVitals, refreshVitals } from './shownVitals';
import { RESET_PRESCRIPTION_REDUCER, SET_PRESCRIPTION_APPOINTMENT_ID } from './slice';
import {
  areVitalsOwed,
  carryVitals,
  oweVitals,
  readVitals,
  saveVitals,
  storedVitals,
} from './vitalsSaving';
import type { VitalsChange } from './vitalsWire';

const READ = 'POST api/v1/doctor/get-vitals';
const SAVE = 'POST api/v1/doctor/add-edit-vitals';

const { practice, signedInAs, calls, hold } = testPractice();
let visit: Appointment;

const save = (more = {}) => saveVitals(visit.id, { ...UserData, user_type: 'doctor', ...more });
/** What a save of the prescription takes along. */
const carried = () => carryVitals(visit.id, getCancelToken()[1], async (vitals) => vitals);
/** The desk writes at once, past the application. */
const atDesk = (vitals: object) => Object.assign(visit.vitals!, vitals);

beforeEach(async () => {
  await signedInAs('doctor');
  visit = practice.records.appointments.find(
    ({ doctor_id, vitals }) => doctor_id === '2001' && !!vitals,
  )!;
  const taken = { weight: 60, height: 160, bp_systolic: 170, spo2: 79, temperature: 99 };
  visit.vitals = { ...visit.vitals!, ...taken, bmi: 23.44 };
});

const kilograms = (weight: string): VitalsChange => ({ weight, weight_unit: 'Kg' });
const centimetres = (height: string): VitalsChange => ({ height, height_unit: 'cm' });

test.each<[string, VitalsChange, object, object]>([
  ['a pressure', { bp_systolic: '120' }, { weight: 12 }, { bp_systolic: '120', weight: '12' }],
  ['an emptied value', { spo2: '' }, { bp_systolic: 90 }, { spo2: '', bp_systolic: '90' }],
  ['a weight', kilograms('80'), centimetres('200'), { weight: '80', height: '200', bmi: '20' }],
  ['an emptied zero', { lmp: '' }, { lmp: 0 }, { lmp: '' }],
  ['an emptied weight', kilograms(''), {}, { weight: '', height: '160', bmi: '' }],
  ['another unit', { weight: '60', weight_unit: 'Lbs' }, {}, { weight_unit: 'Lbs', bmi: '10.63' }],
  [
    'a head',
    { muac: '12', muac_unit: 'cm' },
    { triceps: 9 },
    { muac: '12', triceps: 9, weight: '60' },
  ],
])('%s is laid over what the desk has measured by then', async (_, change, desk, stored) => {
  oweVitals(visit.id, change);
  atDesk(desk);
  await save();
  expect(visit.vitals).toMatchObject({ temperature: '99', ...stored });
  expect(areVitalsOwed(visit.id)).toBe(false);
});

test('nothing is asked or sent without a change, or posted when it is stored already', async () => {
  await save();
  oweVitals(visit.id, {});
  await save({ change: {} });
  expect(calls()).toEqual([]);
  oweVitals(visit.id, kilograms('60'));
  await save();
  expect(calls(SAVE)).toEqual([]);
});

test('a change stays owed until it is saved, and no reading replaces it', async () => {
  oweVitals(visit.id, kilograms('50'));
  for (const operation of [READ, SAVE]) {
    practice.faults.add({ operation, times: 1, reply: { statusCode: 500, message: 'Away' } });
    expect(await save()).toMatchObject({ statusCode: 500, message: 'Away' });
  }
  expect(await storedVitals({ appointment_id: visit.id })).toMatchObject({
    weight: '50',
    bmi: null,
  });
  expect(await carried()).toMatchObject({ bmi: '19.53' });
  expect(visit.vitals!.weight).toBe(60);

  // It is corrected while it is being sent, and read while its answer is on the way.
  const held = hold(SAVE);
  const first = save();
  await held.reached();
  oweVitals(visit.id, kilograms('51'));
  const second = save();
  const reading = readVitals({ appointment_id: visit.id });
  held.release();
  expect((await reading).data[0]).toMatchObject({ weight: '51' });
  await Promise.all([first, second]);
  expect(visit.vitals).toMatchObject({ weight: '51', bmi: '19.92' });
});

test('grams, typed by habit for kilograms, leave no weight behind, and all else is saved', async () => {
  oweVitals(visit.id, kilograms('540'));
  // A tick of the autosave comes in the middle.
  await save();
  oweVitals(visit.id, kilograms('5400'));
  oweVitals(visit.id, { spo2: '97' });
  await save();
  expect(visit.vitals).toMatchObject({ weight: '', bmi: '', spo2: '97' });
  expect(await carried()).toMatchObject({ weight: '' });
  // One that was stored before stands in nobody's way.
  atDesk({ weight: 5400 });
  oweVitals(visit.id, { spo2: '98' });
  await save();
  expect(visit.vitals).toMatchObject({ weight: '5400', spo2: '98' });
  oweVitals(visit.id, kilograms('5.4'));
  await save();
  expect(visit.vitals).toMatchObject({ weight: '5.4' });
});

test('a save whose answer was lost does not undo what the desk has written since', async () => {
  oweVitals(visit.id, { ...kilograms('50'), spo2: '97' });
  practice.faults.add({ operation: SAVE, times: 1, drop: true });
  await expect(save()).rejects.toBeTruthy();
  atDesk({ weight: 52 });
  expect(await storedVitals({ appointment_id: visit.id })).toMatchObject({
    weight: 52,
    spo2: '97',
  });
  await save();
  expect(visit.vitals).toMatchObject({ weight: '52', spo2: '97' });

  // Another save may have carried it along.
  oweVitals(visit.id, kilograms('50'));
  atDesk(await carried());
  expect(visit.vitals!.weight).toBe('50');
  atDesk({ weight: 53 });
  // Of two readings at once, the second learns that the first has found it overtaken.
  const query = { appointment_id: visit.id };
  const [, taken] = await Promise.all([readVitals(query), carried()]);
  expect(taken.weight).toBe('53');
  await save();
  expect(visit.vitals!.weight).toBe(53);
});

test('a save that carries them along ends before newer ones go out, and touches no growth', async () => {
  const growth = { muac: '12', muac_unit: 'cm' };
  oweVitals(visit.id, { ...kilograms('50'), ...growth });
  let saving = Promise.resolve<unknown>(undefined);
  await carryVitals(visit.id, getCancelToken()[1], async (vitals) => {
    oweVitals(visit.id, kilograms('51'));
    saving = save();
    await pause(50);
    expect(calls(SAVE)).toEqual([]);
    atDesk(vitals);
  });
  expect(visit.vitals).toMatchObject({ weight: '50' });
  await saving;
  expect(visit.vitals).toMatchObject({ weight: '51', ...growth });
});

test("while a child's growth is owed, readings ask for it too: a row without it would drop the change", async () => {
  atDesk({ muac: 11, muac_unit: 'cm' });
  oweVitals(visit.id, { muac: '12', muac_unit: 'cm' });
  practice.faults.add({ operation: SAVE, times: 1, drop: true });
  await expect(save()).rejects.toBeTruthy();
  await storedVitals({ appointment_id: visit.id });
  expect(calls(READ)[1].body).toMatchObject({ pediatric: true });
});

test('what a form saves is not tried again, and what is owed goes along', async () => {
  oweVitals(visit.id, { ...kilograms('50'), spo2: '97' });
  practice.faults.add({ operation: SAVE, times: 1, reply: { statusCode: 500 } });
  const change = { ...kilograms('55'), temperature: '101' };
  await save({ change });
  expect(await storedVitals({ appointment_id: visit.id })).toMatchObject({
    weight: '50',
    temperature: 99,
  });
  await save({ change });
  expect(visit.vitals).toMatchObject({
    weight: '55',
    bmi: '21.48',
    spo2: '97',
    temperature: '101',
  });
});

test('the next user neither sees nor sends it', async () => {
  oweVitals(visit.id, kilograms('50'));
  const held = hold(READ);
  const saving = save();
  await held.reached();
  dispatch(SESSION_ENDED);
  held.release();
  await saving;
  expect(calls(SAVE)).toEqual([]);
});

describe('in the open prescription', () => {
  const open = async () => {
    dispatch(RESET_PRESCRIPTION_REDUCER);
    dispatch(SET_PRESCRIPTION_APPOINTMENT_ID, visit.id);
    await loadVitals(visit.id);
  };
  const type = (value: string) =>
    changeVital(currentPrescription(), 'weight', { value, isTyped: true });
  const typeAndSave = async () => {
    type('55');
    await save();
  };
  const shown = () => String(currentPrescription().vitals.weight.value);
  beforeEach(open);

  test.each<[string, string, () => Promise<void>]>([
    ['without a change', '50', async () => {}],
    ['after a save', '55', typeAndSave],
    ['after another opening', '60', open],
  ])('a reading that arrives %s leaves %s kilograms', async (_, weight, meanwhile) => {
    const reply = { statusCode: 200, data: [kilograms('50')] };
    practice.faults.add({ operation: READ, times: 1, wait: meanwhile, reply });
    await refreshVitals(visit.id);
    expect(shown()).toBe(weight);
    practice.faults.add({ operation: READ, drop: true });
    await refreshVitals(visit.id);
    expect(shown()).toBe(weight);
  });

  test.each([
    ['here', () => type('5400')],
    ['on another screen', () => changeVitals(visit.id, { weight: '5400', weight_unit: 'Kg' })],
  ])(
    'grams typed %s, stored as none, stand until somebody has corrected them',
    async (_, typeGrams) => {
      typeGrams();
      await save();
      await refreshVitals(visit.id);
      expect(shown()).toBe('5400');
      atDesk({ weight: '5.4' });
      await refreshVitals(visit.id);
      expect(shown()).toBe('5.4');
    },
  );
});
