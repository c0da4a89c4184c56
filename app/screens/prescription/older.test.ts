import { AppEventBus } from '@/core/eventBus';
import { Snackbar } from '@/core/notices/snackbar';
import { AppStore } from '@/core/store/store';
import type { Appointment } from '../../../backend/records';
import { testPractice } from '../../../tests/testPractice';
import { saveRequest } from './olderRequest';
import { convertToReducerObjPrescription, getReducedArrObj } from './olderSaved';
import {
  RESET_DATA,
  SET_AUTO_FILL_Drugs,
  SET_DATA_FOR_PRESCRIPTION,
  SET_RX_VITALS,
} from './olderSlice';
import { initialOlderPrescription, type OlderPrescriptionState } from './olderState';
import {
  AutoFillDataRX,
  AutoSavePrescription,
  getRequestObjSavePrescription,
  LAST_SAVED_PRESCRIPTION,
} from './olderWorker';

const doctor = { user_id: '2001', user_type: 'Doctor' };
const opened = (textual: object) =>
  convertToReducerObjPrescription(textual, false, '7', {}, false) as OlderPrescriptionState;

describe('a saved prescription', () => {
  test.each([
    ['5 Days', '5', 0, '5 days'],
    ['2 weeks', '2', 1, '2 weeks'],
    ['3 Month', '3', 2, '3 months'],
    ['5', '5', undefined, '5'],
    ['Till next visit', 'Till next visit', undefined, 'Till next visit'],
  ])('keeps a duration of %s', (saved, duration, freqUnit, sent) => {
    const state = opened({ medications: [{ drug_name: 'Zinc', duration: saved }] });
    expect(state.medication[0]).toMatchObject({ duration, freqUnit });
    expect(saveRequest(state, doctor).medication[0].duration).toBe(sent);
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
  const { practice, signedInAs } = testPractice();
  const SAVE = 'POST doctor/add-edit-e-prescription';
  const VITALS = 'POST api/v1/doctor/add-edit-vitals';
  const dispatch = (type: string, payload?: unknown) => AppStore.dispatch({ type, payload } as any);
  const state = () => AppStore.getState().PresciptionIntitals;
  const calls = (wanted: string) =>
    practice.journal.calls.filter(({ operation }) => operation === wanted);
  const until = async (isSo: () => unknown) => {
    while (!isSo()) await new Promise((next) => setTimeout(next, 5));
  };
  let visit: Appointment;

  beforeEach(async () => {
    await signedInAs('doctor');
    visit = practice.records.appointments.find(
      ({ doctor_id, consultation_type, vitals }) =>
        doctor_id === '2001' && consultation_type === 0 && !!vitals,
    )!;
    dispatch(RESET_DATA);
  });

  test('saves the last of several requests, tells how long ago, and not after a refusal', async () => {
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
    const told: number[] = [];
    const listening = AppEventBus.addListener(LAST_SAVED_PRESCRIPTION, (count) => told.push(count));
    const save = (complaints: string) => {
      const request = { ...saveRequest(opened({ complaints }), doctor), appointment_id: visit.id };
      dispatch(AutoSavePrescription, request);
    };
    for (const complaints of ['F', 'Fe', 'Fever']) save(complaints);
    await until(() => told.length);
    expect(calls(SAVE)).toHaveLength(1);
    expect(visit.prescription!.sections.chief_complaints).toMatchObject([{ title: 'Fever' }]);
    jest.advanceTimersByTime(80_000);
    expect(told).toEqual([0, 1, 2, 0, 1]);

    practice.faults.add({ operation: SAVE, times: 1, reply: { statusCode: 500, message: 'Away' } });
    save('Fever<br>Cough');
    await until(() => Snackbar.current());
    expect(Snackbar.current()?.text).toBe('Away');
    jest.advanceTimersByTime(60_000);
    expect(told).toHaveLength(5);
    listening.remove();
    jest.useRealTimers();
  });

  test('vitals go along with a request, unless nobody has loaded or typed any', async () => {
    const taken = visit.vitals!.weight;
    dispatch(SET_DATA_FOR_PRESCRIPTION, { appointment_id: visit.id });
    getRequestObjSavePrescription(state());
    const { vitals } = initialOlderPrescription;
    dispatch(SET_RX_VITALS, { ...vitals, weight: { ...vitals.weight, value: '71.5' } });
    expect(visit.vitals!.weight).toBe(taken);
    expect(getRequestObjSavePrescription(state())).toMatchObject({ weight: '71.5' });
    await until(() => visit.vitals!.weight === '71.5');
    expect(calls(VITALS)).toHaveLength(1);
  });

  test('finds drugs once the typing pauses', async () => {
    const search = (search_text: string) =>
      dispatch(AutoFillDataRX, { search_field: 'drug_name', search_text, user_type: '1' });
    search('par');
    search('paracetamol');
    await until(() => state().autoFillDrugs.length);
    expect(calls('POST doctor/search-drug-for-autofill')).toHaveLength(1);
    expect(state().autoFillDrugs[0]._source.drug_name).toContain('Paracetamol');
    dispatch(SET_AUTO_FILL_Drugs, []);
    expect(state().autoFillDrugs).toEqual([]);
  });
});
