import type { Appointment } from '../../backend/records';
import { http } from '../../backend/testClient';
import { testPractice } from '../../tests/testPractice';
import { doctorShareReceipt, fetchingDocument } from './appointments';
import { freshLink, noteLinks } from './fileLinks';

const { practice, signedInAs, calls } = testPractice();
const HOUR = 3_600_000;
afterEach(() => {
  jest.restoreAllMocks();
  jest.useRealTimers();
});

const visitWith = (isMeant: (visit: Appointment) => boolean) =>
  practice.records.appointments.find((visit) => visit.doctor_id === '2001' && isMeant(visit))!.id;

async function documentLink(): Promise<string> {
  const appointment_id = visitWith(({ documents }) =>
    documents.some(({ kind }) => kind === 'patient'),
  );
  return (await fetchingDocument({ appointment_id })).data[0].presigned_url;
}

async function receiptLink(): Promise<string> {
  practice.printer.pdf = async () => Buffer.from('%PDF');
  const appointment_id = visitWith(({ payment }) => payment.method === 'online');
  return (await doctorShareReceipt({ appointment_id, is_shared: 'False' })).invoice_link;
}

test.each([
  ['document', documentLink],
  ['receipt', receiptLink],
])('a %s that stays open past the life of its link is read anew, once', async (_, linkOf) => {
  await signedInAs('doctor');
  const link = await linkOf();
  const opens = async (address: string) => (await http.get(address)).status === 200;
  expect([await freshLink(link), await opens(link)]).toEqual([link, true]);

  const { now } = Date;
  jest.spyOn(Date, 'now').mockImplementation(() => now() + 2 * HOUR);
  practice.clock.moveTo(practice.clock.now() + 2 * HOUR);
  expect(await opens(link)).toBe(false);
  expect(await opens(await freshLink(link))).toBe(true);
  expect(await freshLink(link)).toBe(await freshLink(await freshLink(link)));
  expect(calls()).toHaveLength(2);
  expect(await freshLink('file:///cache/a.pdf')).toBe('file:///cache/a.pdf');
});

test('a link that may still be good is tried when nothing answers for a new one', async () => {
  jest.useFakeTimers();
  const link = 'https://files.example/report.pdf?signature=1';
  noteLinks({ url: 'user/get-document-rev1' }, { link }, () => new Promise(() => {}));
  jest.setSystemTime(Date.now() + HOUR);
  const open = jest.fn();
  void freshLink(link).then(open);
  await jest.advanceTimersByTimeAsync(5000);
  expect(open).toHaveBeenCalledWith(link);
});
