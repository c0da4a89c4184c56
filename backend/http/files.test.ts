/** @jest-environment node */
import { mkdtempSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { invoiceOf } from '../billing/money';
import { http, testBackend } from '../testClient';

const staticFolder = mkdtempSync(join(tmpdir(), 'application-'));
const { backend, practice, call, tokenOf } = testBackend({ staticFolder });
const ask = {
  doc_title: 'Blood report.pdf',
  file_size: '0.01',
  use_case: 'upload-document-rev1',
};

function post({ url, fields }: any, changes: Record<string, string> = {}) {
  const part = (name: string, value: unknown) =>
    `--limit\r\ncontent-disposition: form-data; name="${name}"${value}\r\n`;
  const texts = Object.entries({ ...fields, ...changes });
  const file = '; filename="report.pdf"\r\ncontent-type: application/pdf\r\n\r\n%PDF-';
  const body = [
    ...texts.map(([name, value]) => part(name, `\r\n\r\n${value}`)),
    part('file', file),
  ];
  const headers = { 'content-type': 'multipart/form-data; boundary=limit' };
  return http.post(url, `${body.join('')}--limit--\r\n`, { headers });
}

it('go from a signed form through storage into the list of an appointment', async () => {
  const token = await tokenOf('9845023817', 'patient');
  const mine = practice.records.appointments.find(
    ({ patient_account_id }) => patient_account_id === '40011',
  )!;
  const { response } = await call('POST user/get-signed-url', ask, token);
  const stored = await post(response);
  expect(stored.status).toBe(204);
  expect(stored.headers.location).toBe(
    `${backend.url}/storage/${response.fields.key.replace(/\//g, '%2F')}`,
  );

  const register = (by: string) =>
    call(
      'POST patient/upload-document-rev1',
      { appointment_id: mine.id, doc_data: response.fields.key, ...ask },
      by,
    );
  expect(await register(token)).toMatchObject({ statusCode: 200 });
  // Whoever sees a file's key can't hand the file on as their own.
  expect(await register(await tokenOf('9876500001'))).toMatchObject({ statusCode: 404 });
  const list = await call('POST user/get-document-rev1', { appointment_id: mine.id }, token);
  const document = list.data.at(-1);
  expect(document).toMatchObject({
    document_title: 'Blood report.pdf',
    created_at: expect.stringMatching(/\+00:00$/),
  });
  expect((await http.get(document.presigned_url)).data).toBe('%PDF-');
  expect((await http.get(document.presigned_url.replace('expires=', 'expires=9'))).status).toBe(
    403,
  );
});

it.each([
  ['doctor/share-e-prescription', '%PDF'],
  ['api/v1/doctor/share-receipt', 'No. INV'],
])('open for months from the text message of %s, and for an hour elsewhere', async (path, text) => {
  const { records, signIn, storage, clock } = practice;
  const visit = records.appointments.find(
    (each) =>
      each.doctor_id === '2001' && !!each.prescription?.key && !!invoiceOf(records, each).raised,
  )!;
  const ids = { appointment_id: visit.id, prescription_id: visit.prescription!.id };
  await call(`POST ${path}`, ids, await tokenOf('9876500001'));
  const kept = signIn.messages.at(-1)!.text.split(' ').at(-1)!;
  const other = storage.link(visit.prescription!.key, backend.url);
  const statusOf = async (link: string) => (await http.get(link)).status;

  clock.moveBy(2 * 3_600_000);
  expect(await statusOf(other)).toBe(403);
  clock.moveBy(90 * 86_400_000);
  expect((await http.get(kept)).data).toContain(text);
  // A link that has expired can't be given the life of one that is kept.
  const [, expires] = /expires=(\d+)/.exec(kept)!;
  expect(await statusOf(other.replace(/expires=\d+/, `expires=${expires}`))).toBe(403);
  clock.moveBy(365 * 86_400_000);
  expect(await statusOf(kept)).toBe(403);
});

it('are not taken with a form that was changed or has expired', async () => {
  const token = await tokenOf('9876500001');
  const { response } = await call('POST user/get-signed-url', ask, token);
  expect((await post(response, { key: 'prescriptions/1/prescription.pdf' })).status).toBe(403);
  expect((await post(response, { 'x-amz-signature': '0'.repeat(64) })).status).toBe(403);
  practice.clock.moveBy(16 * 60_000);
  expect((await post(response)).status).toBe(403);
});

it('of the application are served; other addresses are its pages, and nothing lies outside', async () => {
  writeFileSync(join(staticFolder, 'index.html'), 'the application');
  writeFileSync(join(staticFolder, 'code.js'), 'its code');
  const get = async (path: string) => {
    const { status, data } = await http.get(`${backend.url}/${path}`);
    return status === 200 ? data : status;
  };
  expect(await get('')).toBe('the application');
  expect(await get('doctor/dr-ananya-iyer')).toBe('the application');
  expect(await get('code.js')).toBe('its code');
  expect(await get('old.js')).toBe(404);
  expect(await get('..%2f..%2fetc/passwd')).toBe('the application');
  expect(await get('files/..%2f..%2fpackage.json')).toBe(404);
  // In Safari its PDFs, which stand in frames, fall under this too.
  const { headers } = await http.get(backend.url);
  expect(headers['content-security-policy']).toBe("frame-ancestors 'self'");
});

it('builds reports of what the caller may see', async () => {
  const token = await tokenOf('9876500001');
  const payload = { clinic_id: '', doctor_ids: ['2001', '2002'], sort_order: 'least_recent_first' };
  const { request_id } = await call(
    'POST api/v1/download-report',
    { report_type: 'appointment', payload },
    token,
  );
  const job = { report_type: 'appointment', request_id };
  const progress = () => call('POST download-report/progress', job, token);
  expect(await progress()).toMatchObject({ status: 'in-progress', progress_per: 50 });
  expect(await progress()).toMatchObject({ status: 'completed', progress_per: 100 });
  const { s3_signed_link } = await call('POST download-report/link', job, token);
  const [header, ...lines]: string[] = (await http.get(s3_signed_link)).data.trim().split('\r\n');
  expect(header).toMatch(/^Date,Time,Patient/);
  const own = practice.records.appointments.where(
    ({ doctor_id, clinic_id }) => doctor_id === '2001' && clinic_id === '',
  );
  expect(lines).toHaveLength(own.length);
  expect(lines.every((line) => line.includes('Dr. Ananya Iyer'))).toBe(true);

  const other = await tokenOf('9876500002');
  expect(await call('POST download-report/link', job, other)).toMatchObject({ statusCode: 404 });
});
