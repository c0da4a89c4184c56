/*
 * Checks the confirm step's rules on plain values, without rendering: who is an adult, what a form
 * lacks, which edits keep a booking the same visit, and how replies become bills. The last cases
 * run a bill through `paymentParams` into `feeRows`, to see that the rows shown sum to the amount
 * charged.
 */
import { toMoment } from '@/core/time/india';
import { feeRows } from '../payment/feeRows';
import { billOf, paymentParams } from './bill';
import { isSameVisit } from './correction';
import { initialRelationship, isAdult, validateAllFields } from './relationship';

// `now` is fixed, so the ages hold on any day: the first is exactly 18, which fails `> 18`, the
// second is 19.
test.each([
  ['2006-03-06', false],
  ['2005-03-06', true],
  [undefined, true],
])('born %s is an adult on 6 March 2024: %s', (dob, is) => {
  expect(isAdult(dob, toMoment('2024-03-06 10:00'))).toBe(is);
});

// A missing type parses to NaN and falls back to SELF, hence the same result as '0'. Type '2'
// shows that the declaration is needed even when nothing else is demanded.
test.each([
  ['0', true, ['is_accept_terms']],
  [undefined, true, ['is_accept_terms']],
  ['2', false, ['is_accept_terms', 'is_accept_non_self_terms']],
  [
    '1',
    true,
    [
      'is_accept_terms',
      'is_accept_non_self_terms',
      'caregiverName',
      'caregivergovtID',
      'caregiverageProof',
    ],
  ],
])('an empty form of type %s, strictly %s, lacks %j', (type, isStrict, lacking) => {
  const errors = validateAllFields(initialRelationship(type, []), {
    name: isStrict,
    papers: isStrict,
  });
  // Compares order too: the keys come in the order of the checks in `validateAllFields`.
  expect(Object.keys(errors)).toEqual(lacking);
});

test.each([
  ['the purpose', true, { purpose_of_appointment: 'Fever' }],
  ['a field that is new in the registration', true, { blood_group: 'B+' }],
  ['one more report', true, { prev_prescription: [{ value: 'scan' }, { value: 'x-ray' }] }],
  ['a report less', false, { prev_prescription: [] }],
  ['another slot', false, { appointment_slot_id: 8 }],
  ['another time of the slot', false, { appointment_start_time: '10:30 AM' }],
  ['another name', false, { name: 'Meera' }],
  ['another number for notices', false, { whatsapp_number: '9845011246' }],
])('%s before paying leaves it the same visit: %s', (_, is, change: object) => {
  // There is no `patient_account_id`, so name and date of birth are compared as well; that is why
  // another name makes another visit. Reports are matched by `value` alone.
  const placed = {
    name: 'Ravi',
    appointment_slot_id: 7,
    prev_prescription: [{ name: 'Scan.pdf', value: 'scan' }],
  };
  expect(isSameVisit(placed, { ...placed, ...change })).toBe(is);
});

test('a reply without an amount is no free visit', () => {
  // `null` passes the check for undefined but parses to NaN, so no bill results; a real 0 does
  // give one.
  expect(billOf({ RequestData: { amount: null as never } })).toBeUndefined();
  expect(billOf({ RequestData: { amount: 0 } })).toMatchObject({ amount: 0, receiptName: 'NA' });
});

// The whole: 690 + 5.85 + 32.5 - 40 = 688.35. The advance: 300 + 2.7 + 15 = 317.7, where neither
// the full fee nor the discount counts.
test.each([
  [
    'the whole',
    0,
    688.35,
    { doctor_fee: 690, gst_on_convenience_fee: 5.85, convenience_fee: 32.5 },
  ],
  ['an advance', 300, 317.7, { doctor_fee: 690, gst_on_convenience_fee: 2.7, convenience_fee: 15 }],
])('of %s the rows add up, though there is a discount', (_, partial_amount, amount, fees) => {
  const bill = billOf({ RequestData: { amount, txnid: 'T1', ...fees } })!;
  // A `partial_amount` of 0 becomes -1 in `paymentParams`, its mark for no advance.
  const summary = { partial_amount, total_discount: 40 };
  const rows = feeRows(paymentParams({ ...bill, summary }, {}, {}));
  const sum = rows.reduce((all, row) => all + Number(row.amount.replace('Rs ', '')), 0);
  expect(sum).toBeCloseTo(amount);
  // Params and summary name no doctor, so the label starts straight with "'s".
  expect(rows[0].label).toBe(partial_amount ? 'Part Fee' : "'s Consultation Fee");
});
