import type { AppNavigation } from '@/core/navigation/navigate';
import { UserData } from '@/core/session/userData';
import { AppStore } from '@/core/store/store';
import { readErx } from '@/screens/prescription-older/opening';
import { saveRequest } from '@/screens/prescription-older/request';
import { beginOlder, isSaved, saveNow, takeUnsaved } from '@/screens/prescription-older/saving';
import { SET_DATA_FOR_PRESCRIPTION } from '@/screens/prescription-older/slice';
import type { OlderPrescriptionState } from '@/screens/prescription-older/state';
import { LeavePrescription } from '@/screens/prescription-older/worker';
import type { Appointment } from '../../../../backend/records';
import { dispatch, testPractice, until } from '../../../../tests/testPractice';
import { Call } from './Call';
import { writeEprescription } from './prescribing';

const SAVE = 'POST doctor/add-edit-e-prescription';

const { practice, signedInAs, calls } = testPractice();
const state = () => AppStore.getState().PresciptionIntitals;
const drugsOf = ({ prescription }: Appointment) =>
  prescription!.drugs.map(({ drug, duration }) => `${drug} ${duration}`);

let visit: Appointment;

beforeEach(async () => {
  await signedInAs('doctor');
  visit = practice.records.appointments.find(
    ({ doctor_id, consultation_type, prescription }) =>
      doctor_id === '2001' && consultation_type === 0 && !!prescription?.drugs.length,
  )!;
  const [drug] = visit.prescription!.drugs;
  visit.prescription!.drugs = ['A', 'B'].map((name) => ({
    ...drug,
    id: name,
    drug: name,
    duration: '5 days',
  }));
});

/** The editor's first step does the same. */
function open(opened: OlderPrescriptionState) {
  takeUnsaved(visit.id);
  dispatch(SET_DATA_FOR_PRESCRIPTION, opened);
  beginOlder(opened);
}

const change = (changes: Partial<OlderPrescriptionState>) =>
  dispatch(SET_DATA_FOR_PRESCRIPTION, { ...state(), ...changes });

const withDrug = (drug: string) => [
  ...state().medication.filter((row) => row.drug),
  { ...state().medication[0], drug },
];

async function leave() {
  const left = state();
  dispatch(LeavePrescription, left);
  await until(() => isSaved(left));
}

test('a prescription that is only looked at keeps its text and its PDF', async () => {
  const { key } = visit.prescription!;
  open((await readErx({ appointment_id: visit.id }, {}, false))!.reducerObj);
  await leave();
  expect([visit.prescription!.key, calls(SAVE)]).toEqual([key, []]);
});

test('what another device has stored since the editor opened stays', async () => {
  open((await readErx({ appointment_id: visit.id }, {}, false))!.reducerObj);
  const [a] = visit.prescription!.drugs;
  visit.prescription!.drugs = [a, { ...a, id: 'C', drug: 'C' }];
  visit.prescription!.sections.doctor_notes = 'Allergic';
  const [first, ...others] = withDrug('D');
  change({ medication: [{ ...first, duration: '9' }, ...others], suggestion: 'CBC' });
  await leave();
  expect(drugsOf(visit)).toEqual(['A 9 days', 'D 5 days', 'C 5 days']);
  expect(visit.prescription!.sections).toMatchObject({
    doctor_notes: 'Allergic',
    suggested_investigations_extended: [{ title: 'CBC' }],
  });
});

test('a save that was given up and arrives late is undone by the next', async () => {
  open((await readErx({ appointment_id: visit.id }, {}, false))!.reducerObj);
  const save = () => saveNow(saveRequest(state(), UserData), state);
  change({ medication: withDrug('Old') });
  practice.faults.add({ operation: SAVE, times: 1, drop: true });
  expect((await save()).ok).toBe(false);
  change({ medication: withDrug('New').filter(({ drug }) => drug !== 'Old') });
  expect((await save()).ok).toBe(true);
  Object.assign(visit.prescription!.drugs[2], { drug: 'Old' });
  expect((await save()).ok).toBe(true);
  expect(drugsOf(visit)).toEqual(['A 5 days', 'B 5 days', 'New 5 days']);
});

test('what was saved in the middle of a word is not left beside the whole', async () => {
  open((await readErx({ appointment_id: visit.id }, {}, false))!.reducerObj);
  const info = state().patient_info;
  const complain = (value: string) =>
    change({ patient_info: { ...info, cheifComplaints: [{ value }] } });
  change({ medication: withDrug('Crocin ') });
  complain('Fever ');
  const save = () => saveNow(saveRequest(state(), UserData), state);
  await save();
  const days = (row: { drug: string }) => (row.drug === 'Crocin ' ? { duration: '9' } : {});
  change({ medication: state().medication.map((row) => ({ ...row, ...days(row) })) });
  complain('Fever since Monday');
  await save();
  expect(drugsOf(visit)).toEqual(['A 5 days', 'B 5 days', 'Crocin 9 days']);
  expect(visit.prescription!.sections.chief_complaints).toMatchObject([
    { title: 'Fever since Monday' },
  ]);
});

test.each([
  ['not carried out', false],
  ['carried out', true],
])('a save without an answer, %s, costs no drug of another device', async (_, isCarriedOut) => {
  open((await readErx({ appointment_id: visit.id }, {}, false))!.reducerObj);
  const [a] = visit.prescription!.drugs;
  const store = (drug: string) => visit.prescription!.drugs.push({ ...a, id: drug, drug });
  const save = () => saveNow(saveRequest(state(), UserData), state);
  change({ medication: withDrug('D') });
  practice.faults.add({ operation: SAVE, times: 1, drop: true });
  expect((await save()).ok).toBe(false);
  if (isCarriedOut) store('D');
  store('C');
  expect((await save()).ok).toBe(true);
  expect(drugsOf(visit)).toEqual(['A 5 days', 'B 5 days', 'D 5 days', 'C 5 days']);
});

test('a whole save that arrives late takes away neither a newer drug nor a stop', async () => {
  const { prescription } = visit;
  const [a, b] = prescription!.drugs;
  const c = { ...a, id: 'C', drug: 'C' };
  open((await readErx({ appointment_id: visit.id }, {}, false))!.reducerObj);
  const save = () => saveNow(saveRequest(state(), UserData), state);
  prescription!.drugs.push(c);
  practice.faults.add({ operation: SAVE, times: 1, drop: true });
  expect((await save()).ok).toBe(false);
  change({ medication: withDrug('D') });
  expect((await save()).ok).toBe(true);
  prescription!.drugs = [a, b, c];
  expect((await save()).ok).toBe(true);
  expect(drugsOf(visit)).toEqual(['A 5 days', 'B 5 days', 'D 5 days', 'C 5 days']);
  prescription!.drugs = prescription!.drugs.filter(({ drug }) => drug !== 'B');
  expect((await save()).ok).toBe(true);
  expect(drugsOf(visit)).toEqual(['A 5 days', 'D 5 days', 'C 5 days']);
});

test.each([
  ['taken back stays away', true, ['A 5 days', 'B 5 days']],
  ['kept, though it has a unit and no count, is there once', false, ['A 5 days', 'B 5 days', 'W ']],
])('after a save without an answer, what is %s', async (_, isTakenBack, drugs) => {
  open((await readErx({ appointment_id: visit.id }, {}, false))!.reducerObj);
  const before = state();
  const { doctor_notes } = visit.prescription!.sections;
  const [row] = withDrug('W').slice(-1);
  const medication = [...withDrug('W').slice(0, 2), { ...row, duration: '', freqUnit: 1 }];
  change({ medication, doctor_notes: 'Check INR' });
  practice.faults.add({ operation: SAVE, times: 1, lost: true });
  expect((await saveNow(saveRequest(state(), UserData), state)).ok).toBe(false);
  expect(drugsOf(visit)).toHaveLength(3);
  change(isTakenBack ? before : { doctor_notes });
  await leave();
  expect(drugsOf(visit)).toEqual(drugs);
  expect(visit.prescription!.sections).toMatchObject({ doctor_notes });
});

test.each(['left on a lost line', 'written on another device'])(
  'a call opens its prescription with a drug that was %s',
  async (how) => {
    const push = jest.fn();
    const navigation = { push, isFocused: () => true } as unknown as AppNavigation;
    const call = new Call({ appointment: { id: visit.id }, isDoctor: true }, navigation);
    if (how === 'written on another device') {
      visit.prescription!.drugs.push({ ...visit.prescription!.drugs[0], id: 'C', drug: 'C' });
    } else {
      open((await readErx({ appointment_id: visit.id }, {}, false))!.reducerObj);
      change({ medication: withDrug('C') });
      practice.faults.add({ operation: SAVE, times: 1, drop: true });
      dispatch(LeavePrescription, state());
      await until(() => calls(SAVE).length);
    }
    await writeEprescription(call);
    expect(push).toHaveBeenCalledTimes(1);
    expect(state().medication.map(({ drug }) => drug)).toEqual(['A', 'B', 'C']);
    expect(drugsOf(visit)).toHaveLength(3);
    expect(saveRequest(state(), UserData).medication).toHaveLength(3);
  },
);
