import { durations, getConsultationDuration, procedureSlotType, slotTypeOf } from '../durations';
import { clinicStaff, ownDoctor } from '../who.fixture';
import {
  discountedFee,
  emptyForm,
  type FeeForm,
  procedureBody,
  procedureForm,
  typeBody,
  typeForm,
  validate,
  withDiscount,
  withFee,
} from './feeForm';

const filled = (type: number, changes: Partial<FeeForm> = {}): FeeForm => ({
  ...emptyForm(type),
  durationSelectedIndex: durations.indexOf(3),
  consultationFees: '499',
  name: 'ECG',
  ...changes,
});

test.each([
  ['499', '', 528.44],
  ['499', '10', '475.60'],
  ['1000', '', 1059],
  ['1000', '10', '953.10'],
  ['100', '', 105.9],
  ['abc', '10', ''],
])('a fee of %s with the discount "%s" is %s for patients', (fee, discount, seen) => {
  expect(discountedFee(fee, discount)).toBe(seen);
});

test('every duration comes back from its code, and from the minutes of a procedure', () => {
  expect(durations.map(slotTypeOf)).toEqual([7, 6, 4, 5, 10, 0, 20, 25, 1, 2, 3]);
  expect(durations.map((each) => getConsultationDuration(slotTypeOf(each)))).toEqual(durations);
  expect(durations.map((each) => getConsultationDuration(`${each}`, true))).toEqual(durations);
  const procedure = { procedure_name: 'ECG', slot_type: '3' };
  expect(procedureSlotType({ ...procedure, consultation_duration: 3 })).toBe('6');
  expect(procedureSlotType({ ...procedure, consultation_duration: 60 })).toBe(3);
});

test('a blank discounted fee is worked out, and several records fill nothing', () => {
  const record = {
    slot_type: '2',
    fees: '1000',
    discount_percentage: '10',
    discounted_amount: ' ',
  };
  expect(typeForm(0, [record])).toMatchObject({
    discountedAmount: '953.10',
    durationSelectedIndex: durations.indexOf(45),
  });
  expect(typeForm(0, [record, record])).toEqual(emptyForm(0));
});

test('what is no discount is not taken, and a fee is never below zero', () => {
  const typed = (text: string) => withDiscount(filled(0, { discount: '1' }), text).discount;
  expect(['12.', '12.5', '', '12.555', '-'].map(typed)).toEqual(['12.', '12.5', '', '1', '1']);
  expect(withFee(filled(0), '-5').consultationFees).toBe('0');
});

test.each<[number, Partial<FeeForm>, string[], boolean]>([
  [0, { consultationFees: '007' }, [], true],
  [0, { consultationFees: '100.5', durationSelectedIndex: -1 }, ['duration', 'fee'], false],
  [0, { consultationFees: '1e3', validityInDays: '' }, ['fee'], false],
  [1, { consultationFees: '', validityInDays: ' ' }, ['fee', 'days'], false],
  [1, {}, ['days'], false],
  [1, { validityInDays: '0' }, [], true],
  [4, { name: ' ' }, ['name'], false],
  [4, { discount: '120', paymentEnabled: false }, [], false],
  [5, { discount: '120' }, [], true],
])('type %i with %j has the messages %j', (type, changes, fields, isValid) => {
  const result = validate(filled(type, changes));
  expect([Object.keys(result.errors), result.isValid]).toEqual([fields, isValid]);
});

test('a type is sent with its code, a procedure with its minutes', () => {
  const ofType = typeBody(filled(5), ownDoctor);
  expect(ofType).toMatchObject({ slot_type: 6, doctor_id: 'U1', user_type: 1 });
  expect(Object.keys(ofType).filter((key) => /staff|clinic|procedure/.test(key))).toEqual([]);

  const entry = { id: '9', procedure_name: 'ECG', consultation_duration: '2', fees: '100' };
  expect(procedureBody(procedureForm({ ...entry, is_active: 'False' }), clinicStaff)).toEqual({
    'authorizer-principal-id': { agent: 'app', user_id: 'S7', user_type: 4 },
    user_type: 4,
    staff_id: 'S7',
    doctor_id: 'D1',
    clinic_id: 'C3',
    consultation_type: 4,
    fees: '100',
    consultation_fees: '100',
    discount_percentage: '',
    discounted_amount: 105.9,
    reduced_day_count: '',
    instruction: '',
    add_instructions: '',
    enable_online_payment: false,
    consultation_duration: 2,
    procedure_name: 'ECG',
    consultation_method: 'False',
    enable_procedure: false,
    procedure_id: '9',
  });
});
