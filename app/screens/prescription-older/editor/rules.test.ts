/** @jest-environment ./tests/losAngeles.js */
import { saveRequest } from '../request';
import { convertToReducerObjPrescription } from '../saved';
import { blankDrug } from '../state';
import { checkIfChangesAreMade, prefilledState, templateContent } from './prefill/copying';
import { pastEntries, pastListRequest } from './prefill/entries';
import { followUpAfter, getCurrentSelected, wasSavedBefore, withDuration, withUnit } from './rules';
import { saveManner, templateNameError } from './summary/rules';

const opened = (textual: object, isFromCall = false) =>
  convertToReducerObjPrescription(textual, isFromCall, '7', { patient_gender: 'Female' }, false, {
    weight: 60,
    height: 160,
    bmi: null,
  });

test.each([
  ['0', '01-Jan-2026'],
  [' +7 days', '08-Jan-2026'],
  ['400', '05-Feb-2027'],
  ['-5', '20-Mar-2026'],
  ['', ''],
  ['a7', '20-Mar-2026'],
  ['99999999999', '20-Mar-2026'],
])('"%s" days from the first hour of the year in India give %s', (days, shown) => {
  const now = new Date('2025-12-31T19:00:00Z');
  expect(getCurrentSelected(followUpAfter(days, '2026-03-20', now))).toBe(shown);
});

test.each([
  ['7', 'Fever', false, true],
  ['7', '', true, false],
  ['8', 'Fever', false, false],
])('only its own call tells whether appointment %s was saved', (id, complaints, said, expected) => {
  const params = { appointmentId: id, isPreviousLoaded: said };
  expect(wasSavedBefore(opened({ complaints }, true), params)).toBe(expected);
});

describe('a prefill', () => {
  test('brings no drug that was taken off its template', () => {
    const medications = [{ drug: 'Aspirin', deleted_at: 'NOW()' }, { drug: 'Zinc' }];
    expect(templateContent({ medications }, true).medications).toMatchObject([{ drug: 'Zinc' }]);
  });

  test('never brings vitals, sex or follow-up, and leaves them when it is switched off', () => {
    const follow_up_date = '2026-03-25';
    const open = opened({ complaints: 'Typed', relevance_history: 'Asthma', follow_up_date }, true);
    const copy = {
      complaints: 'Fever',
      follow_up_date: '2026-04-01',
      patient_weight: '95',
      patient_gender: 'male',
      vitals: [{ weight: 95 }],
    };
    const filled = prefilledState(open, copy);
    const emptied = prefilledState(filled);
    expect(filled.patient_info.cheifComplaints[0].value).toBe('Fever');
    expect(checkIfChangesAreMade(emptied)).toBe(false);
    expect([filled.follow_up_date, emptied.follow_up_date]).toEqual([open.follow_up_date, '']);
    for (const state of [filled, emptied]) {
      expect(state).toMatchObject({
        appointment_id: '7',
        isFromVideoCall: true,
        isLMPVisible: true,
        vitals: { weight: { value: '60' } },
        patient_info: { weight: '' },
      });
    }
  });

  test('asks before it replaces what was written, but not what another one has brought', () => {
    const filled = prefilledState(opened({}), { complaints: 'Fever' });
    const medication = [{ ...blankDrug(true), drug: 'Zinc' }];
    const unnamed = [{ ...blankDrug(true), frequency: '1-0-1' }];
    const asked = [
      checkIfChangesAreMade(opened({})),
      checkIfChangesAreMade({ ...opened({}), medication }),
      checkIfChangesAreMade(filled, filled),
      checkIfChangesAreMade({ ...filled, medication }, filled),
      checkIfChangesAreMade({ ...filled, medication: unnamed }, filled),
    ];
    expect(asked).toEqual([false, true, false, true, true]);
  });

  test.each([
    ['Rest', {}, 'Rest'],
    ['Rest', { doctor_notes: '' }, 'Rest'],
    ['Rest', undefined, ''],
    ['Rest', { doctor_notes: 'Sleep' }, 'Sleep'],
    [undefined, {}, undefined],
  ])(
    'leaves the notes %j, unless %j has some or empties all: the save says %j',
    (notes, copy, sent) => {
      const filled = prefilledState(opened({ doctor_notes: notes }), copy);
      expect(saveRequest(filled, {}).doctor_notes).toBe(sent);
    },
  );

  test('reads the templates of both editors', () => {
    const current = { chief_complaints: [{ title: 'Fever' }], doctor_notes: 'Private' };
    expect(templateContent(current, true)).toEqual({ complaints: 'Fever' });
    const older = { complaints: 'Cough', drug_info: [{ drug: 'ORS' }] };
    expect(templateContent(older, false)).toEqual({
      complaints: 'Cough',
      medications: [{ drug: 'ORS' }],
    });
  });

  test('lists shared and saved consultations together, the newest first', () => {
    const shared = (end_time: string, consultation_type = '0') => ({
      textual: {
        appointment_date: '2026-03-01',
        end_time,
        patient_name: end_time,
        consultation_type,
      },
    });
    const entries = pastEntries({
      prescription_data: [
        shared('12:15 AM', ''),
        shared('12:30 PM', '6'),
        { textual: null },
        shared('01:00 PM'),
      ],
      past_saved_appointments: [
        {
          appointment_date: '2026-03-01',
          appointment_end_date_time: '2026-03-01 07:15:00+00:00',
          appointment_type: 'Online',
          consultation_type: 'regular',
          patient_name: '12:45 PM',
        },
      ],
    });
    expect(entries[0].label).toBe('1st March 2026 - ');
    expect(
      entries.map((one) => [one.patientName, one.consultationType, one.procedureName]),
    ).toEqual([
      ['01:00 PM', 'Online Consultation', 'Regular'],
      ['12:45 PM', 'Online Consultation', 'regular'],
      ['12:30 PM', 'Inclinic', 'Follow-Up'],
      ['12:15 AM', '', ''],
    ]);
  });

  test("asks for the appointment's doctor when staff edit", () => {
    const params = { appointmentId: '7', appointment: { doctor_id: '2001' } };
    expect(pastListRequest(params, { user_id: '5', user_type: 'Staff' }).doctor_id).toBe('2001');
    expect(pastListRequest(params, { user_id: '5', user_type: 'doctor' }).doctor_id).toBe('5');
  });
});

describe('the summary', () => {
  test.each([
    [false, false, false, 'created'],
    [false, false, true, 'edited'],
    [false, true, true, undefined],
    [true, true, true, 'shared'],
  ])(
    'share %s, previewed %s, saved before %s: %s',
    (isShare, wasPreviewed, isPreviousLoaded, status) => {
      expect(saveManner({ isShare, wasPreviewed, isPreviousLoaded })).toEqual({
        share_prescription: isShare,
        auto_save: !isShare,
        prescription_status: status,
      });
    },
  );

  test.each([
    [' ', 'Please enter the template name.'],
    ['FEVER', 'Template with same name already exists.'],
    [' Fever ', 'Template with same name already exists.'],
    ['Fevers', ''],
  ])('the template name "%s"', (name, error) => {
    expect(templateNameError(name, [{ label: 'Fever' }])).toBe(error);
  });
});

test.each([
  ['2 to 3 weeks', '2 to 3'],
  ['10d', '10'],
  ['3 mo', '3'],
  ['days', ''],
  ['Till next visit', 'Till next visit'],
  ['Alternate days', 'Alternate days'],
])('a chosen unit leaves of "%s" only "%s"', (typed, duration) => {
  expect(withUnit({ ...blankDrug(true), duration: typed }, 1)).toEqual({ duration, freqUnit: 1 });
});

test.each([
  ['Till next visit', '10', '10 days'],
  ['3 Weeks', '4', '4 weeks'],
  ['2 to 3 weeks', '2 to 4 weeks', '2 to 4 weeks'],
  ['2 to 3 weeks', '4', '4 weeks'],
])('"%s", typed over with "%s", is taken for %s', (saved, typed, sent) => {
  const state = opened({ medications: [{ drug: 'Zinc', duration: saved }] });
  const medication = state.medication.map((row) => ({ ...row, ...withDuration(row, typed) }));
  expect(saveRequest({ ...state, medication }, {}).medication[0].duration).toBe(sent);
});
