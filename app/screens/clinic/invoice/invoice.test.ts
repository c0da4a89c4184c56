/*
 * Checks the sums and payment rules of an invoice all the way from the backend's reply to the
 * payload that is posted. Small factories build the replies, readInvoice turns them into an
 * invoice, withStored adds the payments already on record, and the row and payment functions then
 * edit it. Expectations are set on the amounts, the summary text, the row errors and the payload.
 * Several cases start from the same invoice, so an edit has to return a new one and leave its
 * input as it was.
 */
import { amountsOf } from './amounts';
import { withStored } from './merging';
import { invoicePayload } from './payload';
import {
  AMOUNT_ERROR,
  addPayment,
  amountError,
  canSubmit,
  changePayment,
  newPayments,
  offeredMethods,
  posted,
  refundRow,
  showsPayments,
} from './payments';
import type { Invoice, ReceiptDetail } from './records';
import { readInvoice, withoutRow, withRow } from './rows';
import { summaryOf } from './summary';
import { getDateTime, markedDateTime } from './times';

/**
 * One fee fills the consultation fee, the subtotal and the total, which suits a booking without
 * discount or charges. Whatever is passed in more is spread last and wins, so a discounted booking
 * has to give its own total too.
 */
const detail = (fee: number, more: ReceiptDetail = {}): ReceiptDetail => ({
  appointment_id: '1',
  payment_method: 'Cash',
  consultation_type: 'regular',
  consultation_fee_in_rupees: fee,
  subtotal_in_rupees: fee,
  total_fee_in_rupees: fee,
  ...more,
});
const raising = (...appointment_details: ReceiptDetail[]) =>
  readInvoice({ appointment_details }, false, 'a');
const paidOnline = detail(500, {
  payment_method: 'Online',
  discount_on_consultation_fee_in_rupees: 50,
  total_fee_in_rupees: 450,
});
const dressing = { procedureName: 'Dressing', consultation_fee_in_rupees: 300, subTotal: 300 };
/**
 * Hands over the pending amount as amountsOf gives it, negative when money is owed back. Turning
 * -50 into a posted 0 is left to invoicePayload.
 */
const payloadOf = (invoice: Invoice) =>
  invoicePayload(invoice, { appointmentId: '1' }, { user_id: '7' }, amountsOf(invoice).pending);
const errorsOf = (invoice: Invoice) => invoice.payments.map((row) => amountError(invoice, row));
/**
 * Flattens a section into strings, its heading first and then its lines, so that order and
 * formatting are compared along with the amounts.
 */
const sectionsOf = (invoice: Invoice) =>
  summaryOf(invoice).sections.map((section) =>
    [section, ...section.lines].map(({ label, value }) => `${label} ${value}`),
  );

/**
 * Types payments in as a user would. The first goes into the row that is already there, so the
 * invoice must come with exactly one payment row; for each further one a row is added first, which
 * keeps index and row in step.
 */
function paying(invoice: Invoice, ...payments: [method: string, amount: string][]): Invoice {
  return payments.reduce((before, [payment_method, amount], index) => {
    const now = index > 0 ? addPayment(before) : before;
    return changePayment(now, now.payments[index].key, { payment_method, amount });
  }, invoice);
}

it('owes back what was paid for a procedure that is cancelled', () => {
  // The subtotal holds the charges: 500 + 10 + 1.8 = 511.8. The odd casing of the method must
  // still count as online.
  const booked = detail(500, {
    payment_method: 'Paid ONLINE',
    subtotal_in_rupees: 511.8,
    discount_on_consultation_fee_in_rupees: 50,
    partial_amount: 200,
    convenience_fee_in_rupees: 10,
    gst_in_rupees: 1.8,
  });
  const added = detail(300, { check_in_id: 9, consultation_type: 6, discount_percent: 10 });
  const reply = { original_appointment_details: [booked], additional_procedure_details: [added] };
  // The refund entry does not become a payment row but is kept apart as the invoice's refund,
  // which is why one row is expected below.
  const { invoice: opened } = withStored(readInvoice(reply, true, 'a'), [
    { payment_method: 'cash', amount: '300' },
    { payment_method: 'Refund', amount: 20, transaction_id: 'R1' },
  ]);
  const invoice = withoutRow(opened, 1);

  expect(invoice.payments).toMatchObject([{ payment_method: 'By cash', isDisabled: true }]);
  expect(invoice.initialPaidFee).toBe(211.8);
  // Paid online is 200 + 10 + 1.8 = 211.8. With the procedure cancelled the total is 511.8 - 50 =
  // 461.8, while feeSum still counts its 300. Pending is then 461.8 - 211.8 - 300 = -50.
  expect(amountsOf(invoice)).toMatchObject({ feeSum: 811.8, totalFee: 461.8, pending: -50 });
  // The refund grows from the stored 20 to the 50 now owed and keeps its stored reference.
  expect(refundRow(invoice)).toMatchObject({ amount: 50, transaction_id: 'R1' });
  expect(sectionsOf(invoice)).toEqual([
    ['Amount Paid (Online) ₹211.8', 'Partial Amount ₹200', 'Convenience Fee ₹10', 'GST ₹1.80'],
    ['Amount Paid (Paid At Clinic) ₹250.00', 'Paid Amount ₹300', 'Refund -₹50'],
  ]);
  // A procedure that is already stored stays in the payload, marked as deleted and with its
  // amounts at zero, so that the backend learns of the cancellation.
  expect(payloadOf(invoice)).toMatchObject({
    pending_amount: 0,
    additional_procedure_details: [
      {
        procedure_name: 'In-Clinic Follow-Up',
        is_deleted: true,
        final_amount_in_rupees: 0,
        inputValue: 0,
      },
    ],
  });
});

it.each([
  { added: 0, pending: -200, refund: 200 },
  { added: 150, pending: 150, refund: 200 },
  { added: 200, pending: 200, refund: 200 },
  { added: 300.1, pending: 300.1, refund: 200 },
])('asks for all of $added that is added after a refund', ({ added, pending, refund }) => {
  // The bill is 500 - 200 = 300, and 500 was paid. Until something is added, pending reads -200,
  // the same sum that the refund row shows.
  const { invoice: refunded } = withStored(raising(detail(500, { refund_in_rupees: 200 })), [
    { payment_method: 'Cash', amount: 500 },
    { payment_method: 'Refund', amount: '200' },
  ]);
  // The refund counts as paid out, so 150 more gives (300 + 150) - (500 - 200) = 150 to pay.
  // Setting the new 150 off against the 200 would ask for nothing.
  const invoice = withRow(refunded, { ...dressing, subTotal: added }, -1);
  expect([amountsOf(invoice).pending, refundRow(invoice).amount]).toEqual([pending, refund]);
});

it('asks at the desk only for what is added to a visit that was paid online', () => {
  // A partial amount of 0.004 is less than a paisa and must not bring up a partial payment line.
  const paid = raising({ ...paidOnline, partial_amount: 0.004 });
  expect([showsPayments(paid), canSubmit(paid)]).toEqual([false, true]);
  expect(sectionsOf(paid)).toEqual([
    ['Amount Paid (Online) ₹450', 'Consultation Fee ₹450', 'GST ₹0.00'],
  ]);
  expect(sectionsOf({ ...paid, isEdit: true })[0]).not.toContain('GST ₹0.00');

  // Index -1 appends a row. The bill grows from 450 to 750, so 300 is due, and the payment row
  // that paying needs appears with it.
  const longer = paying(withRow(paid, dressing, -1), ['By Cash', '300']);
  // Pending stays at 300 although 300 has been typed: a typed payment is weighed against it by
  // canSubmit and does not lower it.
  expect(amountsOf(longer)).toMatchObject({ feeSum: 800, totalFee: 750, pending: 300 });
  expect(canSubmit(longer)).toBe(true);

  // The procedure was never stored, so it leaves the payload altogether instead of going out as
  // deleted, and the payment typed for it goes too.
  const again = withoutRow(longer, 1);
  expect([again.payments, payloadOf(again).additional_procedure_details]).toEqual([[], []]);
  expect(withRow(again, dressing, -1).payments).toHaveLength(1);
});

it('tells what was paid online apart from what the desk bills of the same order', () => {
  const atDesk = detail(300, { discount_on_consultation_fee_in_rupees: 30 });
  const paid = ['Amount Paid (Online) ₹450', 'Consultation Fee ₹450', 'GST ₹0.00'];
  const order = raising(atDesk, { ...paidOnline, appointment_id: '2' });
  expect(sectionsOf(order)[0]).toEqual(paid);
  // Index 0 is the booking paid at the desk. Changing its fee must leave the online section alone.
  expect(sectionsOf(withRow(order, { consultation_fee_in_rupees: 100 }, 0))[0]).toEqual(paid);
});

it('sends each booking of an order under its own id', () => {
  const order = raising(detail(300), detail(550, { appointment_id: '2' }));
  // Only the second booking is edited, so the pending amount is 300 + 550 - 0.1 = 849.9.
  const sent = payloadOf(withRow(order, { refund_in_rupees: 0.1 }, 1));
  expect(sent).toMatchObject({
    doctor_id: '7',
    pending_amount: 849.9,
    inclinic_payment_mode: 'Cash',
  });
  // The keys are appointment ids, not positions in a list.
  expect(sent.original_appointment_details).toMatchObject({
    1: { refund_in_rupees: 0, consultation_type: null },
    2: { refund_in_rupees: 0.1, procedureName: 'In-Clinic Regular' },
  });
});

describe('payments', () => {
  const due = raising(detail(401.4));

  // 110.3 + 291.1 meets the 401.4 exactly. One paisa more puts the error on both rows, since
  // neither alone is to blame. A zero is an error in its own row, whereas a blank amount shows
  // none and merely keeps the invoice from being submitted.
  it.each([
    [['110.3', '291.1'], ['', ''], true],
    [['110.3', '291.11'], [AMOUNT_ERROR, AMOUNT_ERROR], false],
    [['0.00', '1'], [AMOUNT_ERROR, ''], false],
    [['1', ''], ['', ''], false],
  ])('of %j', (amounts, errors, isSubmitted) => {
    const invoice = paying(due, ['By Cash', amounts[0]], ['By Paytm', amounts[1]]);
    expect([errorsOf(invoice), canSubmit(invoice)]).toEqual([errors, isSubmitted]);
  });

  it('takes amounts to the paisa, ten rows, and each method once', () => {
    const invoice = paying(due, ['By Cash', '12.34']);
    for (const amount of ['12.345', '.', '1e3', '-1']) {
      // A refused amount gives back the very same invoice, which toBe checks by identity.
      expect(changePayment(invoice, invoice.payments[0].key, { amount })).toBe(invoice);
    }
    // Twelve additions to one row would make thirteen, but the list stops at ten.
    expect(Array.from({ length: 12 }).reduce(addPayment, invoice).payments).toHaveLength(10);
    expect(offeredMethods(invoice).filter(({ isDisabled }) => isDisabled)).toMatchObject([
      { label: 'By Cash' },
    ]);
  });

  it('checks them again, in sight, when the bill shrinks', () => {
    const free = { subTotal: 0 };
    // With the bill at 0, the 400 that was typed earlier is too much, though the row itself was
    // not touched.
    expect(errorsOf(withRow(paying(due, ['By Cash', '400']), free, 0))).toEqual([AMOUNT_ERROR]);
    const halfEntered = withRow(paying(due, ['By Cash', '']), free, 0);
    // Nothing is due any more, yet the half-entered row blocks submitting, so the payments have to
    // stay visible for the user to see why.
    expect([canSubmit(halfEntered), showsPayments(halfEntered)]).toEqual([false, true]);
  });

  it('never lets a typed method pass for the refund', () => {
    // withStored takes an entry whose method is exactly the refund name for a refund, so a method
    // typed that way goes out with a dot added. The listed card method loses its "By " and is not
    // marked as specified by hand.
    const invoice = paying(due, ['By Credit/Debit Card', '1'], ['reFund ', '2'], ['Cheque', '3']);
    expect(newPayments(invoice).map((row) => posted(invoice, row))).toMatchObject([
      { payment_method: 'Credit/Debit Card', amount: 1, specify_other: false },
      { payment_method: 'Refund.', specify_other: true },
      { payment_method: 'Cheque', specify_other: true },
    ]);
  });
});

it('shows the marked time as it is in India', () => {
  // Date and time given separately are already Indian time and are not shifted.
  expect(getDateTime('2024-05-01', '15:45:00', ' at ')).toBe('May 1, 2024 at 03:45 PM');
  expect(markedDateTime('2024-05-01 10:15:00+00:00', ' , ')).toBe('May 1, 2024 , 03:45 PM');
  // A time without an offset is read as UTC. Adding 5:30 to 20:00 gives 01:30 on the next day, so
  // the date moves as well.
  expect(markedDateTime('2024-05-01 20:00:00', ' , ')).toBe('May 2, 2024 , 01:30 AM');
});
