/*
 * Types sequences of entries into a draft and checks the amounts, the texts and the errors that
 * result, then what may be saved and how it is summed up.
 */
import { DISCOUNT_TOO_HIGH } from '@/components/form/DiscountField';
import { pickerEntries } from '@/screens/schedule/pickerEntries';
import {
  canSave,
  type Draft,
  draftSummary,
  FEE_TOO_LOW,
  finishedRow,
  openDraft,
  REFUND_TOO_HIGH,
  withDiscount,
  withFee,
  withRefund,
} from './draft';

const entries = pickerEntries([{ id: '8', procedure_name: 'ECG' }], {
  isInClinicConsultation: true,
});
const ecg = {
  procedure_id: 8,
  consultation_type: 4,
  consultation_fee_in_rupees: 333.3,
  subTotal: 333.3,
};
const fields = { fee: withFee, discount: withDiscount, refund: withRefund };

/** "discount 10, refund 5" */
const typed = (steps: string): Draft =>
  steps.split(', ').reduce(
    (draft, step) => {
      // A step without text, as in "fee", clears the field.
      const [field, text = ''] = step.split(' ');
      return fields[field as keyof typeof fields](draft, text);
    },
    openDraft(ecg, entries),
  );

// With 12.5 percent, 333.3 loses 41.66 and leaves 291.64. A refused entry keeps the earlier
// amounts: 15 percent off leaves less than the refund of 300, so 33.3 stands, while 4 percent
// leaves 319.97 - 300 = 19.97.
it.each([
  ['discount 12.5', 291.64, {}],
  ['discount 12.5, discount 12.345', 291.64, { discount: '12.5' }],
  ['discount 10, discount 101', 299.97, { discountError: DISCOUNT_TOO_HIGH }],
  ['discount 10, refund 299.97', 0, { refundError: '' }],
  ['discount 10, refund 299.98', 299.97, { refundError: REFUND_TOO_HIGH, refund: '' }],
  ['discount 100, refund 0.01', 0, { refundError: REFUND_TOO_HIGH }],
  ['refund 300, discount 15', 33.3, { refundError: REFUND_TOO_HIGH, discount: '' }],
  ['refund 300, discount 15, discount 4', 19.97, { refundError: '' }],
  ['refund 05, refund 5., refund 5.2', 328.1, { refund: '5.2' }],
  ['refund 100, fee 99', 233.3, { feeError: FEE_TOO_LOW, fee: '333.3' }],
  ['fee 250., fee 250..', 250, { fee: '250.' }],
  ['discount 10, fee', 0, { fee: '' }],
  ['discount 50, refund 100, fee 150, refund 70', 5, { refundError: '' }],
])('%s leaves %d', (steps, final, entriesAfter) => {
  expect(typed(steps)).toMatchObject({ ...entriesAfter, row: { final_amount_in_rupees: final } });
});

it('saves only a row that has its procedure and whose refund fits', () => {
  // The fee of 150 covers the refund of 100, but half of it is discounted and 75 does not.
  expect(canSave(typed('discount 50, refund 100, fee 150'))).toBe(false);
  // Procedure 9 is not among the entries, so it has no position; only a fixed procedure can be
  // saved like that.
  const gone = openDraft({ ...ecg, procedure_id: 9 }, entries);
  expect([canSave(gone), canSave(gone, true)]).toEqual([false, true]);
  expect(openDraft({ consultation_type: 6 }, entries).position).toBe(1);

  const draft = typed('discount 10, refund 0.97');
  expect(canSave(draft)).toBe(true);
  expect(finishedRow(draft)).toMatchObject({
    refund_in_rupees: 0.97,
    paymentMethod: 'Amount To Be Paid (Pay at Clinic)',
  });
  const { lines, total } = draftSummary(draft);
  // Skips the fee, the three taxes and the subtotal. The rest is 333.3 - 33.33 - 0.97 = 299.
  expect([...lines.slice(5), total].map(({ value }) => value)).toEqual([
    '-₹33.33',
    '-₹0.97',
    '₹299',
    '₹299',
  ]);
});
