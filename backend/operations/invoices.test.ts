import { newAppointment, openOrder, priceOf } from '../bookings';
import { receiptPage } from '../receiptPage';
import { http, testBackend } from '../testClient';
import { paidAmount, pendingAmount, sumOf } from '../views';

const { backend, practice, call, tokenOf } = testBackend();
const DESK = '9876500012';

/** Two tests of the laboratory under one order. */
function laboratoryOrder() {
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

it('bills an order as one, whichever of its visits is opened', async () => {
  const token = await tokenOf(DESK, 'staff');
  const { visits } = laboratoryOrder();
  const [blood, thyroid] = visits.map((visit) => practice.records.appointments.add(visit));
  const pay = (refund: number, ...payments: object[]) =>
    call(
      `POST api/v1/add_offline_payment_details/${thyroid.id}`,
      {
        multiple_payment_method_details: [
          { payment_method: 'Refund', amount: refund },
          ...payments,
        ],
      },
      token,
    );
  const save = (path: string, refund_in_rupees: number) =>
    call(
      `POST api/v1/resource-${path}-invoice`,
      {
        appointment_id: blood.id,
        original_appointment_details: {
          [blood.id]: { consultation_fee_in_rupees: 300, refund_in_rupees },
          [thyroid.id]: { consultation_fee_in_rupees: 550 },
        },
        additional_procedure_details: [],
      },
      token,
    );
  const open = () => visits.map(({ payment }) => pendingAmount(payment));

  await pay(0, { payment_method: 'Cash', amount: 400.1 });
  expect(await save('edit', 0)).toMatchObject({ statusCode: 404 });
  await save('raise', 0);
  expect([open(), blood.payment.invoice?.finalized]).toEqual([[0, 449.9], false]);

  await pay(0, { payment_method: '<b>Cheque', amount: 449.9, transaction_id: '004512' });
  await pay(20);
  await pay(100.5);
  expect(await pay(851)).toMatchObject({ statusCode: 400 });
  expect(await save('edit', 300.01)).toMatchObject({ statusCode: 400 });
  await save('edit', 100.5);
  expect([open(), blood.payment.invoice?.finalized]).toEqual([[0, 0], true]);
  expect(visits.map(({ payment }) => paidAmount(payment))).toEqual([199.5, 550]);

  const stored = await call(`GET api/v1/get_offline_payment_details/${blood.id}`, {}, token);
  expect(stored.data.multiple_payment_method_details).toEqual([
    { payment_method: 'Cash', amount: 400.1, transaction_id: '' },
    { payment_method: '<b>Cheque', amount: 449.9, transaction_id: '004512' },
    { payment_method: 'Refund', amount: 100.5, transaction_id: '' },
  ]);
  const receipt = receiptPage(practice.records, thyroid);
  expect(receipt).toMatch(/Total Fee<\/span>₹749\.50.*Pending Amount<\/span>₹0\.00/s);
  expect(receipt).not.toContain('<b>');

  const otherDoctor = await tokenOf('9876500002');
  expect(
    await call(`GET api/v1/get_offline_payment_details/${blood.id}`, {}, otherDoctor),
  ).toMatchObject({ statusCode: 403 });
});

it('shows of an advance exactly what the checkout took, and logs it', async () => {
  const [desk, patient] = [await tokenOf(DESK, 'staff'), await tokenOf('9845023817', 'patient')];
  const { visits, maker } = laboratoryOrder();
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

  await call('POST patient/match-payu-hash-response', { transaction_id: order.txnid }, patient);
  expect(await logged('pending')).not.toContain(appointment_id);
  expect(await logged('success')).toContain(appointment_id);
  const deletion = { appointment_id, confirm_delete: true };
  expect(await call('POST doctor/delete-appointment', deletion, desk)).toMatchObject({
    statusCode: 409,
  });

  const reply = await call('POST doctor/get-receipt-details-by-id', { appointment_id }, desk);
  const sum = (field: string) =>
    sumOf<Record<string, number>>(reply.appointment_details, (line) => line[field]);
  const { convenience_fee, gst, total } = priceOf(order);
  expect(['partial_amount', 'convenience_fee_in_rupees', 'gst_in_rupees'].map(sum)).toEqual([
    401,
    convenience_fee,
    gst,
  ]);
  expect(sum('subtotal_in_rupees') - total).toBeCloseTo(449, 5);
});

it('shows a queue without whole names, and only under its own clinic', async () => {
  const [visit] = laboratoryOrder().visits;
  practice.records.appointments.add({
    ...visit,
    appointment_date: '2026-03-18',
    status: 'checked in',
    rank: 0,
  });
  const { data } = await http.get(`${backend.url}/displays/7f3a91c2/610001`);
  expect(data).toContain('Sunita K.');
  expect(data).not.toContain('Kulkarni');
  expect((await http.get(`${backend.url}/displays/7f3a91c2/610002`)).status).toBe(404);
});
