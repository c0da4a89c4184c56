/*
 * Checks how money, invoices and the status of a visit move together, mostly by sending the
 * requests that the desk, a doctor or a patient would send. The tests build visits of the
 * laboratory, add them to the records, and then pay, raise or edit the invoice through a small
 * helper that remembers what the desk last saw. Results are read from replies, from the receipt
 * page, and from the visit objects themselves, so the records have to keep the objects they are
 * given. Several tests depend on the test clock, which stands at 11 on 18 March 2026.
 */
import { balanceOf, paidOnline, sumOf } from '../billing/money';
import { receiptPage } from '../billing/receiptPage';
import { newAppointment, openOrder, priceOf } from '../booking/bookings';
import { letterheadOf } from '../prescription/letterheads';
import type { Appointment } from '../records';
import { http, testBackend } from '../testClient';
import { appointmentRecord } from '../views';

const { backend, practice, call, tokenOf } = testBackend();
const DESK = '9876500012';

/** Two tests of the laboratory under one order. */
function laboratoryOrder() {
  // The visits are built but not yet added, so a test can change them first or hand them to an
  // order. Their fees come from the service records: 300 for the first and 550 for the second, as
  // the sums below show.
  const { records } = practice;
  const maker = { records, now: '2026-03-18 09:00:00', caller: { name: 'Desk' } };
  const visits = records.services
    .where(({ doctor_id, procedure_name }) => doctor_id === '2011' && procedure_name !== '')
    .map(({ id, fees }) =>
      newAppointment(maker, {
        order_id: 'L1',
        doctor_id: '2011',
        clinic_id: '610001',
        patient_account_id: '40011',
        appointment_date: '2026-03-19',
        start_time: '15:00:00',
        end_time: '15:10:00',
        consultation_type: 4,
        procedure_id: id,
        method: 'cash',
        fee: fees,
      }),
    );
  return { visits, maker };
}

/** The desk's side of an order's invoice, opened from one of its visits. */
async function invoiceFrom({ id }: Appointment) {
  const token = await tokenOf(DESK, 'staff');
  const PAYMENTS = 'offline_payment_details';
  const stored = async () =>
    (await call(`GET api/v1/get_${PAYMENTS}/${id}`, {}, token)).data
      .multiple_payment_method_details;
  const lines = async () =>
    (await call('POST doctor/get-receipt-details-by-id', { appointment_id: id }, token))
      .appointment_details;
  // What the desk sees on opening the invoice. Both are sent back with later changes, as a screen
  // would do, and so have to be kept up to date.
  let [shown, payments] = [await lines(), await stored()];
  return {
    stored,
    // The last stored row is the refund, which is sent again with its new total. Money taken goes
    // in as new rows only; rows stored earlier are not repeated.
    async pay(refund: number, ...taken: object[]) {
      const sent = [{ ...payments.at(-1), amount: refund }, ...taken];
      const body = { multiple_payment_method_details: sent };
      const reply = await call(`POST api/v1/add_${PAYMENTS}/${id}`, body, token);
      payments = await stored();
      return reply;
    },
    // Sends back the lines last shown, with changes laid over them by appointment id, so a test
    // names only the fields it alters. The path is 'raise' for a new invoice and 'edit' for one
    // already raised.
    async save(path: string, changes: Record<string, object> = {}, added: object[] = []) {
      const booked = shown.map((line: { appointment_id: string }) => [
        line.appointment_id,
        { ...line, ...changes[line.appointment_id] },
      ]);
      const body = {
        appointment_id: id,
        original_appointment_details: Object.fromEntries(booked),
        additional_procedure_details: added,
      };
      const reply = await call(`POST api/v1/resource-${path}-invoice`, body, token);
      // A refused save changes nothing for the desk, so the lines it was shown still hold.
      if (reply.statusCode === 200) shown = await lines();
      return reply;
    },
  };
}

it('bills an order as one, whichever of its visits is opened', async () => {
  const { records } = practice;
  const { visits } = laboratoryOrder();
  const [blood, thyroid] = visits.map((visit) => records.appointments.add(visit));
  const { pay, save, stored } = await invoiceFrom(thyroid);
  // Reads the visits afresh at each call: paid, open, whether the receipt is final, the modes of
  // payment, and the part paid.
  const standing = () =>
    visits.map((visit) => {
      const { paid, open } = balanceOf(records, visit);
      const card = appointmentRecord(records, visit);
      return [paid, open, card.receipt_finalized, card.all_payment_mode, card.partial_amount];
    });
  const refunded = (refund_in_rupees: number) => ({ [blood.id]: { refund_in_rupees } });

  // The money fills the visits in order: 300 settles the first, and the remaining 100.1 goes to
  // the second, which leaves 449.9 of its 550 open.
  await pay(0, { payment_method: 'Cash', amount: 400.1 });
  // There is no invoice to edit until one has been raised.
  expect(await save('edit')).toMatchObject({ statusCode: 404 });
  await save('raise');
  expect(standing()).toEqual([
    [300, 0, 'true', 'By Cash', 0],
    [100.1, 449.9, 'false', 'By Cash', 100.1],
  ]);

  // This brings the sum taken to 850. The tag in the method's name is there for the check of the
  // receipt below.
  await pay(0, { payment_method: '<b>Cheque', amount: 449.9, transaction_id: '004512' });
  // One rupee more than was ever taken cannot be refunded, nor, in the next line, more than the
  // 300 of a single visit.
  expect(await pay(851)).toMatchObject({ statusCode: 400 });
  expect(await save('edit', refunded(300.01))).toMatchObject({ statusCode: 400 });
  // A refund is stated as a total and not as an addition: 20 and then 100.5 leave 100.5 on record,
  // not 120.5.
  await pay(20);
  await pay(100.5);
  await save('edit', refunded(100.5));
  // The refund is charged to the visit it was entered for: 300 less 100.5 leaves 199.5. Nothing
  // becomes open again, and the other visit keeps its 550.
  expect(standing()).toEqual([
    [199.5, 0, 'true', 'By Cash', 0],
    [550, 0, 'true', 'By Cash, By <b>Cheque', 0],
  ]);

  expect(await stored()).toMatchObject([
    { payment_method: 'Cash', amount: 400.1, transaction_id: '' },
    { payment_method: '<b>Cheque', amount: 449.9, transaction_id: '004512' },
    { payment_method: 'Refund', amount: 100.5, transaction_id: '' },
  ]);
  // The receipt covers the whole order, 850 less 100.5. The s flag lets the pattern run across
  // lines.
  const receipt = receiptPage(records, thyroid);
  expect(receipt).toMatch(/Total Fee<\/span>₹749\.50.*Pending Amount<\/span>₹0\.00/s);
  expect(receipt).not.toContain('<b>');

  const otherDoctor = await tokenOf('9876500002');
  expect(
    await call(`GET api/v1/get_offline_payment_details/${blood.id}`, {}, otherDoctor),
  ).toMatchObject({ statusCode: 403 });
});

it('calls nobody a payer who has got all the money back', async () => {
  const [visit] = laboratoryOrder().visits;
  practice.records.appointments.add(visit);
  const { pay, save } = await invoiceFrom(visit);
  // The card carries this flag as a string, so the checks compare with 'true' and 'false'.
  const isPaid = () => appointmentRecord(practice.records, visit).receipt_finalized;
  await pay(0, { payment_method: 'Cash', amount: 300 });
  await save('raise');
  expect(isPaid()).toBe('true');
  await pay(300);
  await save('edit', { [visit.id]: { refund_in_rupees: 300 } });
  expect(isPaid()).toBe('false');
});

it('counts as paid at the clinic what the desk charges for a free visit that was booked online', async () => {
  // Only the first visit is added. The second lends its type and procedure for the extra line on
  // the invoice.
  const [visit, { consultation_type, procedure_id }] = laboratoryOrder().visits;
  // Makes the visit free and booked online, so the cash seen below can come only from what the
  // desk adds.
  Object.assign(visit.payment, { method: 'online', fee: 0 });
  practice.records.appointments.add(visit);
  const { pay, save } = await invoiceFrom(visit);
  const token = await tokenOf(DESK, 'staff');
  const listed = async () => {
    const days = { start_date: visit.appointment_date, end_date: visit.appointment_date };
    const body = {
      ...days,
      clinic_id: '610001',
      doctor_ids: ['2011'],
      payment_method_filter: 'by-cash',
    };
    return (await call('POST clinic/my-transactions', body, token)).result;
  };
  await save('raise', {}, [{ consultation_type, procedure_id, consultation_fee_in_rupees: 300 }]);
  // The added charge alone moves the visit under cash. The mode stays empty until money is taken.
  expect(await listed()).toMatchObject([{ payment_method: 'cash', payment_mode: '' }]);
  await pay(0, { payment_method: 'Cash', amount: 300 });
  expect(await listed()).toMatchObject([{ payment_method: 'cash', payment_mode: 'By Cash' }]);
});

it.each([
  [true, 'Heart Clinic'],
  [false, 'Home'],
])('names the own practice as its letterhead does, if that is ticked: %s', (isShown, name) => {
  const { records } = practice;
  const doctor = records.doctors.get('2001')!;
  // The practice and its letterhead get different names, so the heading of the receipt shows which
  // of the two was used.
  doctor.practice.clinic_name = 'Home';
  const letterhead = letterheadOf(records, doctor);
  const hospitals = [{ ...letterhead.hospitals[0], hospital_name: 'Heart Clinic' }];
  const is_default_nvr_footer_to_be_shown_in_receipt = isShown;
  records.letterheads.add({
    ...letterhead,
    hospitals,
    is_default_nvr_footer_to_be_shown_in_receipt,
  });
  // A visit without a clinic belongs to the doctor's own practice.
  const visit = records.appointments.find((each) => each.doctor_id === '2001' && !each.clinic_id)!;
  expect(receiptPage(records, visit)).toContain(`<h1>${name}</h1>`);
});

// The columns are the start, the status before, the status once the invoice is raised, and the
// status a day later. A visit of the day before is completed at once, and one that is near or
// already past today is checked in. One at 19:00 waits, and one already in progress stays as it
// is.
it.each<[string, Appointment['status'], Appointment['status'], Appointment['status']]>([
  ['2026-03-17 15:00:00', 'confirmed', 'completed', 'completed'],
  ['2026-03-18 09:00:00', 'no show', 'checked in', 'completed'],
  ['2026-03-18 11:50:00', 'confirmed', 'checked in', 'completed'],
  ['2026-03-18 19:00:00', 'confirmed', 'confirmed', 'completed'],
  ['2026-03-18 19:00:00', 'checked in', 'checked in', 'completed'],
  ['2026-03-18 11:00:00', 'in progress', 'in progress', 'in progress'],
  ['2026-03-19 09:00:00', 'confirmed', 'confirmed', 'confirmed'],
])('who pays at 11 for %s, %s, is %s, and next day %s', async (start, before, after, nextDay) => {
  const [visit] = laboratoryOrder().visits;
  const [appointment_date, start_time] = start.split(' ');
  const facts = { appointment_date, start_time, end_time: start_time, status: before };
  practice.records.appointments.add(Object.assign(visit, facts));
  const { marked_time } = await (await invoiceFrom(visit)).save('raise');
  // The time of marking is filled in only where raising the invoice completed the visit.
  expect([visit.status, marked_time !== '']).toEqual([after, after === 'completed']);

  practice.clock.moveBy(24 * 3_600_000);
  // The token is not used; signing in gives the backend a turn on the new day before the status is
  // read.
  await tokenOf(DESK, 'staff');
  expect(visit.status).toBe(nextDay);
});

// After the name come the status expected next day, the status today, the fee, the amount paid
// online, and the type, where 0 is a call and 4 a visit to the clinic. Waiting patients are
// completed if nothing is owed. Those never checked in are completed only if they had paid a fee
// in full. A paid call that was not held is cancelled, and a no-show stays one.
it.each<[string, Appointment['status'], Appointment['status'], number, number, 0 | 4]>([
  ['waited and had paid online', 'completed', 'checked in', 600, 600, 4],
  ['waited for a free follow-up', 'completed', 'checked in', 0, 0, 4],
  ['waited and had not paid', 'checked in', 'checked in', 600, 0, 4],
  ['had paid online and was never checked in', 'completed', 'confirmed', 600, 600, 4],
  ['had paid a part and never came', 'confirmed', 'confirmed', 600, 200, 4],
  ['never came to a free follow-up', 'confirmed', 'confirmed', 0, 0, 4],
  ['had paid for a call that was never held', 'cancelled', 'confirmed', 600, 600, 0],
  ['had paid for a call that was only opened', 'cancelled', 'in progress', 600, 600, 0],
  ['had paid online and was marked', 'no show', 'no show', 600, 600, 4],
])('who %s is %s next day', async (_, nextDay, status, fee, amount, consultation_type) => {
  const [visit] = laboratoryOrder().visits;
  const paid = { id: 'T1', at: '', mode: 'Online', reference: '', transferred_at: '', amount };
  // An amount of 0 means no transaction at all, not a transaction of nothing.
  const payment = { ...visit.payment, fee, transactions: amount ? [paid] : [] };
  const facts = { appointment_date: '2026-03-18', status, payment, consultation_type };
  practice.records.appointments.add(Object.assign(visit, facts));
  await tokenOf(DESK, 'staff');
  // Nothing may change on the day itself; the visit is settled only after the clock has moved on.
  expect(visit.status).toBe(status);
  practice.clock.moveBy(24 * 3_600_000);
  await tokenOf(DESK, 'staff');
  expect(visit.status).toBe(nextDay);
  // Cancelling an unheld call gives the online payment back, so nothing counts as paid any more.
  // In the other cases the amount stays.
  expect(paidOnline(visit)).toBe(nextDay === 'cancelled' ? 0 : amount);
});

it.each([
  ['nothing', 0],
  ['a part', 100],
])(
  'lists the invoice of a no-show who had paid %s only if there is money in it',
  async (_, paid) => {
    const { records } = practice;
    const [visit] = laboratoryOrder().visits;
    records.appointments.add(Object.assign(visit, { appointment_date: '2026-03-18' }));
    const { pay, save } = await invoiceFrom(visit);
    if (paid > 0) await pay(0, { payment_method: 'Cash', amount: paid });
    // The invoice is raised in both cases, so only the money can decide whether the visit is
    // listed.
    await save('raise');
    const token = await tokenOf(DESK, 'staff');
    await call('POST doctor/mark-no-show', { appointment_id: visit.id }, token);
    const body = { clinic_id: '610001', doctor_ids: ['2011'], start_date: '2026-03-18' };
    // The reply may come without a result when nothing is listed.
    const { result = [] } = await call('POST clinic/my-transactions', body, token);
    expect(result.some(({ id }: { id: string }) => id === visit.id)).toBe(paid > 0);
  },
);

// Seen from 11 o'clock, a start at 15:00 still earns the full 550 back, while one at 13:00 earns
// nothing.
it.each([
  ['in time', '15:00:00', 550],
  ['too late', '13:00:00', 0],
])('cancels one test of an order %s, and nothing else of its invoice', async (_, start, back) => {
  const { records } = practice;
  const { visits } = laboratoryOrder();
  const [blood, thyroid] = visits.map((visit) => records.appointments.add(visit));
  // An hour ago on the same day, so that raising the invoice checks this visit in while the other
  // stays confirmed.
  Object.assign(blood, { appointment_date: '2026-03-18', start_time: '10:00:00' });
  const { pay, save, stored } = await invoiceFrom(thyroid);
  const again = { consultation_type: 4, procedure_id: blood.procedure_id };
  // Covers 300 and 550 for the two tests and 250 for the one added on the invoice.
  await pay(0, { payment_method: 'Cash', amount: 1100 });
  await save('raise', {}, [{ ...again, consultation_fee_in_rupees: 250 }]);
  const listed = async () => {
    const body = { clinic_id: '610001', doctor_ids: ['2011'], start_date: '2026-03-18' };
    const reply = await call('POST clinic/my-transactions', body, await tokenOf(DESK, 'staff'));
    const ids = visits.map(({ id }) => id);
    // Adds up what the transactions show for these two visits, leaving out other rows of the same
    // laboratory.
    return sumOf<any>(
      (reply.result ?? []).filter(({ id }: { id: string }) => ids.includes(id)),
      ({ paid_amount }) => paid_amount,
    );
  };
  expect([blood.status, thyroid.status, await listed()]).toEqual(['checked in', 'confirmed', 1100]);

  Object.assign(thyroid, { appointment_date: '2026-03-18', start_time: start });
  const token = await tokenOf(DESK, 'staff');
  const asked = { appointment_id: thyroid.id };
  const preview = await call('POST public/cancel-appointment-request-rev1', asked, token);
  await call('POST doctor/cancel-appointment-confirmation-rev1', asked, token);
  expect([preview.refunded_amount, thyroid.status]).toEqual([back, 'cancelled']);
  // The payment stays on record as it was taken, and what goes back appears in the refund row
  // behind it.
  expect(await stored()).toMatchObject([{ amount: 1100 }, { amount: back }]);
  expect(await listed()).toBe(1100 - back);
  expect(receiptPage(records, blood)).toMatch(/Pending Amount<\/span>₹0\.00/);

  // What was added goes with the last visit, and the receipt keeps its number.
  const number = () => /No\. \w+/.exec(receiptPage(records, thyroid))?.[0];
  const before = number();
  // Moves the visit to a time that can still be cancelled with a refund. Its own 300 and the added
  // 250 go back, so the list falls from 1100 less the first refund to 550 less it.
  blood.start_time = '16:00:00';
  await call(
    'POST doctor/cancel-appointment-confirmation-rev1',
    { appointment_id: blood.id },
    token,
  );
  expect([await listed(), number()]).toEqual([550 - back, before]);
});

// The last column is what goes back at once: nothing when the patient cancels from afar, and the
// whole 950 when the desk does it.
it.each([
  ['patient', '9845023817', 0],
  ['staff', DESK, 950],
] as const)('hands back what the desk took when the %s cancels', async (role, phone, back) => {
  const { records } = practice;
  const [visit] = laboratoryOrder().visits;
  // Without an order number the visit is billed alone. Its fee of 600 and the 350 added below make
  // up the 950.
  Object.assign(visit, { order_id: undefined, payment: { ...visit.payment, fee: 600 } });
  records.appointments.add(visit);
  const { pay, save, stored } = await invoiceFrom(visit);
  await pay(0, { payment_method: 'Cash', amount: 950 });
  const { procedure_id } = visit;
  await save('raise', {}, [
    { consultation_type: 4, procedure_id, consultation_fee_in_rupees: 350 },
  ]);

  const token = await tokenOf(phone, role);
  const asked = { appointment_id: visit.id };
  const preview = await call('POST public/cancel-appointment-request-rev1', asked, token);
  // When nothing is refunded at once, the preview leaves the amount out instead of sending 0.
  expect(preview.refunded_amount).toBe(back || undefined);
  expect(preview.message).toContain(
    back ? '₹950 will be refunded.' : '₹950 will be handed back at the clinic.',
  );
  await call(
    `POST ${back ? 'doctor' : 'patient'}/cancel-appointment-confirmation-rev1`,
    asked,
    token,
  );
  const journey = await call(
    'POST doctor/get-appointment-journey',
    asked,
    await tokenOf(DESK, 'staff'),
  );
  expect(JSON.stringify(journey)).toContain(
    back ? '₹950 refunded' : '₹950 to be handed back at the clinic',
  );
  // Nothing is due after either cancellation, but after the patient's the clinic still holds 950,
  // which the receipt shows as to be refunded.
  expect(balanceOf(records, visit)).toMatchObject({ due: 0, paid: 950 - back });
  expect(receiptPage(records, visit)).toContain(
    back ? 'Pending Amount</span>₹0.00' : 'To Be Refunded</span>₹950.00',
  );
  expect((await stored()).at(-1).amount).toBe(back);
});

// The patient cancels the first test, whose 300 then waits at the clinic. When the desk cancels
// the second, it hands back that 300 in any case, and the 550 on top only if there is still time:
// 850 or 300.
it.each([
  ['in time', '15:00:00', 850],
  ['too late', '13:00:00', 300],
])('hands back what is owed for one test when the desk cancels the other %s', async (...facts) => {
  const [, start_time, back] = facts;
  const { records } = practice;
  const { visits } = laboratoryOrder();
  const [blood, thyroid] = visits.map((visit) => records.appointments.add(visit));
  Object.assign(thyroid, { appointment_date: '2026-03-18', start_time });
  const { pay, stored } = await invoiceFrom(blood);
  await pay(0, { payment_method: 'Cash', amount: 850 });
  await call(
    'POST patient/cancel-appointment-confirmation-rev1',
    { appointment_id: blood.id },
    await tokenOf('9845023817', 'patient'),
  );

  const token = await tokenOf(DESK, 'staff');
  const asked = { appointment_id: thyroid.id };
  const preview = await call('POST public/cancel-appointment-request-rev1', asked, token);
  await call('POST doctor/cancel-appointment-confirmation-rev1', asked, token);
  expect([preview.refunded_amount, (await stored()).at(-1).amount]).toEqual([back, back]);
});

it('shows of an advance exactly what the checkout took, and logs it', async () => {
  const [desk, patient] = [await tokenOf(DESK, 'staff'), await tokenOf('9845023817', 'patient')];
  const { visits, maker } = laboratoryOrder();
  // The order is opened at the clock's own time instead of at 9, so that its hold is counted from
  // now. The visits are not added by hand here; they reach the records through the order.
  const order = openOrder({ ...maker, now: '2026-03-18 11:00:00' }, visits, {
    partial_amount: 401,
  });
  const appointment_id = visits[0].id;
  const logged = async (status_filter: string) => {
    const body = { clinic_id: '610001', doctor_id: ['2011'], status_filter };
    const { data } = await call('POST clinic/v1/get-pending-appointments-rev2', body, desk);
    return data.pending_appointments.map((row: { appointment_id: string }) => row.appointment_id);
  };
  expect(await logged('pending')).toContain(appointment_id);

  // The checkout reports back, and the visit moves from the pending list to the successful one.
  await call('POST patient/match-payu-hash-response', { transaction_id: order.txnid }, patient);
  expect(await logged('pending')).not.toContain(appointment_id);
  expect(await logged('success')).toContain(appointment_id);
  // Once money has come in, the visit can no longer be deleted, even with the confirmation set.
  const deletion = { appointment_id, confirm_delete: true };
  expect(await call('POST doctor/delete-appointment', deletion, desk)).toMatchObject({
    statusCode: 409,
  });

  const reply = await call('POST doctor/get-receipt-details-by-id', { appointment_id }, desk);
  // The advance, the fee and the tax are spread over the lines of the order, so they are compared
  // as sums.
  const sum = (field: string) =>
    sumOf<Record<string, number>>(reply.appointment_details, (line) => line[field]);
  const { convenience_fee, gst, total } = priceOf(order);
  expect(['partial_amount', 'convenience_fee_in_rupees', 'gst_in_rupees'].map(sum)).toEqual([
    401,
    convenience_fee,
    gst,
  ]);
  // What is still open is 850 less the advance of 401. The difference is taken between decimal
  // fractions, so it is compared to five places.
  expect(sum('subtotal_in_rupees') - total).toBeCloseTo(449, 5);
});

it('shows a queue without whole names, and only under its own clinic', async () => {
  const [visit] = laboratoryOrder().visits;
  // A display lists who is waiting, so the visit is put on the current day and checked in.
  practice.records.appointments.add({
    ...visit,
    appointment_date: '2026-03-18',
    status: 'checked in',
    rank: 0,
  });
  // The page is fetched without a token, as a screen on the wall would do, which is why it may
  // show no more than a first name and an initial.
  const { data } = await http.get(`${backend.url}/displays/7f3a91c2/610001`);
  expect(data).toContain('Sunita K.');
  expect(data).not.toContain('Kulkarni');
  // The same display code under another clinic's number finds nothing.
  expect((await http.get(`${backend.url}/displays/7f3a91c2/610002`)).status).toBe(404);
});
