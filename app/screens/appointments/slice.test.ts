import type { Action } from '@/core/store/action';
import { appointment } from './appointment.fixture';
import { cardFields } from './cardModel/cardFields';
import type { AppointmentCardModel, DayAppointment } from './cardModel/types';
import * as actions from './slice';

const context = { now: new Date(2024, 4, 10, 12), user: {} };
const card = (appointment_id: string, changes: Partial<DayAppointment>): AppointmentCardModel => {
  const record = appointment({ appointment_id, ...changes });
  return Object.assign(record, cardFields(record, context));
};

// In the order of their times.
const day = [
  card('a', { patient_name: 'Meera', rank: 3, prescription_status: 'shared' }),
  card('b', { patient_name: 'Arif', rank: 1, appointment_status: 'checked in', doctor_id: '12' }),
  card('c', { patient_name: 'Zoya', rank: 2, partial_payment_filter: true }),
  card('d', { patient_name: '', appointment_status: 'cancelled', prescription_status: 'edited' }),
  card('e', { appointment_consultation_type: 4, procedure_name: 'Root Canal', doctor_id: '12' }),
  card('f', { appointment_consultation_type: 0, appointment_payment_method: 'online' }),
  card('g', { appointment_consultation_type: 2, appointment_payment_method: 'online' }),
];

type Step = [type: keyof typeof actions, payload?: unknown];
const run = (...steps: Step[]) =>
  steps.reduce(
    (state, [type, payload]) => actions.DoctorApptReducer(state, { type, payload } as Action),
    actions.DoctorApptReducer(undefined, { type: 'SET_APPOINTMENTS', payload: day }),
  );
const shown = (state: actions.DoctorApptState) =>
  state.filtered_list.map(({ appointment_id }) => appointment_id).join('');

const everyDoctor = { index: 0, value: 1 };
const filters = (changes: object): Step => [
  'SET_SELECTED_FILTERS',
  { selectedDocs: everyDoctor, ...changes },
];

test.each<[what: string, steps: Step[], list: string]>([
  ['in the clinic', [], 'abcde'],
  ['tele-consultations', [['SET_CONSULT_CATEGORY', 1]], 'f'],
  [
    'instant ones, whatever the type',
    [['SET_CONSULT_CATEGORY', 2], filters({ selectedConsultationType: { index: 1, value: '' } })],
    'g',
  ],
  ['one doctor', [filters({ selectedDocs: { index: 2, value: '12' } })], 'be'],
  ['a procedure', [filters({ selectedConsultationType: { index: 4, value: 'root canal' } })], 'e'],
  ['latest first', [filters({ sortByOption: { index: 1, value: 2 } })], 'edcba'],
  ['by name, the unnamed last', [filters({ sortByOption: { index: 2, value: 3 } })], 'baecd'],
  ['not shared yet', [filters({ presSelectedFilter: { index: 2, value: '' } })], 'd'],
  ['no prescription', [filters({ presSelectedFilter: { index: 3, value: '' } })], 'bce'],
  ['a status', [['SET_CONSULT_STATUS', 'cancelled']], 'd'],
  ['paid in part, counted for cash too', [['SET_PAYMENT_METHOD', 'partial']], 'c'],
  [
    'the queue of two doctors by rank',
    [
      ['SET_QUEUE_SELECTED', true],
      [
        'QUEUE_SET_SELECTED_DOCTOR',
        [
          { index: 1, value: '31' },
          { index: 2, value: '12' },
        ],
      ],
    ],
    'beca',
  ],
  ['a queue without doctors', [['SET_QUEUE_SELECTED', true]], ''],
])('shows %s', (_what, steps, list) => {
  expect(shown(run(...steps))).toBe(list);
});

test('counts follow the filters before them; a status nobody has empties the list', () => {
  expect(run().apptCount).toEqual({
    all: 5,
    confirmed: 3,
    'checked in': 1,
    'in progress': 0,
    completed: 0,
    cancelled: 1,
    'no show': 0,
    cash: 5,
    online: 0,
    partial: 1,
  });
  expect(run(['SET_CONSULT_STATUS', 'completed'])).toMatchObject({
    filtered_list: [],
    apptCount: { all: 5, confirmed: 3, cash: 0, partial: 0 },
  });
});

test('each view keeps its own doctors and chips; a new day or category leaves the queue', () => {
  const listDoctor = { index: 2, value: '12' };
  const queueDoctors = [{ index: 1, value: '31' }];
  const inQueue: Step[] = [
    filters({ selectedDocs: listDoctor }),
    ['SET_CONSULT_STATUS', 'confirmed'],
    ['SET_QUEUE_SELECTED', true],
    ['QUEUE_SET_SELECTED_DOCTOR', queueDoctors],
    ['SET_PAYMENT_METHOD', 'cash'],
  ];
  expect(run(...inQueue)).toMatchObject({
    selectedDocs: queueDoctors,
    consultation_status: 'all',
    payment_method: 'cash',
  });
  expect(run(...inQueue, ['SET_QUEUE_SELECTED', false])).toMatchObject({
    selectedDocs: listDoctor,
    consultation_status: 'confirmed',
    payment_method: 'all',
  });
  const tomorrow = new Date(2024, 4, 11);
  expect(run(...inQueue, ['SET_SELECTED_DATE_DASHBOARD', tomorrow])).toMatchObject({
    selectedDate: tomorrow,
    isQueueSelected: false,
    queueSelectedDoctor: [],
    listSelectedDoctor: everyDoctor,
    listConsultationStatus: 'confirmed',
  });
  expect(run(...inQueue, ['SET_CONSULT_CATEGORY', 0])).toMatchObject({
    isQueueSelected: false,
    selectedDocs: everyDoctor,
    listSelectedDoctor: listDoctor,
    listConsultationStatus: 'all',
    queuePaymentMethod: 'all',
  });
});
