import { Snackbar } from '@/core/notices/snackbar';
import { Newest } from '@/core/requests/ask';
import { runLoad } from '@/core/requests/load';
import * as clinic from '@/services/clinic';
import { newAppointment } from '../../../../backend/bookings';
import type { Appointment } from '../../../../backend/records';
import { paidAmount, pendingAmount } from '../../../../backend/views';
import { testPractice } from '../../../../tests/testPractice';
import { amountsOf } from './amounts';
import { addPayment, changePayment } from './payments';
import type { Invoice } from './records';
import { loadInvoice, PAYMENTS_CHANGED, submitInvoice } from './requests';
import { withRow } from './rows';

const { practice, signedInAs, calls } = testPractice();
const POST = 'POST api/v1/add_offline_payment_details/77';
const READ = 'GET api/v1/get_offline_payment_details/77';
const RAISE = 'POST api/v1/resource-raise-invoice';
const params = { appointmentId: '77', doctorId: '2001' };
const refusal = { reply: { statusCode: 500, message: 'The server is busy' } };

let visit: Appointment;
let invoice: Invoice;

const load = () => runLoad(new Newest(), (need) => loadInvoice(params, need));
const submit = () => submitInvoice(invoice, params, (next) => (invoice = next));
const enter = (amount: string) => {
  invoice = changePayment(invoice, invoice.payments.at(-1)!.key, {
    payment_method: 'By Cash',
    amount,
  });
};

const { addMultiplePaymentList: post, resourceDoctorRaiseEditInvoiceRev: raise } = clinic;
const nextPost = () => jest.spyOn(clinic, 'addMultiplePaymentList');
const lost = () => Promise.reject('Network Error');

/** The backend does what it is asked, and its answer never comes. */
const losePostAnswer = () => nextPost().mockImplementationOnce((body) => post(body).then(lost));
const loseInvoiceAnswer = () =>
  jest
    .spyOn(clinic, 'resourceDoctorRaiseEditInvoiceRev')
    .mockImplementationOnce((...given) => raise(...given).then(lost));

beforeEach(async () => {
  await signedInAs('doctor');
  const { records } = practice;
  const maker = { records, now: '2026-03-18 09:00:00', caller: { name: 'Desk' } };
  visit = records.appointments.add(
    newAppointment(maker, {
      id: '77',
      doctor_id: '2001',
      clinic_id: '',
      patient_account_id: '40011',
      appointment_date: '2026-03-18',
      start_time: '10:00:00',
      end_time: '10:15:00',
      consultation_type: 5,
      method: 'cash',
      fee: 600,
    }),
  );
  const outcome = await load();
  if (!outcome?.ok) throw new Error('The invoice did not load');
  invoice = outcome.data;
  enter('250.25');
});
afterEach(() => jest.restoreAllMocks());

const once = (operation: string, fault: object) => () =>
  practice.faults.add({ operation, times: 1, ...fault });

it.each([
  ['the payments are refused', once(POST, refusal)],
  ['the payments never arrive', once(POST, { drop: true })],
  ['the answer to the payments is lost', losePostAnswer],
  ['the payments can’t be read back', once(READ, { drop: true })],
  ['the invoice is refused', once(RAISE, refusal)],
  ['the invoice never arrives', once(RAISE, { http: 502 })],
  ['the answer to the invoice is lost', loseInvoiceAnswer],
])('when %s, it is said, and the next submit records everything once', async (_, breakIt) => {
  invoice = withRow(
    invoice,
    { consultation_type: 6, consultation_fee_in_rupees: 100, subTotal: 100 },
    -1,
  );
  breakIt();
  expect(await submit()).toBeUndefined();
  expect(Snackbar.current()?.text).toBeTruthy();

  expect(await submit()).toMatchObject({ invoiceLink: expect.stringContaining('receipt.pdf') });
  expect(visit.payment).toMatchObject({
    transactions: [{ amount: 250.25 }],
    added: [{ fee: 100 }],
  });
  expect(pendingAmount(visit.payment)).toBe(449.75);
  expect(calls(RAISE).at(-1)?.body).toMatchObject({ pending_amount: 449.75 });
});

it('posts nothing while it is unknown whether the last post arrived', async () => {
  losePostAnswer();
  await submit();
  once(READ, refusal)();
  expect(await submit()).toBeUndefined();
  expect(calls(POST)).toHaveLength(1);

  enter('200');
  expect(await submit()).toBeUndefined();
  expect(Snackbar.current()?.text).toBe(PAYMENTS_CHANGED);
  expect(invoice.payments).toMatchObject([{ amount: 250.25, isDisabled: true }]);
  expect([paidAmount(visit.payment), visit.payment.invoice]).toEqual([250.25, null]);
});

it('records a payment once that the network delivers twice, and an equal one after it too', async () => {
  nextPost().mockImplementationOnce((body) => post(body).then(() => post(body)));
  await submit();
  expect(paidAmount(visit.payment)).toBe(250.25);

  invoice = addPayment(invoice);
  enter('250.25');
  await submit();
  expect(paidAmount(visit.payment)).toBe(500.5);
});

it('counts what it has posted when reading back is refused', async () => {
  once(READ, refusal)();
  expect(await submit()).toBeDefined();
  expect(amountsOf(invoice).pending).toBe(349.75);
  expect(calls(RAISE)[0].body).toMatchObject({ pending_amount: 349.75 });
});

it.each([
  [READ, { drop: true }],
  [
    'POST doctor/get-receipt-details-by-id',
    { reply: { statusCode: 200, appointment_details: [{}] } },
  ],
  [
    'POST doctor/get-receipt-details-by-id',
    { reply: { statusCode: 200, appointment_details: null } },
  ],
])('has no invoice when %s fails', async (operation, fault) => {
  once(operation, fault)();
  expect(await load()).toMatchObject({ ok: false });
});
