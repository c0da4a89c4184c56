import { AppStore } from '@/core/store/store';
import * as pageClosing from '@/platform/pageClosing';
import * as services from '@/services/prescription';
import type { Appointment, PrescribedDrug, Prescription } from '../../../backend/records';
import { hubParams } from '../../../tests/flows/visits/prescribing';
import { dispatch, testPractice, until } from '../../../tests/testPractice';
import { inClinicVisit, openSavedPrescription } from '../../../tests/testPrescription';
import { parseDrugRespToReducer } from './drugRows';
import { openPrescription } from './hub/openPrescription';
import { closeEditor } from './jobs/leftBehind';
import { isAnythingOwed, saveAllOwed } from './owedSave';
import { forceSave, saveDrugList } from './save';
import { changeVital } from './shownVitals';
import {
  RESET_PRESCRIPTION_REDUCER,
  SET_DIAGNOSIS,
  SET_DOCTOR_NOTES,
  SET_FAMILY_HISTORY,
  SET_MEDICATION,
  SET_OBSTETRIC_DETAILS,
} from './slice';
import { FETCH_SAVED_DRUGS } from './worker';

const { practice, signedInAs, calls, hold } = testPractice();
const state = () => AppStore.getState().prescriptionReducer;
const newDrug = (drug: string, duration = '') => parseDrugRespToReducer({ drug, duration });
const write = (...rows: ReturnType<typeof newDrug>[]) => dispatch(SET_MEDICATION, rows);

beforeEach(() => signedInAs('doctor'));

/** A prescription with the drugs A, B and C, open in the editor. */
async function open() {
  const visit = inClinicVisit({ practice });
  const prescription = visit.prescription!;
  prescription.drugs = ['A', 'B', 'C'].map((drug) => ({
    ...prescription.drugs[0],
    id: drug,
    drug,
  }));
  await openSavedPrescription(practice, visit);
  const held = () => prescription.drugs.flatMap(({ drug, deleted_at }) => (deleted_at ? [] : drug));
  practice.journal.clear();
  return {
    visit,
    prescription,
    held,
    TEXT: `PUT api/v1/update-prescription/${prescription.id}`,
    DRUGS: `PUT api/v1/prescription/${prescription.id}/medications`,
  };
}

const saves = () => calls('PUT').concat(calls('POST api/v1/doctor/add-edit-vitals'));

test('what another device has changed stays where this one has changed nothing', async () => {
  const { prescription, held } = await open();
  prescription.drugs[1].deleted_at = '2026-03-18 11:00:00';
  prescription.sections.doctor_notes = 'Allergic';
  prescription.sections.family_history = [{ title: 'Diabetes' }];
  const fold = (isClose: boolean) =>
    state().medication.map((row, index) => (index === 0 ? { ...row, isClose } : row));
  write(...fold(true));
  expect(await forceSave()).toBe(true);
  write(...fold(false));
  expect(await forceSave()).toBe(true);
  expect(saves()).toEqual([]);

  const [a, ...others] = state().medication;
  write({ ...a, duration: '9 Days' }, ...others, newDrug('D'));
  dispatch(SET_FAMILY_HISTORY, [{ title: 'Asthma' }]);
  expect(await forceSave({ prescription_status: 'edited' })).toBe(true);
  expect(held()).toEqual(['A', 'C', 'D']);
  expect(prescription.drugs[0].duration).toBe('9 Days');
  expect(prescription.sections).toMatchObject({
    doctor_notes: 'Allergic',
    family_history: [{ title: 'Asthma' }, { title: 'Diabetes' }],
  });
});

test('a save sends everything, and what others have written from where it is kept', async () => {
  const { visit, prescription, TEXT } = await open();
  Object.assign(visit.vitals!, { weight: 61.5, weight_unit: 'Kg' });
  changeVital(state(), 'spo2', { value: '97' });
  const { chief_complaints } = prescription.sections;
  prescription.sections.vaccine_notes = 'Due in May';
  const { editPrescription } = services;
  jest.spyOn(services, 'editPrescription').mockImplementationOnce(async (query) => {
    const reply = await editPrescription(query);
    const { vaccine_notes, ...textual } = reply.prescription_data.textual;
    return { ...reply, prescription_data: { textual } } as typeof reply;
  });
  dispatch(SET_DOCTOR_NOTES, 'Less salt');
  expect(await forceSave()).toBe(true);
  const [{ body }] = calls(TEXT);
  expect(body).toMatchObject({
    doctor_notes: 'Less salt',
    vaccine_notes: 'Due in May',
    weight: '61.5',
    spo2: '97',
    chief_complaints,
    medication: [{ drug_name: 'A' }, { drug_name: 'B' }, { drug_name: 'C' }],
  });
  expect(visit.vitals).toMatchObject({ weight: '61.5', spo2: '97' });
});

test.each([
  ['a new dose stays', { duration: '9 Days' }, 'With milk'],
  ['a new dose stays', { duration: '9 Days' }, 'After food'],
  ['a stopped drug stays stopped', { deleted_at: '2026-03-18 11:00:00' }, 'With milk'],
])(
  "another device's word holds: %s (%j) while only the instruction is changed here, at last to %s",
  async (_, elsewhere, instruction) => {
    const { prescription, DRUGS } = await open();
    const [a, ...others] = state().medication;
    const told = ({ duration, deleted_at, instructions }: PrescribedDrug) => [
      duration,
      !deleted_at,
      instructions,
    ];
    const expected = told({ ...prescription.drugs[0], ...elsewhere, instructions: instruction });

    practice.faults.add({ operation: DRUGS, times: 1, lost: true });
    write({ ...a, instruction: 'With water' }, ...others);
    expect(await forceSave()).toBe(false);
    Object.assign(prescription.drugs[0], elsewhere);
    write({ ...a, instruction }, ...others);
    expect(await forceSave()).toBe(true);
    expect(told(prescription.drugs[0])).toEqual(expected);
  },
);

/** All that the patient is told, or taken. */
const heldNow = (prescription: Prescription) => {
  const { doctor_notes, doctor_diagnosis } = prescription.sections;
  const drugs = prescription.drugs.flatMap((row) => (row.deleted_at ? [] : row.drug));
  return [doctor_notes, doctor_diagnosis.map(({ title }) => title).join(), drugs.join()];
};

test.each([
  ['saved again', () => forceSave()],
  ['left', () => closeEditor(AppStore)],
  ['sent to the background', () => saveAllOwed()],
])(
  'what was taken back after a save without an answer is taken back, when it is %s',
  async (_, go) => {
    const { prescription, TEXT, DRUGS } = await open();
    const before = heldNow(prescription);
    const { medication, diagnosis, doctorNotes } = state();
    for (const operation of [TEXT, DRUGS]) practice.faults.add({ operation, times: 1, lost: true });
    write(...medication, newDrug('Warfarin'));
    dispatch(SET_DOCTOR_NOTES, 'Old');
    dispatch(SET_DIAGNOSIS, [{ title: 'Stroke', description: '' }]);
    expect(await forceSave()).toBe(false);
    expect(heldNow(prescription)).toEqual(['Old', 'Stroke', 'A,B,C,Warfarin']);

    write(...state().medication.slice(0, 3));
    dispatch(SET_DOCTOR_NOTES, doctorNotes);
    dispatch(SET_DIAGNOSIS, diagnosis);
    expect(isAnythingOwed()).toBe(true);
    await go();
    expect(heldNow(prescription)).toEqual(before);
    expect(isAnythingOwed()).toBe(false);
  },
);

test('a save that was given up and arrives late is undone before the preview', async () => {
  const { prescription, held, TEXT, DRUGS } = await open();
  for (const operation of [TEXT, DRUGS]) practice.faults.add({ operation, times: 1, drop: true });
  const [a, ...others] = state().medication;
  write({ ...a, duration: '4 Days' }, ...others, newDrug('D', '1 Day'));
  dispatch(SET_DOCTOR_NOTES, 'Old');
  expect(await forceSave()).toBe(false);
  const late = structuredClone(prescription.drugs);
  late[0].duration = '4 Days';

  write(
    ...state().medication.map((row) =>
      row.drug_name === 'A' ? { ...row, duration: '9 Days' } : row,
    ),
  );
  dispatch(SET_DOCTOR_NOTES, 'New');
  expect(await forceSave()).toBe(true);
  expect(held()).toEqual(['A', 'B', 'C', 'D']);

  const [, , , d] = prescription.drugs;
  Object.assign(prescription.drugs[0], late[0]);
  prescription.drugs.push({ ...d, id: 'late' });
  prescription.sections.doctor_notes = 'Old';
  expect(await forceSave({ prescription_status: 'edited' })).toBe(true);
  expect(held()).toEqual(['A', 'B', 'C', 'D']);
  expect(prescription.drugs[0].duration).toBe('9 Days');
  expect(prescription.sections.doctor_notes).toBe('New');
});

test('a dose that was saved again after it was given up, and arrives after a newer one, is undone', async () => {
  const { prescription, DRUGS } = await open();
  const [a, ...others] = state().medication;
  const saveDuration = (duration: string) => {
    write({ ...a, duration }, ...others);
    return forceSave();
  };
  practice.faults.add({ operation: DRUGS, times: 1, drop: true });
  expect([await saveDuration('4 Days'), await saveDuration('4 Days')]).toEqual([false, true]);
  expect(await saveDuration('9 Days')).toBe(true);
  prescription.drugs[0].duration = '4 Days';
  expect(await forceSave({ prescription_status: 'edited' })).toBe(true);
  expect(prescription.drugs[0].duration).toBe('9 Days');
});

test.each([
  ['last', 3],
  ['above another, which was to be written anew', 2],
])(
  'a new drug that stands %s and arrives twice, after the editor has closed, is there once',
  async (_, at) => {
    const { visit, prescription, held, DRUGS } = await open();
    practice.faults.add({ operation: DRUGS, times: 1, drop: true });
    const saved = state().medication;
    write(...saved.slice(0, at), newDrug('D', '1 Day'), ...saved.slice(at));
    expect([await forceSave(), await forceSave()]).toEqual([false, true]);
    await closeEditor(AppStore);
    dispatch(RESET_PRESCRIPTION_REDUCER);
    const late = [prescription.drugs[3], ...prescription.drugs.slice(at, 3)];
    prescription.drugs.push(...late.map((drug) => ({ ...drug, id: `late ${drug.id}` })));
    for (const drug of prescription.drugs.slice(at, 3)) drug.deleted_at = '2026-03-18 11:00:00';
    await openSavedPrescription(practice, visit);
    expect(await forceSave()).toBe(true);
    expect(held().sort()).toEqual(['A', 'B', 'C', 'D']);
  },
);

test('a new drug is looked up after a lost answer, also when the drugs were loaded meanwhile', async () => {
  const { prescription, held, DRUGS } = await open();
  const { id: prescription_id } = prescription;
  const loading = hold(`GET api/v1/prescription/${prescription_id}/get-medications`);
  dispatch(FETCH_SAVED_DRUGS, { prescription_id });
  await loading.reached();
  write(...state().medication, newDrug('D', '1 Day'));
  const saving = saveDrugList();
  const isLoaded = () => until(() => !state().drugDropdownDataLoading);
  practice.faults.add({ operation: DRUGS, times: 1, drop: true, wait: isLoaded });
  loading.release();
  expect((await saving).ok).toBe(false);
  prescription.drugs.push({ ...prescription.drugs[0], id: 'D', drug: 'D', duration: '1 Day' });
  await saveDrugList();
  expect(held()).toEqual(['A', 'B', 'C', 'D']);
});

test("a drug that another device's template has replaced comes back once, however often it is changed", async () => {
  const { prescription, held } = await open();
  prescription.drugs = [{ ...prescription.drugs[0], id: 'T', drug: 'T' }];
  for (const duration of ['6 Days', '7 Days']) {
    const [a, ...others] = state().medication;
    write({ ...a, duration }, ...others);
    expect(await forceSave()).toBe(true);
  }
  expect(held()).toEqual(['T', 'A']);
  expect(prescription.drugs[1].duration).toBe('7 Days');
});

test('of two saves that overlap the second may fail: what it lacks is known, and sent with the next', async () => {
  const { held, DRUGS } = await open();
  for (const since of [[], [newDrug('E')]]) {
    const first = hold(DRUGS);
    write(...state().medication, newDrug('D'));
    const saving = saveDrugList();
    await first.reached();
    practice.faults.add({ operation: DRUGS, times: 1, reply: { statusCode: 500 } });
    if (since.length > 0) write(...state().medication, ...since);
    const second = saveDrugList();
    first.release();
    expect((await saving).ok).toBe(true);
    await second;
    practice.faults.clear();
    expect(await forceSave({ prescription_status: 'edited' })).toBe(true);
  }
  expect(held()).toEqual(['A', 'B', 'C', 'D', 'D', 'E']);
});

test('drugs are kept in the order of their cards, whichever got its name first', async () => {
  const { held } = await open();
  const saved = state().medication;
  write(...saved, newDrug(''), newDrug('E', '5 Days'));
  await forceSave();
  write(...state().medication.map((row) => (row.drug_name ? row : { ...row, drug_name: 'D' })));
  await forceSave();
  expect(held()).toEqual(['A', 'B', 'C', 'D', 'E']);
  const ids = state().medication.map((row) => row.doctor_drug_id);
  practice.journal.clear();
  expect([await forceSave(), saves()]).toEqual([true, []]);
  expect(new Set(ids).size).toBe(5);
});

test('keeping that order brings back nothing that another device has stopped or changed', async () => {
  const { prescription, held } = await open();
  const [a, ...others] = state().medication;
  prescription.drugs[1].deleted_at = '2026-03-18 11:00:00';
  prescription.drugs[2].duration = '9 Days';
  write(a, newDrug('D'), ...others);
  expect(await forceSave()).toBe(true);
  expect(held()).toEqual(['A', 'C', 'D']);
  expect(prescription.drugs[2].duration).toBe('9 Days');
});

describe('a pregnancy', () => {
  const lmp_date = '01 Mar, 2026';
  const shown = () => state().obstetricDetails.lmp_date;
  let following: Appointment[];

  async function leave() {
    await closeEditor(AppStore);
    dispatch(RESET_PRESCRIPTION_REDUCER);
    practice.clock.moveBy(60_000);
  }

  /** Written at the first of three visits. */
  beforeEach(async () => {
    const isBlank = ({ prescription, patient_account_id }: Appointment) =>
      !prescription &&
      practice.records.patientAccounts.get(patient_account_id)?.patient_gender === 'Female';
    const first = inClinicVisit({ practice }, isBlank);
    following = ['next', 'last'].map((id) =>
      practice.records.appointments.add({ ...structuredClone(first), id }),
    );
    await openSavedPrescription(practice, first);
    dispatch(SET_OBSTETRIC_DETAILS, { lmp_date, edd_date: '06 Dec, 2026' });
    await leave();
  });

  test('goes on to the next visit until one clears it', async () => {
    const [next, last] = following;
    await openSavedPrescription(practice, next);
    expect(shown()).toBe(lmp_date);
    dispatch(SET_OBSTETRIC_DETAILS, { lmp_date: '', edd_date: '' });
    await leave();
    // What is written there later says so again.
    await openSavedPrescription(practice, next);
    dispatch(SET_DOCTOR_NOTES, 'Less salt');
    await leave();
    await openSavedPrescription(practice, last);
    expect(state().obstetricDetails).toMatchObject({ lmp_date: '', edd_date: '' });
  });

  test('is there again in an editor that was closed before anything was written', async () => {
    for (const isCreate of [true, false]) {
      const card = hubParams({ practice }, following[0]).appointment;
      await openPrescription({ card, isCreate, isFromMyPatientsDetail: false });
      expect(shown()).toBe(lmp_date);
      await leave();
    }
  });

  const saveBeforeClosing = () => {
    const closing = jest.spyOn(pageClosing, 'isPageClosing').mockReturnValue(true);
    const saved = saveAllOwed();
    closing.mockRestore();
    return saved;
  };

  test.each([
    ['saved', () => forceSave()],
    ['closed with its page', saveBeforeClosing],
  ])('is not ended by a visit that says nothing of it, when that is %s', async (_, save) => {
    const [next, last] = following;
    // Opened once, and left before anything was saved.
    await openSavedPrescription(practice, next);
    dispatch(RESET_PRESCRIPTION_REDUCER);
    await openSavedPrescription(practice, next);
    for (const notes of ['Less salt', 'More water']) {
      dispatch(SET_DOCTOR_NOTES, notes);
      expect(await save()).toBe(true);
    }
    await leave();
    expect(next.prescription!.sections.doctor_notes).toBe('More water');
    await openSavedPrescription(practice, last);
    expect(shown()).toBe(lmp_date);
  });
});
