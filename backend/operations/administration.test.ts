/** @jest-environment node */
import { testBackend } from '../testClient';

const { practice, call, tokenOf, lastCode } = testBackend();
const SETTINGS = 'POST doctor/notification-status-rev2';
const ananya = () => tokenOf('9876500001');

describe('transactions', () => {
  it('are the payments of completed appointments, in the list and in its report', async () => {
    const { appointments, invoices, reportJobs } = practice.records;
    const visit = appointments.find((each) => each.clinic_id === '610001')!;
    const at = '2020-01-06 02:00:00';
    Object.assign(visit, { appointment_date: '2020-01-06', status: 'completed' });
    visit.payment = {
      method: 'cash',
      fee: 1000,
      discount: 100,
      is_partial: true,
      transactions: [{ id: 'a', at, amount: 400, mode: 'Online', transferred_at: '' }],
    };
    invoices.add({
      id: visit.id,
      added: [],
      payments: [{ id: 'b', at, amount: 300, mode: 'By Cash', transferred_at: '' }],
      paid_back: 0,
      raised: { at, by: 'Asha' },
      version: 1,
    });
    const token = await ananya();
    const body = { clinic_id: '610001', doctor_ids: [visit.doctor_id], end_date: '2020-01-06' };
    expect(await call('POST clinic/my-transactions', body, token)).toMatchObject({
      total_rows: 1,
      total_success_amount: 300,
      total_process_amount: 600,
      total_partial_amount: 400,
      result: [
        {
          paid_amount: 900,
          pending_fees: 200,
          payment_mode: 'Multiple Modes',
          invoice_raised_time: '2020-01-05 20:30:00',
          transaction_ids: [{ 0: 'a' }, { 1: 'b' }],
        },
      ],
    });

    const settled = { ...body, payment_status_filter: 'success' };
    expect((await call('POST clinic/my-transactions', settled, token)).statusCode).toBe(500);
    const count = async (payload: object) => {
      const job = await call(
        'POST api/v1/download-report',
        { report_type: 'transactions', payload },
        token,
      );
      return reportJobs.get(job.request_id)?.count;
    };
    expect([await count(body), await count(settled)]).toEqual([1, 0]);
  });

  it('stay hidden from other doctors, and from staff without the right', async () => {
    const others = await call(
      'POST doctor/my-transactions-rev3',
      { doctor_id: '2002' },
      await ananya(),
    );
    expect(others.statusCode).toBe(500);
    const priya = await tokenOf('9876500013', 'staff');
    const refused = await call('POST staff/my-transactions-rev3', { doctor_ids: ['2004'] }, priya);
    expect(refused.statusCode).toBe(403);
  });
});

describe('staff', () => {
  it('mean their doctor’s settings, and cannot switch their own logins', async () => {
    const asha = await tokenOf('9876500011', 'staff');
    await call(SETTINGS, { follow_up_reminder_to_patients: false }, asha);
    expect((await call(SETTINGS, {}, await ananya())).follow_up_notification_status).toBe(false);
    expect((await call(SETTINGS, { doctor_id: '2002' }, asha)).follow_up_notification_status).toBe(
      true,
    );
    expect((await call(SETTINGS, { doctor_id: '2004' }, asha)).statusCode).toBe(403);
    expect((await call(SETTINGS, { enable_staff_login: false }, asha)).statusCode).toBe(403);
  });

  it('are signed out when their doctor stops them, but never from a clinic', async () => {
    const ofPractice = { doctorId: '2004', staff: '9876500013' };
    const ofClinic = { doctorId: '2001', staff: '9876500012' };
    const reads = async ({ doctorId, staff }: typeof ofClinic) => {
      const owner = practice.signIn.openSession({ role: 'doctor', id: doctorId, name: '' });
      const member = await tokenOf(staff, 'staff');
      const answers = [];
      for (const enable_staff_login of [false, true]) {
        await call(SETTINGS, { enable_staff_login }, owner);
        const { http } = await call(SETTINGS, {}, member);
        const phone_no = `+91${staff}`;
        const { statusCode } = await call('POST public/staff-send-otp', { phone_no });
        answers.push([http, statusCode]);
      }
      return answers;
    };
    expect(await reads(ofPractice)).toEqual([
      [403, 401],
      [403, 200],
    ]);
    expect(await reads(ofClinic)).toEqual([
      [200, 200],
      [200, 200],
    ]);
  });

  it('keep one name at all their places, and a consultant changes nothing', async () => {
    const token = await ananya();
    const suresh = {
      doctor_id: '2001',
      staff_phone_no: '+919876500012',
      staff_first_name: 'Suresh',
    };
    const add = (more = {}, side = 'doctor') =>
      call(`POST ${side}/staff-addition-rev1`, { ...suresh, ...more }, token);
    expect(await add()).toMatchObject({ statusCode: 400, staff_name: 'Suresh Yadav' });
    expect((await add({ staff_phone_no: '+919876500002' })).message).toMatch(/belongs to a doctor/);
    expect((await add({ clinic_id: '610002' }, 'clinic')).statusCode).toBe(403);

    const codes = [];
    for (let turn = 0; turn < 11; turn += 1)
      codes.push((await add({ staff_last_name: 'yadav' })).statusCode);
    expect(codes.slice(-2)).toEqual([200, 508]);
    await call('POST doctor/staff-verification', { ...suresh, OTP: lastCode() }, token);
    expect(practice.records.staff.get('5002')?.doctor_ids).toEqual(['2001']);

    const rename = { doctor_id: '2001', staff_id: '5001', first_name: 'Usha' };
    expect((await call('POST doctor/edit-staff-info', rename, token)).staff_name).toBe(
      'Asha Pawar',
    );
    const empty = await call('POST clinic/get-staff-info', { clinic_id: '610002' }, token);
    expect(empty).toMatchObject({ statusCode: 202, data: [] });
  });
});
