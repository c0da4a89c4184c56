import { parseDrugRespToReducer } from './drugRows';
import { getObstetricDetails } from './obstetric';
import {
  CREATE_DIAGNOSIS_ARRAY,
  ON_CHANGE_TEXT_DIAGNOSIS_ARRAY,
  PRESCRIPTION_LAST_SAVE,
  RESET_OBSTETRIC_DETAILS,
  RESET_PRESCRIPTION_REDUCER,
  prescriptionReducer as reduce,
  SET_DOCTOR_NOTES,
  SET_MEDICATION,
  SET_MEDICATION_INDEX_VAL,
  SET_MENSTRUAL_HISTORY,
  SET_OBSTETRIC_DETAILS,
  SET_OBSTETRIC_HISTORY,
  SET_PRESCRIPTION_DATA,
  SET_PRESCRIPTION_LMP,
  SET_RX_VITALS,
} from './slice';
import { getDefaultVitals } from './vitals';

const run = (...actions: [type: string, payload?: unknown][]) =>
  actions.reduce(
    (state, [type, payload]) => reduce(state, { type, payload }),
    reduce(undefined, { type: 'start' }),
  );

const vitals = getDefaultVitals();
vitals.lmp.value = '12';
vitals.weight.value = '60';
const ofAWoman: [string, unknown][] = [
  [SET_PRESCRIPTION_LMP, true],
  [SET_MENSTRUAL_HISTORY, [{ title: 'Regular cycles' }]],
  [SET_OBSTETRIC_HISTORY, { gravidity: '2' }],
  [SET_RX_VITALS, vitals],
];
const womensPart = ({ menstrualHistory, obstetricHistory, vitals }: ReturnType<typeof run>) => [
  menstrualHistory.length,
  obstetricHistory.gravidity,
  vitals.lmp.value,
  vitals.weight.value,
];

test.each<[string, [string, unknown], unknown[]]>([
  ['the patient is no woman', [SET_PRESCRIPTION_LMP, false], [0, '', '', '60']],
  ['data says so', [SET_PRESCRIPTION_DATA, { isLMPVisible: false }], [0, '', '', '60']],
  ['other data comes', [SET_PRESCRIPTION_DATA, { doctorNotes: 'x' }], [1, '2', '12', '60']],
])("when %s, a woman's history is kept only for a woman", (_when, action, expected) => {
  expect(womensPart(run(...ofAWoman, action))).toEqual(expected);
  expect(vitals.lmp.value).toBe('12');
});

test('what became known of a saved drug never changes another one', () => {
  const drugs = ['1', '2', '3'].map((id) => parseDrugRespToReducer({ id, drug: `drug ${id}` }));
  const change = (payload: object) =>
    run([SET_MEDICATION, drugs], [SET_MEDICATION_INDEX_VAL, payload]).medication.map(
      ({ unit }) => unit,
    );
  const unit = { key: 'unit', val: 'ml' };
  expect(change({ ...unit, drugIndex: 0, doctor_drug_id: 3 })).toEqual([null, null, 'ml']);
  expect(change({ ...unit, drugIndex: 0, doctor_drug_id: '9' })).toEqual([null, null, null]);
  expect(change({ ...unit, drugIndex: 1 })).toEqual([null, 'ml', null]);
  expect(run([SET_MEDICATION_INDEX_VAL, unit]).medication).toEqual([]);
});

test('a reset leaves nothing of the patient, only what there is to choose from', () => {
  const drugDropdownData = { frequency: ['1-0-1'] };
  const fresh = run();
  const state = run(
    ...ofAWoman,
    [SET_DOCTOR_NOTES, 'x'],
    [SET_PRESCRIPTION_DATA, { drugDropdownData }],
    [RESET_PRESCRIPTION_REDUCER],
  );
  expect(state).toEqual({ ...fresh, drugDropdownData });
});

test('a pregnancy that is taken back leaves the note', () => {
  const lmp_date = '01 Mar, 2026';
  const { obstetricDetails } = run(
    [SET_OBSTETRIC_DETAILS, { lmp_date, cycle_length: 30, note: 'Twins before' }],
    [RESET_OBSTETRIC_DETAILS],
  );
  expect(obstetricDetails).toEqual({ ...getObstetricDetails(), note: 'Twins before' });
});

test('a description is written without changing the state before', () => {
  const before = run([CREATE_DIAGNOSIS_ARRAY, { title: 'Migraine', description: '' }]);
  const payload = { indexDiag: 0, fromDiag: 'description', descriptiontextDiag: 'Since May' };
  const after = reduce(before, { type: ON_CHANGE_TEXT_DIAGNOSIS_ARRAY, payload });
  expect([before, after].map(({ diagnosis }) => diagnosis[0].description)).toEqual([
    '',
    'Since May',
  ]);
});

test.each([
  [0, 'just now'],
  ['1', '20 seconds ago'],
  [2, '40 seconds ago'],
  [3, '40 seconds ago'],
])('tick %s says %s', (tick, text) => {
  expect(run([PRESCRIPTION_LAST_SAVE, tick]).lastSaved).toBe(`Last saved ${text}`);
});
