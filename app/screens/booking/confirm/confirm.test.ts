import { toMoment } from '@/core/time/india';
import { feeRows } from '../payment/feeRows';
import { billOf, paymentParams } from './bill';
import { initialRelationship, isAdult, validateAllFields } from './relationship';

test.each([
  ['2006-03-06', false],
  ['2005-03-06', true],
  [undefined, true],
])('born %s is an adult on 6 March 2024: %s', (dob, is) => {
  expect(isAdult(dob, toMoment('2024-03-06 10:00'))).toBe(is);
});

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
  expect(Object.keys(errors)).toEqual(lacking);
});

test('a reply without an amount is no free visit', () => {
  expect(billOf({ RequestData: { amount: null as never } })).toBeUndefined();
  expect(billOf({ RequestData: { amount: 0 } })).toMatchObject({ amount: 0, receiptName: 'NA' });
});

test('an advance is shown as such', () => {
  const bill = billOf({ RequestData: { amount: 529.55, txnid: 'T1', doctor_fee: 900 } })!;
  const params = paymentParams({ ...bill, summary: { partial_amount: 500 } }, {}, {});
  expect(feeRows(params)[0]).toEqual({ label: 'Part Fee', amount: 'Rs 500' });
});
