/** @jest-environment node */
import { WebSocket } from 'ws';
import { createCloudLog } from '../app/services/cloudLog';
import { operationFiles } from './http/catalogue';
import { http, testBackend } from './testClient';

const { backend, practice, call, tokenOf } = testBackend();
const control = (what: string, body: object = {}) =>
  http.post(`${backend.url}/control/${what}`, body);

async function until(isSo: () => boolean): Promise<void> {
  while (!isSo()) await new Promise((done) => setTimeout(done, 10));
}

it('has one answer for an operation', () => {
  const names = operationFiles().flatMap(([, operations]) => Object.keys(operations));
  expect(names.filter((name, index) => names.indexOf(name) !== index)).toEqual([]);
});

it('refuses in the body, and by HTTP 403 only when a token is dead or missing', async () => {
  const doctor = await tokenOf('9876500001');
  const patient = await tokenOf('9845023817', 'patient');
  const applicationToken = '0'.repeat(56);
  const ended = await tokenOf('9876500002');
  practice.signIn.endSessions('2002');
  const cases: [token: string, operation: string, http: number, statusCode: number][] = [
    [doctor, 'GET clinic/get-all-clinic-list', 200, 200],
    [patient, 'GET clinic/get-all-clinic-list', 200, 403],
    [applicationToken, 'GET clinic/get-all-clinic-list', 200, 403],
    [doctor, 'POST doctor/something-new', 200, 501],
    [ended, 'GET clinic/get-all-clinic-list', 403, 403],
    ['', 'GET clinic/get-all-clinic-list', 403, 403],
    ['', 'GET public/get-doctor-categories', 200, 200],
  ];
  for (const [token, operation, http, statusCode] of cases) {
    expect(await call(operation, {}, token)).toMatchObject({ http, statusCode });
  }
  const unanswered = await call('POST doctor/something-new', {}, doctor);
  expect(unanswered.message).toContain('POST doctor/something-new');
});

describe('the gateway', () => {
  const listen = async (token: string, ...channels: string[]) => {
    const socket = new WebSocket(`${backend.url.replace('http', 'ws')}/prod?token=${token}`);
    const frames: string[] = [];
    socket.on('message', (data) => frames.push(JSON.parse(String(data)).channel));
    await new Promise((done, fail) => socket.on('open', done).on('error', fail));
    for (const channel of channels) {
      socket.send(JSON.stringify({ action: 'subscribe', channel, id: 'subscribe' }));
    }
    return { socket, frames };
  };
  const settle = () => new Promise((done) => setTimeout(done, 50));

  it('tells those whom a change concerns, once, and nobody else', async () => {
    const desk = await listen(await tokenOf('9876500012', 'staff'), 'clinic-610001');
    const doctor = await listen(await tokenOf('9876500001'), 'doctor-2001', 'clinic-610001');
    await expect(listen('a-dead-token')).rejects.toThrow('403');
    const nosy = await listen(await tokenOf('9876500013', 'staff'), 'clinic-610001', 'doctor-2001');
    await until(
      () => practice.gateway.listeners().flatMap(({ channels }) => channels).length === 3,
    );
    practice.gateway.announce({ doctor_id: '2001', clinic_id: '610001' });
    await settle();
    expect([desk.frames, doctor.frames, nosy.frames]).toEqual([
      ['clinic-610001'],
      ['doctor-2001'],
      [],
    ]);
    const closed = new Promise((done) => desk.socket.on('close', done));
    await control('drop-sockets');
    await closed;
  });
});

it('keeps the signed batches of the remote log, and takes no others', async () => {
  const keys = {
    accessKeyId: 'A'.repeat(20),
    secretAccessKey: 's'.repeat(40),
    region: 'ap-south-1',
  };
  const place = { logGroupName: 'app-dev-logs', logStreamName: 'app-logs', uploadFreq: 5 };
  const log = createCloudLog({ ...keys, ...place, url: `${backend.url}/log/` });
  log?.add(JSON.stringify({ message: 'one' }));
  log?.add(JSON.stringify({ message: 'two' }));
  await until(() => practice.journal.logEvents.length === 2);
  expect(practice.journal.logEvents).toMatchObject([
    { logStreamName: 'app-logs', record: { message: 'one' } },
    { record: { message: 'two' } },
  ]);
  expect((await http.post(`${backend.url}/log/`, { logEvents: [] })).status).toBe(403);
});

it('serves this machine only', async () => {
  const ask = async (headers: object) =>
    (await http.get(`${backend.url}/pages/investors`, { headers })).status;
  expect(await ask({ origin: 'http://localhost:8081' })).toBe(200);
  expect(await ask({ origin: 'https://elsewhere.example' })).toBe(421);
  expect(await ask({ host: 'elsewhere.example' })).toBe(421);
});

it('fails, breaks off and is slow when told to, for as long as told', async () => {
  const operation = 'POST public/application-force-update';
  await control('fault', { operation, http: 500, times: 1 });
  await control('fault', { operation, reply: { statusCode: 503, message: 'Away' }, times: 1 });
  await control('fault', { operation, drop: true, times: 1 });
  await control('fault', { operation, delay: 120, times: 1 });
  expect(await call(operation)).toMatchObject({ http: 500 });
  expect(await call(operation)).toMatchObject({ http: 200, statusCode: 503, message: 'Away' });
  await expect(call(operation)).rejects.toThrow();
  const started = Date.now();
  expect(await call(operation)).toMatchObject({ statusCode: 200 });
  expect(Date.now() - started).toBeGreaterThan(100);
  expect(practice.journal.calls.map(({ status }) => status)).toEqual([500, 200, 0, 200]);
});

it('prints HTML as a PDF', async () => {
  const page = { html: '<h1>Prescription</h1>' };
  const { headers, data } = await http.post(`${backend.url}/print`, page);
  expect(headers['content-type']).toBe('application/pdf');
  expect(data.slice(0, 5)).toBe('%PDF-');
});
