import { act, renderHook } from '@testing-library/react-native';
import { UserData } from '@/core/session/userData';
import { AppStore } from '@/core/store/store';
import { isAnythingOwed } from '@/screens/prescription/owedSave';
import { changeVital } from '@/screens/prescription/shownVitals';
import { readErx } from '@/screens/prescription-older/opening';
import type { Appointment } from '../../../../backend/records';
import { dispatch, pause, testPractice, until } from '../../../../tests/testPractice';
import { saveRequest } from '../request';
import { isLeftUnsaved, saveNow, saveOpen } from '../saving';
import {
  SET_DRUG,
  SET_EXAMINATION,
  SET_NEXT_FOLLOW_UP,
  SET_NOTES,
  SET_PATIENT_DETAILS,
  SET_SUGGESTION,
} from '../slice';
import { blankDrug, initialOlderPrescription, type LegacyDrugRow } from '../state';
import { unnamedIn, withUnnamed } from '../unnamed';
import { olderState } from './editor';
import { usePrefill } from './prefill/usePrefill';
import { withRow } from './rules';
import { useAutosave } from './useAutosave';

const { practice, signedInAs, calls } = testPractice();
const SAVE = 'POST doctor/add-edit-e-prescription';

beforeEach(() => signedInAs('doctor'));

const visitWith = (isPrescribed: boolean): Appointment =>
  practice.records.appointments.find(
    ({ doctor_id, consultation_type, prescription }) =>
      doctor_id === '2001' &&
      consultation_type === 0 &&
      isPrescribed === !!prescription?.sections.chief_complaints.length,
  )!;

const read = async ({ id }: Appointment) =>
  (await readErx({ appointment_id: id }, {}, false))!.reducerObj;

/** Opens the editor as a list does, and gives what closes it. */
async function open(visit: Appointment) {
  const params = { appointmentId: visit.id, isFromHistory: true, reducerObj: await read(visit) };
  return renderHook(() => useAutosave(params)).unmount;
}
const isSettled = (visit: Appointment) => until(() => !isLeftUnsaved(visit.id));

const typeHistory = (history: string) =>
  dispatch(SET_PATIENT_DETAILS, { ...olderState().patient_info, history });

test('what is written before any complaint is there when the editor opens again, also to be taken back', async () => {
  const visit = visitWith(false);
  for (const history of ['Allergic to penicillin', '']) {
    const close = await open(visit);
    typeHistory(history);
    close();
    await isSettled(visit);
    expect((await read(visit)).patient_info.history).toBe(history);
  }
});

test.each([
  ['relevance_history', typeHistory],
  ['doctor_notes', (notes: string) => dispatch(SET_NOTES, notes)],
] as const)(
  'an allergy that another device has written in %s stays beside what is written here',
  async (name, type) => {
    const visit = visitWith(true);
    const { sections } = visit.prescription!;
    sections[name] = 'Asthma';
    const close = await open(visit);
    sections[name] = 'Asthma\nAllergic to penicillin';
    type('Asthma\n\nDiabetes');
    close();
    await isSettled(visit);
    expect(sections[name]).toBe('Asthma\n\nDiabetes\nAllergic to penicillin');
  },
);

test('a follow-up in days and advice in paragraphs stay as typed, until another device moves the day', async () => {
  const visit = visitWith(true);
  const close = await open(visit);
  const save = () => saveOpen(saveRequest(olderState(), UserData), olderState);
  const followUp = { follow_up_date: new Date('2026-03-25T05:30:00Z'), no_of_days: '7' };
  const suggestion = 'Rest.\n\nDrink water.';
  dispatch(SET_NEXT_FOLLOW_UP, followUp);
  dispatch(SET_SUGGESTION, suggestion);
  await save();
  visit.prescription!.sections.relevance_history = 'Asthma';
  await save();
  const patient_info = { history: 'Asthma' };
  expect(olderState()).toMatchObject({ ...followUp, suggestion, patient_info });

  visit.follow_up_date = '2026-03-30';
  await save();
  expect(olderState().no_of_days).toBe('');
  expect(saveRequest(olderState(), UserData).follow_up_date).toBe('2026-03-30');
  close();
});

test('a drug that another device has written comes into the form, and is changed there in its place', async () => {
  const visit = visitWith(true);
  const prescription = visit.prescription!;
  const close = await open(visit);
  const [drug] = prescription.drugs;
  prescription.drugs.push({ ...drug, id: 'tablet', drug: 'Warfarin', duration: '3 days' });
  const durations = () =>
    prescription.drugs.filter((row) => row.drug === 'Warfarin').map(({ duration }) => duration);
  // The first has nothing to save; the second was asked for before the drug had come.
  const request = saveRequest(olderState(), UserData);
  await Promise.all([saveOpen(request, olderState), saveNow(request, olderState)]);
  expect(durations()).toEqual(['3 days']);

  const rows = olderState().medication;
  const at = rows.findIndex((row) => row.drug === 'Warfarin');
  dispatch(SET_DRUG, withRow(rows, at, { ...rows[at], duration: '5' }));
  close();
  await isSettled(visit);
  expect(durations()).toEqual(['5 days']);
});

test('what other devices have corrected does not come back because a save from before got no answer', async () => {
  const visit = visitWith(true);
  const { sections } = visit.prescription!;
  const close = await open(visit);
  practice.faults.add({ operation: SAVE, times: 1, lost: true });
  dispatch(SET_NOTES, 'Rest');
  for (const history of ['', 'Takes Warfarin 3 mg', 'Takes Warfarin 5 mg']) {
    sections.relevance_history = history;
    await saveOpen(saveRequest(olderState(), UserData), olderState);
    expect(olderState().patient_info.history).toBe(history);
  }
  close();
});

test('a dose that is typed before its drug waits in its row for the name, and is then saved', async () => {
  const visit = visitWith(true);
  const change = (fields: Partial<LegacyDrugRow>) => {
    const rows = olderState().medication;
    const at = rows.findIndex(({ drug }) => !drug);
    dispatch(SET_DRUG, withRow(rows, at, { ...rows[at], ...fields }));
    return at;
  };
  let close = await open(visit);
  const at = change({ frequency: '1-0-1', duration: '5' });
  dispatch(SET_EXAMINATION, [{ test: '', instruction: 'Fasting' }]);
  expect(isAnythingOwed()).toBe(true);
  close();
  await isSettled(visit);
  expect(isAnythingOwed()).toBe(false);

  close = await open(visit);
  expect(olderState().medication[at]).toMatchObject({ frequency: '1-0-1', duration: '5' });
  expect(olderState().lab_results).toEqual([{ test: '', instruction: 'Fasting' }]);
  change({ drug: 'Warfarin' });
  close();
  await isSettled(visit);
  expect(visit.prescription!.drugs[at]).toMatchObject({ drug: 'Warfarin', duration: '5 days' });
});

test('a dose without a drug stands there once, also where the last editor had left it', () => {
  const waiting = { ...blankDrug(true), duration: '5' };
  const state = { ...initialOlderPrescription, medication: [blankDrug(true), waiting] };
  expect(withUnnamed(state, unnamedIn(state)).medication).toEqual(state.medication);
});

test('on a lost line it opens on what it still holds', async () => {
  const visit = visitWith(false);
  const close = await open(visit);
  typeHistory('Allergic to penicillin');
  practice.faults.add({ drop: true });
  close();
  expect((await read(visit)).patient_info.history).toBe('Allergic to penicillin');
});

test('measurements alone make no prescription', async () => {
  const visit = visitWith(false);
  const close = await open(visit);
  changeVital(AppStore.getState().PresciptionIntitals, 'weight', { value: '71.5' });
  close();
  await until(() => visit.vitals?.weight === '71.5');
  expect([visit.prescription, calls(SAVE)]).toEqual([null, []]);
});

test('a prefill that was switched off empties nothing that is stored, until something is written', async () => {
  const visit = visitWith(true);
  const { sections } = visit.prescription!;
  const before = structuredClone(sections);
  const switchOff = async () => {
    const { result, unmount } = renderHook(() => usePrefill({ appointmentId: visit.id }));
    const isLoading = () =>
      [result.current.past, result.current.templates].some(({ face }) => face === 'loading');
    while (isLoading()) await act(() => pause(10));
    const entry = { label: 'Cold', patientName: '', messagebody: { complaints: 'Cold' } };
    await act(() => result.current.choosePast(entry as never));
    act(() => result.current.confirm());
    act(() => result.current.toggle());
    act(() => result.current.toggle());
    act(() => result.current.confirm());
    unmount();
  };
  let close = await open(visit);
  await switchOff();
  expect(olderState().patient_info.cheifComplaints[0].value).toBe('');
  close();
  await isSettled(visit);
  expect(sections).toEqual(before);

  close = await open(visit);
  await switchOff();
  dispatch(SET_NOTES, 'Rest');
  close();
  await isSettled(visit);
  expect(sections).toMatchObject({ doctor_notes: 'Rest', chief_complaints: [] });
});
