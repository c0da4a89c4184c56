/*
 * Drives the prescription worker through the app's store against a practice held in memory, and
 * checks both sides: what the editor shows and what the practice's records contain. A test usually
 * opens a visit, writes by dispatching to the store, saves, and compares. Requests can be held
 * back, delayed, refused or dropped, which puts an edit or a change of patient exactly between a
 * request and its answer. The store is shared, so opening a visit starts with a reset, and the
 * order of dispatches and releases within a test is part of what it checks.
 */
import { AppEventBus } from '@/core/eventBus';
import { Snackbar } from '@/core/notices/snackbar';
import { AppStore } from '@/core/store/store';
import type { Appointment, PrescribedDrug } from '../../../backend/records';
import { hubParams } from '../../../tests/flows/visits/prescribing';
import { dispatch, pause, testPractice, until } from '../../../tests/testPractice';
import { inClinicVisit, openSavedPrescription } from '../../../tests/testPrescription';
import { parseDrugRespToReducer } from './drugRows';
import { saveEditorSettings } from './editorSettings';
import { openPrescription } from './hub/openPrescription';
import { closeEditor } from './jobs/leftBehind';
import { forceSave, saveDrugList } from './save';
import { changeVital, loadVitals } from './shownVitals';
import {
  RESET_PRESCRIPTION_REDUCER,
  SET_CHIEF_COMPAINTS,
  SET_DOCTOR_NOTES,
  SET_IS_AUTO_SAVE,
  SET_MEDICATION,
  SET_PRESCRIPTION_APPOINTMENT_ID,
} from './slice';
import { saveVitals } from './vitalsSaving';
import {
  AUTO_SAVE_PRESCRIPTION,
  FETCH_SAVED_DRUGS,
  FETCH_SAVED_PRESCRIPTION,
  PRESCRIPTION_GENERAL_SEARCH,
  UPDATE_PRESCRIPTION,
} from './worker';

const ANANYA = '2001';
const VITALS = 'POST api/v1/doctor/add-edit-vitals';
const UPDATE = 'PUT api/v1/update-prescription/';
const DRUGS = (id: string) => `PUT api/v1/prescription/${id}/medications`;

const { practice, signedInAs, calls, hold } = testPractice();
const state = () => AppStore.getState().prescriptionReducer;

/** In-clinic visits with a prescription, each of another patient. */
function visits(): Appointment[] {
  const found = practice.records.appointments.where(
    ({ doctor_id, consultation_type, prescription, vitals }) =>
      doctor_id === ANANYA && consultation_type > 3 && !!prescription && !!vitals,
  );
  // A later visit of the same patient replaces the earlier one, so that two visits taken from the
  // list belong to different patients.
  const byPatient = new Map(found.map((visit) => [visit.patient_account_id, visit]));
  return [...byPatient.values()];
}

/** Starts the worker's load without waiting for it. */
function open({ id }: Appointment, callbacks: object = {}) {
  // The reset and the appointment id come before the load, which remembers the id at its start and
  // drops its answers when the id differs later.
  dispatch(RESET_PRESCRIPTION_REDUCER);
  dispatch(SET_PRESCRIPTION_APPOINTMENT_ID, id);
  const wanted = { appointment_id: id, clinic_id: ANANYA, user_id: ANANYA, ...callbacks };
  dispatch(FETCH_SAVED_PRESCRIPTION, wanted);
}

const openWhole = (visit: Appointment) => openSavedPrescription(practice, visit);

/**
 * It has no id, so the save treats it as new, like a drug that was just typed in.
 */
const newDrug = (drug: string) => parseDrugRespToReducer({ drug, frequency: '1-0-1' });
/**
 * Drugs that were taken off can stay in the records with `deleted_at` set; they don't count.
 */
const names = (drugs: PrescribedDrug[]) =>
  drugs.filter(({ deleted_at }) => !deleted_at).map(({ drug }) => drug);

beforeEach(() => signedInAs('doctor'));

test('a prescription that is opened and saved back is the same; what is written is added', async () => {
  const [visit] = visits();
  const prescription = visit.prescription!;
  // Set before opening, so that a save which sent empty vaccine notes would show up in the
  // comparison of the sections.
  prescription.sections.vaccine_notes = 'Due in May';
  const drugs = names(prescription.drugs);
  await openWhole(visit);
  expect(state().medication.map(({ drug_name }) => drug_name)).toEqual(drugs);
  expect(state().vitals.weight.value).toBe(String(visit.vitals!.weight));

  const { height } = visit.vitals!;
  // Copied before anything is written, because the save changes the practice's own records and the
  // comparison would otherwise be with the result itself.
  const { sections } = structuredClone(prescription);
  changeVital(state(), 'weight', { value: '154', selectedUnit: 'Lbs' });
  dispatch(SET_MEDICATION, [...state().medication, newDrug('Zinc 20 mg')]);
  dispatch(SET_DOCTOR_NOTES, 'Call in a week');
  expect(await forceSave()).toBe(true);

  expect(state().medication.at(-1)?.doctor_drug_id).toBeTruthy();
  expect(prescription.sections).toMatchObject({ ...sections, doctor_notes: 'Call in a week' });
  // The height wasn't touched, yet it has to survive a save of the weight; it comes back as a
  // string.
  expect(visit.vitals).toMatchObject({ weight: '154', weight_unit: 'Lbs', height: String(height) });
  expect(names(prescription.drugs)).toEqual([...drugs, 'Zinc 20 mg']);
  expect(state().lastSaved).toBe('Last saved just now');
});

test('a refused save keeps everything, says so, and is made up for by the next tick', async () => {
  const [visit] = visits();
  await openWhole(visit);
  const { id, drugs } = visit.prescription!;
  const before = drugs.length;
  practice.faults.add({
    operation: UPDATE + id,
    times: 1,
    reply: { statusCode: 500, message: 'Away' },
  });
  // The drugs fail in another way than the text: their request gets no answer at all. The notice
  // expected below is the one the text was refused with.
  practice.faults.add({ operation: DRUGS(id), times: 1, drop: true });
  dispatch(SET_DOCTOR_NOTES, 'Less salt');
  dispatch(SET_MEDICATION, [...state().medication, newDrug('Zinc 20 mg')]);
  expect(await forceSave()).toBe(false);
  expect(Snackbar.current()?.text).toBe('Away');
  expect(state()).toMatchObject({ doctorNotes: 'Less salt', lastSaved: 'Changes not saved yet' });

  // One tick is enough here. A failed save leaves the count at `SAVE_NOW` and clears the strings
  // of the parts that failed, so both are sent again at once. The drug is looked up first, as its
  // save got no answer, and is then added one time.
  dispatch(AUTO_SAVE_PRESCRIPTION);
  await until(() => state().lastSaved === 'Last saved just now');
  expect(visit.prescription!.drugs).toHaveLength(before + 1);
  expect(visit.prescription!.sections.doctor_notes).toBe('Less salt');
});

test('a new drug stands on the prescription once, whatever happens to its save', async () => {
  const [visit] = visits();
  await openWhole(visit);
  const prescription = visit.prescription!;
  const { id } = prescription;
  const before = names(prescription.drugs);
  // Keeps the drugs that were there at the opening and replaces whatever follows them, so a second
  // call takes the place of the first one's drug.
  const write = (...drugs: string[]) =>
    dispatch(SET_MEDICATION, [
      ...state().medication.slice(0, before.length),
      ...drugs.map(newDrug),
    ]);

  // The doctor goes on typing while it is being saved, and a tick comes meanwhile.
  const held = hold(DRUGS(id));
  write('Zin');
  const saving = forceSave();
  // The first save must have left with "Zin" before the name is changed; otherwise both edits
  // could go out as one.
  await held.reached();
  write('Zinc 20 mg');
  const ticked = forceSave();
  held.release();
  await Promise.all([saving, ticked]);
  // The second save waits for its turn. By then "Zin" is in the ledger under its new id but no
  // longer among the rows, so it is taken off in the same request that adds "Zinc 20 mg".
  expect(calls(DRUGS(id))).toHaveLength(2);
  expect(state().medication.at(-1)?.doctor_drug_id).toBeTruthy();
  expect(names(prescription.drugs)).toEqual([...before, 'Zinc 20 mg']);

  // The backend saves it, but the line breaks before its answer.
  const kept = state().medication;
  practice.faults.add({ operation: DRUGS(id), times: 1, drop: true });
  dispatch(SET_MEDICATION, [...kept, newDrug('ORS')]);
  expect(await forceSave()).toBe(false);
  // The dropped request wrote nothing, so the drug is put into the records by hand, as if the save
  // had arrived and its answer was lost.
  prescription.drugs.push({ ...prescription.drugs[0], id: 'saved', drug: 'ORS', deleted_at: '' });
  dispatch(AUTO_SAVE_PRESCRIPTION);
  // The tick finds "ORS" by its name in the backend's list and gives the row the id `saved`. The
  // row is then sent with that id and not as a new drug.
  await until(() => state().medication.at(-1)?.doctor_drug_id);
  expect(names(prescription.drugs)).toEqual([...before, 'Zinc 20 mg', 'ORS']);
});

test('answers for one patient never reach the prescription of another', async () => {
  const [first, second] = visits();
  const startNew = () => {
    dispatch(RESET_PRESCRIPTION_REDUCER);
    dispatch(SET_PRESCRIPTION_APPOINTMENT_ID, 'new');
  };
  const startNewDuring = async (...waiting: ReturnType<typeof hold>[]) => {
    // All requests must be on their way before the new prescription is begun, and are answered
    // after it; in another order no late answer would be tested.
    for (const request of waiting) await request.reached();
    startNew();
    for (const request of waiting) request.release();
    // A dropped answer leaves no trace to wait for, so a wrong one is simply given time to arrive.
    await pause(150);
  };
  const isNew = { appointment_id: 'new', prescription_id: '', medication: [], vaccineChart: [] };

  // Another patient's prescription is begun while the first one, or a part of it, is on its way.
  const callBack = jest.fn();
  const { id } = first.prescription!;
  const whole = hold('POST api/v1/doctor/edit-prescription');
  open(first, { callBack });
  await startNewDuring(whole);
  // The held request is the one for the text, so the load stops before it puts anything or calls
  // back.
  expect(callBack).not.toHaveBeenCalled();
  // This time the text gets through, and the parts that are loaded after it are held back. They
  // have to check again which prescription is open.
  const drugList = hold(`GET api/v1/prescription/${id}/get-medications`);
  const vaccines = hold('POST doctor/v1/get-vaccine-data');
  open(first, { callBack });
  await startNewDuring(drugList, vaccines);
  expect(state()).toMatchObject(isNew);

  const creation = hold('POST api/v1/prescription');
  // `withoutPrescription` is declared further down, which works because the test body runs after
  // the whole module has been read.
  const card = hubParams({ practice }, withoutPrescription()).appointment;
  const created = openPrescription({ card, isCreate: true, isFromMyPatientsDetail: false });
  await startNewDuring(creation);
  expect([await created, state()]).toMatchObject([undefined, isNew]);

  // Two are opened one right after the other, the second while the first is still being saved.
  await openWhole(first);
  const held = hold(DRUGS(id));
  dispatch(SET_MEDICATION, [...state().medication, newDrug('Zinc 20 mg')]);
  const saving = forceSave();
  // Not waited for: this load is overtaken by the opening of the second visit while the drug save
  // is still held.
  open(first);
  await openWhole(second);
  held.release();
  await saving;
  // Both halves matter: the save still reaches the prescription it was made for, and its answer
  // adds nothing to the one on screen.
  expect(names(first.prescription!.drugs)).toContain('Zinc 20 mg');
  const drugs = names(second.prescription!.drugs);
  expect(state().medication.map(({ drug_name }) => drug_name)).toEqual(drugs);
  expect(drugs).not.toContain('Zinc 20 mg');
});

test('without its text nothing is opened that could be saved over', async () => {
  const [visit] = visits();
  const operation = 'POST api/v1/doctor/edit-prescription';
  practice.faults.add({ operation, reply: { statusCode: 500, message: 'Away' } });
  const callBack = jest.fn();
  const onFailure = jest.fn();
  open(visit, { callBack, onFailure });
  // The failure leaves the store as it was, so the callback is what tells that the load is over.
  await until(() => onFailure.mock.calls.length);
  expect(onFailure).toHaveBeenCalledWith('Away');
  expect(callBack).not.toHaveBeenCalled();
  // Without a `prescription_id` the autosave returns at once, so this empty editor can't be
  // written over the saved text.
  expect(state()).toMatchObject({ prescription_id: '', chiefComplaints: [] });
});

test('vaccine notes that could not be loaded are not saved over', async () => {
  const [visit] = visits();
  const { id, sections } = visit.prescription!;
  sections.vaccine_notes = 'Due in May';
  const notes = `GET api/v1/prescription/${id}/vaccine_chart`;
  practice.faults.add({ operation: notes, reply: { statusCode: 500 } });
  open(visit);
  // Chart and notes are put by one dispatch after both answers, so once the chart is there the
  // failed notes have been dealt with too.
  await until(() => state().vaccineChart.length);
  // `autoSave` does nothing while this is off, and `open` alone doesn't turn it on.
  dispatch(SET_IS_AUTO_SAVE, true);
  dispatch(SET_DOCTOR_NOTES, 'Less salt');
  await forceSave();
  expect(sections).toMatchObject({ doctor_notes: 'Less salt', vaccine_notes: 'Due in May' });
});

test('a search shows its pages, and no answer to what was typed before', async () => {
  const search = (searchString: string, page_no = '1') =>
    dispatch(PRESCRIPTION_GENERAL_SEARCH, { path: 'medical_terms', searchString, page_no });
  const operation = 'GET api/v1/search/medical_terms';
  const held = hold(operation);
  search('fever');
  // The search for "fever" is under way before "pain" is typed, and is released after the hits for
  // "pain" are shown, so the older answer comes last.
  await held.reached();
  search('pain');
  await until(() => state().searchList.length);
  held.release();
  await until(() => calls(operation).length === 2);
  await pause(80);
  const hits = () => state().searchList.map(({ title }: any) => title);
  expect(hits()).toContain('Back pain');
  expect(hits()).not.toContain('Fever');

  search('');
  await until(() => state().searchList.length === 10);
  // The second page is added to the first: 10 hits become 20. The set below would be smaller than
  // 20 if a page had been repeated.
  search('', '2');
  await until(() => state().searchList.length === 20);
  expect(new Set(hits()).size).toBe(20);
});

/**
 * Declared above the `test.each` further down, whose table reads it while the module is loading.
 */
const withoutPrescription = () => inClinicVisit({ practice }, (visit) => !visit.prescription);

test('left alone, a new prescription is saved at every fourth tick, and only what has changed', async () => {
  await openWhole(withoutPrescription());
  dispatch(SET_CHIEF_COMPAINTS, [{ title: 'Fever' }]);
  // The calls made by the opening are forgotten, so that `sent` starts with what the ticks cause.
  practice.journal.clear();
  const sent = () => {
    // The last reads of the opening may still be on their way.
    const saves = calls().filter(
      ({ operation }) => !/^GET|get-vitals$|edit-prescription$/.test(operation),
    );
    // Cuts the id off the end, so that the update can be compared with the bare `UPDATE`.
    const operations = saves.map(({ operation }) => operation.replace(/\d+$/, ''));
    practice.journal.clear();
    return operations.sort();
  };

  // Each of these ticks shows the count and then raises it: 0, 1 and 2 give the three texts. The
  // fourth finds the count at `SAVE_NOW` and saves.
  for (const ago of ['just now', '20 seconds ago', '40 seconds ago']) {
    dispatch(AUTO_SAVE_PRESCRIPTION);
    expect(state().lastSaved).toBe(`Last saved ${ago}`);
  }
  dispatch(AUTO_SAVE_PRESCRIPTION);
  await until(() => state().lastSaved === 'Last saved just now');
  // A complaint belongs to the text; vitals and drugs equal their last strings and aren't sent.
  expect(sent()).toEqual([UPDATE]);
  // The save is awaited before `sent` is called, and having nothing to send counts as success.
  expect([await forceSave(), sent()]).toEqual([true, []]);
});

test('a dose that is changed while its drug is first saved stays, on the same drug', async () => {
  const { prescription } = await openWhole(withoutPrescription());
  const { id } = prescription!;
  practice.faults.add({ operation: DRUGS(id), times: 1, delay: 40 });
  // Two drugs of one name: an id that was given to one row is taken out of the list, so the second
  // row gets the other id.
  dispatch(SET_MEDICATION, [newDrug('Zinc'), newDrug('Zinc')]);
  const first = saveDrugList({ tidy: true });
  const [kept, changed] = state().medication;
  // The dose is changed on a copy of the second row while the first save is delayed, and a third
  // drug arrives with it.
  dispatch(SET_MEDICATION, [kept, { ...changed, quantity: '2' }, newDrug('ORS')]);
  const second = saveDrugList();
  // A reload in the midst of it changes nothing.
  dispatch(FETCH_SAVED_DRUGS, { prescription_id: id, user_id: ANANYA });
  await Promise.all([first, second]);
  // The reload clears this flag together with putting its answer, so after it nothing more will
  // change the rows.
  await until(() => !state().drugDropdownDataLoading);

  const held = prescription!.drugs.map((drug) => [drug.id, drug.drug, drug.quantity]);
  expect(held.map(([, ...drug]) => drug)).toEqual([
    ['Zinc', null],
    ['Zinc', '2'],
    ['ORS', null],
  ]);
  const shown = state().medication.map((row) => [row.doctor_drug_id, row.drug_name, row.quantity]);
  // The ids are compared as well, so each row has to show the id under which the backend holds
  // that very drug, in the same order.
  expect(shown).toEqual(held);
});

test('what could not be saved when the editor closed is sent later, or is there when it opens again', async () => {
  const [first, second] = visits();
  const leaveUnsaved = async (visit: Appointment, notes: string, times = 1) => {
    await openWhole(visit);
    const { id } = visit.prescription!;
    // Text and drugs both fail. With `times` at 2 the faults outlast one more attempt, which the
    // second visit needs to be still unsaved when it is opened again.
    for (const operation of [UPDATE + id, DRUGS(id)]) {
      practice.faults.add({ operation, times, drop: true });
    }
    dispatch(SET_DOCTOR_NOTES, notes);
    dispatch(SET_MEDICATION, [...state().medication, newDrug('Zinc 20 mg')]);
    // An older notice would end the wait below at once; after this, the next notice is that of the
    // closing.
    Snackbar.dismiss();
    // The store is handed over while it still holds the unsaved changes; the reset that follows
    // empties it.
    closeEditor(AppStore);
    dispatch(RESET_PRESCRIPTION_REDUCER);
    await until(() => Snackbar.current());
  };
  // The drug must be there exactly once, so a retry that adds it a second time fails here as well.
  const hasAll = ({ prescription }: Appointment, notes: string) =>
    prescription!.sections.doctor_notes === notes &&
    names(prescription!.drugs).filter((name) => name === 'Zinc 20 mg').length === 1;

  const timers = jest.spyOn(globalThis, 'setTimeout');
  await leaveUnsaved(first, 'Less salt');
  // Finds the latest timer of 20 seconds, the wait before the retry. Its callback is kept to be
  // called by hand, and the timer is cleared so that it can't fire on its own.
  const waiting = timers.mock.calls.findLastIndex(([, pause]) => pause === 20_000);
  const [retry] = timers.mock.calls[waiting];
  clearTimeout(timers.mock.results[waiting].value);
  timers.mockRestore();

  await leaveUnsaved(second, 'More water', 2);
  await openWhole(second);
  expect(state()).toMatchObject({ doctorNotes: 'More water', lastSaved: 'Changes not saved yet' });
  // Listens before the retry is started, so that the event can't be missed.
  const refreshed = new Promise((tell) => {
    AppEventBus.addListener('REFRESHPRESCRIPTIONLIST', tell);
  });
  retry();
  await refreshed;
  expect(hasAll(first, 'Less salt')).toBe(true);
  // The retry belongs to the first visit; the second, open in the editor, stays unsaved until its
  // own update is dispatched.
  expect(hasAll(second, 'More water')).toBe(false);
  dispatch(UPDATE_PRESCRIPTION, {});
  await until(() => state().lastSaved === 'Last saved just now');
  expect(hasAll(second, 'More water')).toBe(true);
});

test("a new prescription starts from the default template, with this patient's own vitals and past", async () => {
  // The patient must be female, as the test expects `isLMPVisible` to be true.
  const visit = inClinicVisit(
    { practice },
    (one) =>
      !one.prescription &&
      practice.records.patientAccounts.get(one.patient_account_id)?.patient_gender === 'Female',
  );
  visit.vitals = { ...visits()[0].vitals!, weight: 61 };
  const [template] = practice.records.rxTemplates.all();
  // Past and notes are put into the template to show that they stay behind: the new prescription
  // takes its diagnosis and drugs, but neither gravidity 3 nor "Hers".
  Object.assign(template.sections, { obstetric_history: { gravidity: '3' }, doctor_notes: 'Hers' });
  await saveEditorSettings({ default_erx_template_id: template.id });

  await openWhole(visit);
  expect(state()).toMatchObject({
    diagnosis: [{ title: 'Viral fever' }],
    vitals: { weight: { value: '61' } },
    obstetricHistory: { gravidity: '' },
    isLMPVisible: true,
    doctorNotes: '',
  });
  await forceSave();
  expect(names(visit.prescription!.drugs)).toEqual(['Paracetamol 650 mg']);
});

test('vitals that failed hold nothing back once another screen has saved them', async () => {
  const [visit] = visits();
  await openWhole(visit);
  practice.faults.add({ operation: VITALS, times: 1, reply: { statusCode: 500 } });
  changeVital(state(), 'weight', { value: '50' });
  expect(await forceSave()).toBe(false);
  // Saves the same vitals outside the editor's own save. The fault was used up by the attempt
  // before, so this one gets through.
  await saveVitals(visit.id, { user_id: ANANYA, user_type: 'doctor' });
  expect(await forceSave()).toBe(true);
  expect(visit.vitals!.weight).toBe('50');
});

// The visits are given as functions, because the records are to be read when a test runs and not
// while the table is built.
test.each([
  ['a saved', () => visits()[0]],
  ['a new', withoutPrescription],
])(
  'what the desk measures stays when %s prescription is saved, and vitals that failed are asked for again',
  async (_, visitOf) => {
    const visit = visitOf();
    visit.vitals = null;
    await openWhole(visit);
    // Entered after the opening, so the editor still shows empty fields and knows nothing of the
    // 11 and the 72.
    visit.vitals = { ...visits()[0].vitals!, weight: 11, pulse_rate: 72 };
    dispatch(SET_DOCTOR_NOTES, 'Less salt');
    expect(await forceSave()).toBe(true);
    // The unit of a field that was empty here takes nothing away, either.
    changeVital(state(), 'weight', { selectedUnit: 'Lbs' });
    expect(await forceSave()).toBe(true);
    // Neither the notes nor a unit without a value caused a request for the vitals.
    expect(calls(VITALS)).toEqual([]);
    changeVital(state(), 'bpSys', { value: '120' });
    expect(await forceSave()).toBe(true);
    // One field was written, and the two from the desk are kept: 11 and 72 come back as strings.
    expect(visit.vitals).toMatchObject({ bp_systolic: '120', weight: '11', pulse_rate: '72' });

    practice.faults.add({ operation: 'POST api/v1/doctor/get-vitals', drop: true });
    await openWhole(visit);
    // An empty weight is marked here as unknown, which is not the same as a visit without vitals.
    expect(state()).toMatchObject({ areVitalsUnknown: true, vitals: { weight: { value: '' } } });
    practice.faults.clear();
    await loadVitals(visit.id);
    expect(state()).toMatchObject({ areVitalsUnknown: false, vitals: { weight: { value: '11' } } });
  },
);

test('a refused creation opens nothing and says why', async () => {
  // This visit has a prescription already, which is what the backend refuses the creation for.
  const card = hubParams({ practice }, visits()[0]).appointment;
  const opening = { card, isCreate: true, isFromMyPatientsDetail: false };
  expect(await openPrescription(opening)).toBeUndefined();
  expect(Snackbar.current()?.text).toBe('This appointment has a prescription already');
  expect(state().prescription_id).toBe('');
});
