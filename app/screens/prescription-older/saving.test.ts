import { AppEventBus } from '@/core/eventBus';
import { Snackbar } from '@/core/notices/snackbar';
import { UserData } from '@/core/session/userData';
import { AppStore } from '@/core/store/store';
import { saveInTurn } from '@/screens/prescription/saveInTurn';
import { changeVital } from '@/screens/prescription/shownVitals';
import type { Measurement } from '@/screens/prescription/vitals';
import { areVitalsOwed } from '@/screens/prescription/vitalsSaving';
import type { Appointment } from '../../../backend/records';
import { dispatch, pause, testPractice, until } from '../../../tests/testPractice';
import { prefilledState } from './editor/prefill/copying';
import { saveRequest } from './request';
import { convertToReducerObjPrescription, getReducedArrObj } from './saved';
import { isSaved, LAST_SAVED_PRESCRIPTION, saveNow, takeUnsaved } from './saving';
import { SET_AUTO_FILL_Drugs, SET_DATA_FOR_PRESCRIPTION, SET_NOTES } from './slice';
import { blankDrug, NOT_SAVED } from './state';
import {
  AutoFillDataRX,
  AutoSavePrescription,
  getRequestObjSavePrescription,
  LeavePrescription,
} from './worker';

const doctor = { user_id: '2001', user_type: 'Doctor' };
const opened = (textual: object) => convertToReducerObjPrescription(textual, false, '7', {}, false);

describe('a saved prescription', () => {
  test.each([
    ['5 Days', '5', 0, '5 days'],
    ['5 Weeks', '5', 1, '5 weeks'],
    ['3 Month', '3', 2, '3 months'],
    ['5', '5', undefined, '5'],
    ['', '', 0, ' days'],
    ['2 to 3 weeks', '2 to 3 weeks', undefined, '2 to 3 weeks'],
    ['5 days or less', '5 days or less', undefined, '5 days or less'],
    ['Till next visit', 'Till next visit', undefined, 'Till next visit'],
    ['Alternate days', 'Alternate days', undefined, 'Alternate days'],
  ])('keeps a duration of %s', (saved, duration, freqUnit, sent) => {
    const state = opened({ medications: [{ drug_name: 'Zinc', duration: saved }] });
    expect(state.medication[0]).toMatchObject({ duration, freqUnit });
    expect(saveRequest(state, doctor).medication[0].duration).toBe(sent);
  });

  test.each([
    ['2 to 3', '2 to 3 weeks'],
    [' 4 ', '4 weeks'],
    ['5 or more', '5 or more weeks'],
    ['', ' weeks'],
    ['2 to 3 days', '2 to 3 days'],
    ['1 1/2', '1 1/2 weeks'],
    ['10d', '10d'],
    ['3 mo', '3 mo'],
    ['2 fortnights', '2 fortnights'],
    ['10 दिन', '10 दिन'],
    ['3/12', '3/12'],
    ['Till next visit', 'Till next visit'],
    ['continue', 'continue'],
    ['Till fever settles', 'Till fever settles'],
    ['until 12 March 2026', 'until 12 March 2026'],
    ['After the fever', 'After the fever'],
    ['about two', 'about two weeks'],
    ['for next fifteen', 'for next fifteen weeks'],
  ])('sends "%s" with the unit that was chosen for it, unless it has its own', (duration, sent) => {
    const medication = [{ ...blankDrug(true), drug: 'Zinc', duration, freqUnit: 1 }];
    expect(saveRequest({ ...opened({}), medication }, doctor).medication[0].duration).toBe(sent);
  });

  test('comes back as rows and goes out as it came', () => {
    const saved = {
      complaints: 'Fever<br><br> <br>Cough',
      diagnosis: 'Viral fever',
      patient_height: 'NaN',
      follow_up_date: '2024-03-05',
      lab_results: [{ test: 'CBC', instruction: 'Fasting' }, { test: ' ' }],
      drug_info: [{ drug: 'ORS', drug_id: '4', drug_master_id: '', instruction: 'Slowly' }],
      medications: [{ drug: 'Other' }],
      doctor_notes: 'Rest',
    };
    const state = opened(saved);
    expect(state.patient_info).toMatchObject({
      height: '',
      cheifComplaints: [{ value: 'Fever' }, { value: 'Cough' }],
      diagnosis: [{ value: 'Viral fever' }, { value: '' }],
    });
    expect(state.medication.map(({ drug, visibility }) => [drug, visibility])).toEqual([
      ['ORS', true],
      ['', false],
      ['', false],
    ]);
    expect(saveRequest(state, { ...doctor, user_type: 'Staff', staff_id: '5001' })).toMatchObject({
      complaints: 'Fever<br>Cough',
      diagnosis: 'Viral fever',
      follow_up_date: '2024-03-05',
      lab_results: [{ test: 'CBC', instruction: 'Fasting' }],
      medication: [{ drug: 'ORS', drug_id: '4', instruction: 'Slowly' }],
      doctor_notes: 'Rest',
      user_id: '5001',
      user_type: 'staff',
    });
  });

  test.each([[undefined], [[]], [[{ drug: ' ' }]]])(
    'with the drugs %j has three blank rows',
    (rows) => {
      expect(getReducedArrObj(rows, true).map(({ visibility }) => visibility)).toEqual([
        true,
        false,
        false,
      ]);
    },
  );
});

describe('the worker', () => {
  const { practice, signedInAs, calls } = testPractice();
  const SAVE = 'POST doctor/add-edit-e-prescription';
  const VITALS = 'POST api/v1/doctor/add-edit-vitals';
  const READ_VITALS = 'POST api/v1/doctor/get-vitals';
  const state = () => AppStore.getState().PresciptionIntitals;
  let visit: Appointment;
  let next: Appointment;
  let told: unknown[];

  const write = (complaints: string, { id } = visit) =>
    dispatch(SET_DATA_FOR_PRESCRIPTION, { ...opened({ complaints }), appointment_id: id });
  const save = (complaints: string, appointment = visit) => {
    write(complaints, appointment);
    dispatch(AutoSavePrescription, saveRequest(state(), UserData));
  };
  const complaintOf = ({ prescription }: Appointment) =>
    prescription?.sections.chief_complaints[0]?.title;
  const holdTicker = () =>
    jest.useFakeTimers({
      doNotFake: [
        'setTimeout',
        'clearTimeout',
        'setImmediate',
        'nextTick',
        'queueMicrotask',
        'Date',
      ],
    });

  beforeEach(async () => {
    await signedInAs('doctor');
    [visit, next] = practice.records.appointments.where(
      ({ doctor_id, consultation_type, vitals }) =>
        doctor_id === '2001' && consultation_type === 0 && !!vitals,
    );
    told = [];
    AppEventBus.addListener(LAST_SAVED_PRESCRIPTION, (count) => told.push(count));
  });
  afterEach(() => {
    AppEventBus.removeAllListeners(LAST_SAVED_PRESCRIPTION);
    jest.useRealTimers();
  });

  test('saves the last of several requests, and says "just now" only of what is saved', async () => {
    holdTicker();
    for (const complaints of ['F', 'Fe', 'Fever']) save(complaints);
    await until(() => told.length);
    expect(calls(SAVE)).toHaveLength(1);
    expect(complaintOf(visit)).toBe('Fever');
    jest.advanceTimersByTime(80_000);
    expect(told.splice(0)).toEqual([0, 1, 2, 0, 1]);
    dispatch(SET_NOTES, 'Typed since');
    jest.advanceTimersByTime(100_000);
    expect(told).toEqual([2, NOT_SAVED]);
  });

  test('a refused save does not count as saved', async () => {
    holdTicker();
    save('Fever');
    await until(() => isSaved(state()));
    told.length = 0;
    practice.faults.add({ operation: SAVE, times: 1, reply: { statusCode: 500 } });
    save('Cough');
    await until(() => told.length);
    jest.advanceTimersByTime(60_000);
    expect(told).toEqual([NOT_SAVED]);
    expect(isSaved(state())).toBe(false);
  });

  test('the next patient neither cancels a save nor hears of it', async () => {
    write('Refused', next);
    // By its content, for either of the two may arrive first.
    dispatch(AutoSavePrescription, { ...saveRequest(state(), UserData), follow_up_date: 'never' });
    save('Fever');
    await until(() => calls(SAVE).length === 2 && isSaved(state()));
    await pause(300);
    expect(complaintOf(visit)).toBe('Fever');
    expect(told).toEqual([0]);
  });

  test('a share is not followed by the older autosave that still waited', async () => {
    save('Draft');
    write('Final');
    const sharing = saveNow({ ...saveRequest(state(), UserData), share_prescription: true }, state);
    // The check of the minute, meanwhile.
    dispatch(AutoSavePrescription, saveRequest(state(), UserData));
    await sharing;
    await pause(700);
    expect(calls(SAVE)).toHaveLength(1);
    expect([complaintOf(visit), visit.prescription?.status]).toEqual(['Final', 'shared']);
    expect(isSaved(state())).toBe(true);
  });

  test('what could not be saved on leaving is said, and waits for that appointment alone', async () => {
    practice.faults.add({ operation: SAVE, times: 1, reply: { statusCode: 500, message: 'Away' } });
    write('Fever');
    const left = state();
    dispatch(LeavePrescription, left);
    await until(() => Snackbar.current()?.text === 'Away');
    expect(takeUnsaved(next.id)).toBeUndefined();
    expect(takeUnsaved(visit.id)).toBe(left);

    dispatch(LeavePrescription, left);
    await until(() => isSaved(left));
    expect(takeUnsaved(visit.id)).toBeUndefined();
  });

  test('vitals go along with a request, unless nobody has loaded or typed any', async () => {
    const taken = visit.vitals!.weight;
    dispatch(SET_DATA_FOR_PRESCRIPTION, { appointment_id: visit.id });
    getRequestObjSavePrescription(state());
    changeVital(state(), 'weight', { value: '71.5' });
    expect(visit.vitals!.weight).toBe(taken);
    expect(getRequestObjSavePrescription(state())).toMatchObject({ weight: '71.5' });
    await until(() => visit.vitals!.weight === '71.5');
    expect(calls(VITALS)).toHaveLength(1);
  });

  test.each([
    ['none', {}, false],
    ['the weight', { weight: '80' }, false],
    ['the height, by emptying it', { height: '' }, false],
    ['the weight, and the others cannot be read', { weight: '80' }, true],
  ])(
    'vitals that the desk takes meanwhile stay when the doctor types %s',
    async (_, typed, fails) => {
      const loaded = convertToReducerObjPrescription({}, false, visit.id, {}, false, visit.vitals);
      dispatch(SET_DATA_FOR_PRESCRIPTION, loaded);
      for (const [key, value] of Object.entries(typed)) {
        changeVital(state(), key as Measurement, { value });
      }
      dispatch(SET_DATA_FOR_PRESCRIPTION, prefilledState(state(), { complaints: 'Fever' }));
      const desk = { weight: '50', height: '200', bp_systolic: '171', pulse_rate: '111' };
      Object.assign(visit.vitals!, desk);
      if (fails) practice.faults.add({ operation: READ_VITALS, reply: { statusCode: 500 } });

      dispatch(LeavePrescription, state());
      await until(() => isSaved(state()));
      await saveInTurn(`vitals ${visit.id}`, async () => undefined);
      expect(visit.vitals).toMatchObject({ ...desk, ...(!fails && typed) });
      expect(areVitalsOwed(visit.id)).toBe(fails);
    },
  );

  test('finds drugs once the typing pauses', async () => {
    const search = (search_text: string) =>
      dispatch(AutoFillDataRX, { search_field: 'drug_name', search_text, user_type: '1' });
    search('par');
    search('paracetamol');
    await until(() => state().autoFillDrugs.length);
    expect(calls('POST doctor/search-drug-for-autofill')).toHaveLength(1);
    expect(state().autoFillDrugs[0]._source?.drug_name).toContain('Paracetamol');
    dispatch(SET_AUTO_FILL_Drugs, []);
    expect(state().autoFillDrugs).toEqual([]);
  });
});
