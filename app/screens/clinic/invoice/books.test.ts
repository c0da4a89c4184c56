/*
 * Checks that the sums on the screen and the stored books agree when invoices are edited, paid and
 * refunded from two devices, with requests that get lost, arrive late or overlap. An Opened stands
 * for one device with its own copy of the invoice: a test changes the copy, submits it, and then
 * opens the visit anew to see what was stored. A submit that gives undefined has raised nothing,
 * and the tests repeat it after looking at the merged copy. The last test plays random deeds
 * against a ledger of its own.
 */
import { rupees } from '@/core/money';
import { Snackbar } from '@/core/notices/snackbar';
import { pickerEntries } from '@/screens/schedule/pickerEntries';
import * as clinic from '@/services/clinic';
import { balanceOf } from '../../../../backend/billing/money';
import { isPlain } from '../../../../backend/http/plain';
import type { Appointment } from '../../../../backend/records';
import { addVisit, Opened } from '../../../../tests/testInvoice';
import { testPractice } from '../../../../tests/testPractice';
import { amountsOf } from './amounts';
import { finishedRow, openDraft, withDiscount, withFee, withRefund } from './editor/draft';
import { addPayment, refundRow } from './payments';
import { withoutRow, withRow } from './rows';

const { practice, signedInAs, hold } = testPractice();
const POST = 'POST api/v1/add_offline_payment_details/77';
const RAISE = 'POST api/v1/resource-raise-invoice';
const EDIT = 'POST api/v1/resource-edit-invoice';
const ecg = { consultation_type: 6, consultation_fee_in_rupees: 350, subTotal: 350 };
/**
 * Taken before a test puts a spy on the module, so that post still reaches the real request while
 * the spy answers for it.
 */
const { addMultiplePaymentList: post } = clinic;

let visit: Appointment;

/** Total fee, what was paid at the desk, and what is still open or owed back. */
const sums = ({ invoice }: Opened) => {
  const { totalFee, totalPaidFee, pending } = amountsOf(invoice);
  return [totalFee, totalPaidFee, pending].map((each) => rupees(each, '')).join(' ');
};
/**
 * Opens the visit anew, so these are the stored sums and not those of a device that is still
 * editing.
 */
const books = async () => sums(await Opened.now());

beforeEach(async () => {
  await signedInAs('doctor');
  visit = addVisit(practice.records);
});
// Without this a spy on the clinic requests would stay in place for the tests that follow.
afterEach(() => jest.restoreAllMocks());

it.each([
  ['adds an ECG', ecg, -1, '₹950 ₹0 ₹950', '₹1290 ₹0 ₹1290'],
  [
    'gives a discount',
    { discount_on_consultation_fee_in_rupees: 100 },
    0,
    '₹500 ₹0 ₹500',
    '₹850 ₹0 ₹850',
  ],
])('undoes nothing when the doctor %s, and keeps what the desk has typed', async (...facts) => {
  const [, row, index, stored, both] = facts;
  await (await Opened.now()).submit();
  // Both copies are opened before either is changed, so the desk's copy is out of date once the
  // doctor has submitted.
  const [desk, doctor] = [await Opened.now(), await Opened.now()];
  doctor.change((invoice) => withRow(invoice, row, index));
  expect(await doctor.submit()).toBeDefined();

  desk.change((invoice) => withRow(invoice, { refund_in_rupees: 10 }, 0));
  desk.change((invoice) => withRow(invoice, ecg, -1));
  // The first submit only brings in the doctor's change. With the ECG the desk then sees 950 - 10
  // + 350 = 1290, while the books still say 950. With the discount both have changed row 0, and
  // 850 is 500 + 350: the desk's added row counts, its refund of 10 on that row does not.
  expect(await desk.submit()).toBeUndefined();
  expect(Snackbar.current()?.text).toContain('changed meanwhile');
  expect([sums(desk), await books()]).toEqual([both, stored]);
  expect(await desk.submit()).toBeDefined();
  expect(await books()).toBe(both);
});

it('takes the same money once when the desk and the doctor record it at once', async () => {
  const [desk, doctor] = [await Opened.now(), await Opened.now()];
  desk.pay('600');
  doctor.pay('600', 'By Paytm');
  expect(await desk.submit()).toBeDefined();
  expect(await doctor.submit()).toBeUndefined();
  // The desk's stored 600 comes first and is disabled. What the doctor typed stays behind it as an
  // open row, and is not counted as paid.
  expect(doctor.invoice.payments).toMatchObject([
    { payment_method: 'By Cash', isDisabled: true },
    { payment_method: 'By Paytm' },
  ]);
  expect(await books()).toBe('₹600 ₹600 ₹0');
});

it('owes nobody a refund for what the doctor has added and taken money for', async () => {
  const [desk, doctor] = [await Opened.now(), await Opened.now()];
  doctor.change((invoice) => withRow(invoice, ecg, -1));
  doctor.pay('900');
  expect(await doctor.submit()).toBeDefined();
  desk.pay('600');
  expect(await desk.submit()).toBeUndefined();
  // The bill is 600 + 350 = 950 with 900 paid. The 600 typed at the desk is kept but no longer
  // fits the 50 that is open, so it has to be corrected before the next submit.
  expect(sums(desk)).toBe('₹950 ₹900 ₹50');
  expect(desk.invoice.payments.at(-1)).toMatchObject({ amount: '600' });
  desk.pay('50');
  expect(await desk.submit()).toBeDefined();
  expect(await books()).toBe('₹950 ₹950 ₹0');
});

/** Without the keys of the payments nobody can tell. */
const withKeys = isPlain ? it.skip : it;

withKeys.each([
  ['corrected', (desk: Opened) => desk.pay('600')],
  [
    'entered anew',
    (desk: Opened) => {
      // Emptying the payments first makes addPayment start a new row, where the other case
      // corrects the row that was already sent.
      desk.change((invoice) => ({ ...addPayment({ ...invoice, payments: [] }) }));
      desk.pay('600');
    },
  ],
])('never says 600 when a post of 60, %s since, lands late', async (_, correct) => {
  const desk = await Opened.now();
  desk.pay('60');
  const next = jest.spyOn(clinic, 'addMultiplePaymentList');
  let deliver = () => Promise.resolve({});
  // The first post seems to fail, but its body is kept in deliver and can still arrive later.
  next.mockImplementationOnce((body) => {
    deliver = () => post(body);
    return Promise.reject('Network Error');
  });
  await desk.submit();
  correct(desk);
  // The old post of 60 lands just before the new one is sent. Only 60 may then count as paid,
  // which leaves 600 - 60 = 540 open.
  next.mockImplementationOnce((body) => deliver().then(() => post(body)));
  expect(await desk.submit()).toBeUndefined();
  expect(amountsOf(desk.invoice).totalPaidFee).toBe(60);
  expect(await books()).toBe('₹600 ₹60 ₹540');
});

it('takes a refund back whose invoice was never saved', async () => {
  const desk = await Opened.now();
  desk.pay('600');
  await desk.submit();
  const again = await Opened.now();
  const refund = (refund_in_rupees: number) =>
    again.change((invoice) => withRow(invoice, { refund_in_rupees }, 0));
  refund(250);
  // The edit is lost once, after a refund of 250 was entered.
  practice.faults.add({ operation: EDIT, times: 1, drop: true });
  expect(await again.submit()).toBeUndefined();
  refund(25);
  // The bill is now 600 - 25 = 575 with 600 paid, so 25 is owed. Had the 250 been kept as a stored
  // refund, amountsOf would still give 250 as refundDue.
  expect(amountsOf(again.invoice)).toMatchObject({ pending: -25, refundDue: 25 });
  expect(await again.submit()).toBeDefined();
  expect(balanceOf(practice.records, visit)).toMatchObject({ due: 575, paid: 575 });
});

it('hands back what was saved, whatever the doctor posts meanwhile', async () => {
  const desk = await Opened.now();
  desk.pay('600');
  await desk.submit();
  const [again, doctor] = [await Opened.now(), await Opened.now()];
  again.change((invoice) => withRow(invoice, { refund_in_rupees: 250 }, 0));
  const { resourceDoctorRaiseEditInvoiceRev: save } = clinic;
  // Slips a refund row made from the doctor's unchanged copy in just before the desk's save. The
  // books must still follow the desk: 600 - 250 = 350.
  jest.spyOn(clinic, 'resourceDoctorRaiseEditInvoiceRev').mockImplementationOnce((...given) =>
    post({
      appointment_id: '77',
      multiple_payment_method_details: [refundRow(doctor.invoice)],
    }).then(() => save(...given)),
  );
  expect(await again.submit()).toBeDefined();
  expect(balanceOf(practice.records, visit)).toMatchObject({ due: 350, paid: 350 });
});

it.each([POST, RAISE])('waits for a submit that runs when it is opened anew: %s', async (slow) => {
  const desk = await Opened.now();
  desk.pay('600');
  const answer = hold(slow);
  const submitted = desk.submit();
  // Makes sure that the submit has got as far as the held request before the invoice is opened
  // again.
  await answer.reached();
  // Not awaited before the release: opening waits for the running submit, which waits for the held
  // answer.
  const again = Opened.now();
  answer.release();
  expect(sums(await again)).toBe('₹600 ₹600 ₹0');
  await submitted;
  expect(await (await again).submit()).toBeDefined();
  expect(await books()).toBe('₹600 ₹600 ₹0');
});

/** Amounts in paise, kept without the application's or the backend's arithmetic. */
interface Ledger {
  /**
   * The lines stand in the order of the invoice rows, deleted ones included, so that one index
   * serves both.
   */
  lines: { fee: number; percent: number; refund: number; isDeleted: boolean }[];
  paid: number;
  back: number;
}

/**
 * The discount is rounded to whole paise before it is taken off: 12.5 percent of 1000 is 125,
 * which leaves 875.
 */
const costOf = ({ fee, percent, refund, isDeleted }: Ledger['lines'][0]) =>
  isDeleted ? 0 : fee - Math.round((fee * percent) / 100) - refund;
const dueOf = ({ lines }: Ledger) => lines.reduce((sum, line) => sum + costOf(line), 0);

it('agrees with a ledger whatever is done to an invoice, on bad lines and two devices', async () => {
  // A fixed start makes each run draw the same numbers, so a failing round and turn can be
  // repeated.
  let state = 20261226;
  const upTo = (most: number) => {
    state = (state * 48271) % 2147483647;
    return state % (most + 1);
  };
  const pick = <Item>(items: readonly Item[]) => items[upTo(items.length - 1)];
  const entries = pickerEntries([], { isInClinicConsultation: true });
  const typed = (paise: number) => String(paise / 100);

  /** Types a line's fee, discount and refund into the editor, and the same into the ledger. */
  function edit(desk: Opened, { lines }: Ledger, index: number) {
    const line = { fee: 1000 * (1 + upTo(90)), percent: pick([0, 5, 12.5, 40]), refund: 0 };
    // Half of the lines get a refund, of a third of what they cost after the discount, so it
    // always fits.
    line.refund = upTo(1) && Math.floor(costOf({ ...line, isDeleted: false }) / 3);
    const row = index < 0 ? { consultation_type: 6, subTotal: 0 } : desk.invoice.rows[index];
    // The refund that is typed never exceeds what the line costs meanwhile.
    const draft = withRefund(openDraft(row, entries), '0');
    const filled = withDiscount(withFee(draft, typed(line.fee)), String(line.percent));
    const finished = finishedRow(withRefund(filled, typed(line.refund)));
    desk.change((invoice) => withRow(invoice, finished, index));
    // A new line goes to the end, as withRow does with a row at -1.
    lines.splice(index < 0 ? lines.length : index, 1, { ...line, isDeleted: false });
  }

  function change(desk: Opened, ledger: Ledger) {
    const live = ledger.lines.flatMap(({ isDeleted }, index) => (isDeleted ? [] : index));
    // 0 adds a line, 1 edits one, 2 does nothing and 3 deletes one. The first line is never
    // deleted, so pick always has a live line to choose from.
    const deed = upTo(3);
    if (deed < 2) return edit(desk, ledger, deed === 0 ? -1 : pick(live));
    const index = pick(live);
    if (deed === 2 || index === 0) return;
    ledger.lines[index].isDeleted = true;
    // A row without a check_in_id leaves the list altogether, while one that has it stays as
    // deleted. This is read before the change, as the index may mean another row afterwards.
    if (!desk.invoice.rows[index].check_in_id) ledger.lines.splice(index, 1);
    desk.change((invoice) => withoutRow(invoice, index));
  }

  /** Takes a part of what is open, as new rows. */
  function take(desk: Opened, ledger: Ledger): number {
    // Money handed back pays for nothing later. With 60000 paid and 10000 back, a bill that grows
    // to 80000 has 30000 open, not 20000; a bill of 50000 with nothing back yet has 0.
    const open = dueOf(ledger) - ledger.paid + Math.max(ledger.back, ledger.paid - dueOf(ledger));
    const amount = pick([0, open, Math.floor(open / 3)]);
    if (amount > 0) desk.pay(typed(amount));
    return amount;
  }

  const { addMultiplePaymentList: post, resourceDoctorRaiseEditInvoiceRev: raise } = clinic;
  // No fault, a lost payment, a lost edit, and then a payment and an edit that are stored although
  // the caller is told that the network failed.
  const faults = [
    () => undefined,
    () => practice.faults.add({ operation: POST, times: 1, drop: true }),
    () => practice.faults.add({ operation: EDIT, times: 1, drop: true }),
    () =>
      jest
        .spyOn(clinic, 'addMultiplePaymentList')
        .mockImplementationOnce((body) => post(body).then(() => Promise.reject('Network Error'))),
    () =>
      jest
        .spyOn(clinic, 'resourceDoctorRaiseEditInvoiceRev')
        .mockImplementationOnce((...given) =>
          raise(...given).then(() => Promise.reject('Network Error')),
        ),
  ];

  /** Whoever reads that something has changed looks, and submits again. */
  async function through(device: Opened) {
    let raised = await device.submit();
    for (let again = 0; again < 3 && !raised; again += 1) raised = await device.submit();
    expect(raised).toBeDefined();
  }

  for (let round = 0; round < 12; round += 1) {
    practice.records.invoices.remove(visit.id);
    visit = addVisit(practice.records);
    const ledger: Ledger = {
      lines: [{ fee: 60000, percent: 0, refund: 0, isDeleted: false }],
      paid: 0,
      back: 0,
    };
    for (let turn = 0; turn < 4; turn += 1) {
      // The doctor's copy is from before the desk's changes, so his submit later in the turn must
      // not undo them.
      const [desk, doctor] = [await Opened.now(), await Opened.now()];
      change(desk, ledger);
      change(desk, ledger);
      ledger.paid += take(desk, ledger);
      pick(faults)();
      await through(desk);
      // Settled once the desk has submitted and before the doctor adds a line. It never shrinks,
      // since a later fee does not bring handed back money in again.
      ledger.back = Math.max(ledger.back, ledger.paid - dueOf(ledger));

      edit(doctor, ledger, -1);
      pick(faults)();
      await through(doctor);
      const { due, transactions, paid } = balanceOf(practice.records, visit);
      const taken = transactions.reduce((sum, { amount }) => sum + Math.round(amount * 100), 0);
      // What the clinic still holds. The bill less this is what the screens must show as pending.
      const kept = ledger.paid - ledger.back;
      const inRupees = [dueOf(ledger), ledger.paid, dueOf(ledger) - kept].map((each) =>
        rupees(each / 100, ''),
      );
      expect({
        round,
        turn,
        books: [due * 100, taken, paid * 100].map(Math.round),
        screens: [sums(doctor), await books()],
      }).toEqual({
        round,
        turn,
        books: [dueOf(ledger), ledger.paid, kept],
        screens: [inRupees.join(' '), inRupees.join(' ')],
      });
    }
  }
});
