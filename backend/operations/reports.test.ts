/** @jest-environment node */

import { momentOf } from '../dates';
import { csvOf } from '../http/csv';
import { testBackend } from '../testClient';

const { practice, call, tokenOf } = testBackend();

it('reports of a queue only who is still to be seen, in its order', async () => {
  const today = momentOf(practice.clock.now()).slice(0, 10);
  const visits = practice.records.appointments
    .where(
      (each) => each.doctor_id === '2001' && !each.clinic_id && each.appointment_date === today,
    )
    .sort((one, other) => one.start_time.localeCompare(other.start_time));
  for (const visit of visits) visit.status = 'completed';
  Object.assign(visits[0], { status: 'confirmed', rank: 2 });
  Object.assign(visits[1], { status: 'checked in', rank: 1 });
  const token = await tokenOf('9876500001');
  const report = async (queue_view: boolean) => {
    const payload = { start_date: today, end_date: today, queue_view };
    const body = { report_type: 'appointment', payload };
    const { request_id } = await call('POST api/v1/download-report', body, token);
    return practice.records.reportJobs
      .get(request_id)!
      .csv.match(/confirmed|checked in|completed/g);
  };
  expect(await report(true)).toEqual(['checked in', 'confirmed']);
  expect(await report(false)).toHaveLength(visits.length);
});

it('reports by which ways a visit was paid, and what went back', async () => {
  const { appointments, invoices, reportJobs } = practice.records;
  const visit = appointments.find(
    ({ doctor_id, clinic_id }) => doctor_id === '2001' && !clinic_id,
  )!;
  const at = '2020-01-06 10:00:00';
  const paid = (mode: string, amount: number) => ({
    id: mode,
    at,
    amount,
    mode,
    transferred_at: '',
  });
  Object.assign(visit, { id: 'P1', order_id: null, appointment_date: at.slice(0, 10) });
  visit.payment = { method: 'cash', fee: 500, discount: 0, is_partial: false, transactions: [] };
  invoices.add({
    id: 'P1',
    added: [],
    payments: [paid('By UPI', 400), paid('By Cash', 200)],
    paid_back: 100,
    raised: { at, by: 'Asha' },
    version: 1,
  });
  const payload = { start_date: '2020-01-06', end_date: '2020-01-06' };
  const body = { report_type: 'appointment', payload };
  const { request_id } = await call(
    'POST api/v1/download-report',
    body,
    await tokenOf('9876500001'),
  );
  expect(reportJobs.get(request_id)!.csv).toContain('"By UPI 400, By Cash 200, Refunded 100",0');
});

it.each([
  ['-2+3+cmd|x', "'-2+3+cmd|x"],
  ['+1+1', "'+1+1"],
  ['=1', "'=1"],
  ['-250.5', '-250.5'],
  ['+919876500001', '9876500001'],
  ['+9198XXXXXX01', '98XXXXXX01'],
])('writes the cell %s as %s', (cell, written) => {
  expect(csvOf(['Name'], [[cell]])).toBe(`\uFEFFName\r\n${written}\r\n`);
});
