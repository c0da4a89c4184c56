import { createHash, createHmac } from 'node:crypto';
// Loaded with the first batch otherwise, which these tests would have to wait for.
import { hashOf } from './cloudLogSigner';
import { setAuthHeader } from './headers';
import { callBackend } from './operation';
import { cloudwatchError, cloudwatchSuccess, initLogger } from './remoteLog';
import { env } from './settings';
import { type Seen, startTestServer } from './testServer';

const SECRET = 'k'.repeat(40);
const pause = (milliseconds: number) => new Promise((resolve) => setTimeout(resolve, milliseconds));

let server: Awaited<ReturnType<typeof startTestServer>>;
let reply: { status?: number; body: unknown };

beforeAll(async () => {
  server = await startTestServer(({ url }) => (url === '/log/' ? {} : reply));
  env.apiPath = `${server.url}api/`;
  env.logUrl = `${server.url}log/`;
  env.logAccessKeyId = 'A'.repeat(20);
});

afterAll(() => server.stop());

const batches = () => server.seen.filter(({ url }) => url === '/log/');

/** A busy machine takes its time. */
async function arrived(count: number): Promise<void> {
  for (let tries = 0; batches().length < count && tries < 500; tries += 1) await pause(20);
}

/** The records that have arrived since the last call, in their batches. */
async function logged(count = 1): Promise<any[][]> {
  await arrived(count);
  const texts = batches().map(({ text }) => JSON.parse(text).logEvents);
  server.seen.length = 0;
  return texts.map((events) => events.map(({ message }: any) => JSON.parse(message)));
}

const sha256 = (text: string) => createHash('sha256').update(text).digest('hex');

/** The signature that the log service works out from what it has received. */
function signatureOf({ headers, text }: Seen): string {
  const sign = (key: string | Buffer, value: string) =>
    createHmac('sha256', key).update(value).digest();
  const [, scope, names] = /Credential=\w+\/(\S+), SignedHeaders=(\S+),/.exec(
    String(headers.authorization),
  )!;
  const signed = names.split(';').map((name) => `${name}:${headers[name]}\n`);
  const request = ['POST', '/log/', '', signed.join(''), names, sha256(text)].join('\n');
  const key = scope.split('/').reduce<string | Buffer>(sign, `AWS4${SECRET}`);
  const text4 = ['AWS4-HMAC-SHA256', headers['x-amz-date'], scope, sha256(request)].join('\n');
  return sign(key, text4).toString('hex');
}

it('drops what comes before there is a logger, and has none without its keys', async () => {
  await cloudwatchSuccess({}, {});
  initLogger();
  await cloudwatchSuccess({}, {});
  await pause(250);
  expect(await logged(0)).toEqual([]);
});

it('sends the records of 100 ms as one signed batch', async () => {
  env.logSecretAccessKey = SECRET;
  env.environment = 'MAINT';
  initLogger();
  for (const count of [1, 2, 3]) cloudwatchSuccess({}, { count });
  await arrived(1);
  cloudwatchSuccess({}, { count: 4 });
  await arrived(2);

  const [first] = batches();
  expect(first.headers.authorization).toContain(`Signature=${signatureOf(first)}`);
  expect(JSON.parse(first.text)).toMatchObject({
    logGroupName: 'app-dev-logs',
    logStreamName: 'app-logs',
  });
  const counts = (await logged(2)).map((batch) => batch.map(({ message }) => message.count));
  expect(counts).toEqual([[1, 2, 3], [4]]);
});

it('hashes long batches side by side, and lets a slow phone hear touches meanwhile', async () => {
  let time = 0;
  const clock = jest.spyOn(Date, 'now').mockImplementation(() => (time += 5));
  let touches = 0;
  const touching = setInterval(() => {
    touches += 1;
  }, 0);
  const texts = ['₹', 'ü'].map((letter) => letter.repeat(20_000));
  expect(await Promise.all(texts.map(hashOf))).toEqual(texts.map(sha256));
  expect(touches).toBeGreaterThan(10);
  clearInterval(touching);
  clock.mockRestore();
});

it('records an exchange without its secrets and leaves the reply as it is', async () => {
  setAuthHeader('session-token');
  const user = {
    id_token: 'abc',
    name: 'Asha',
    links: ['http://files/a.pdf?X-Amz-Signature=f00&p=1'],
  };
  reply = { body: { statusCode: 200, user, otp_sent: true } };
  const data = { phone_no: '+919800000000', user_otp: 123456, more: [{ password: 'hunter2' }] };

  expect(await callBackend('POST', 'auth/login?token=t0', { data })).toEqual(reply.body);
  const [[record]] = await logged();
  expect(JSON.stringify(record)).not.toMatch(/abc|f00|123456|hunter2|t0|session-token/);
  expect(record).toMatchObject({
    category: { source: 'AppUI', method: 'POST', data: { phone_no: '+919800000000' } },
    message: {
      statusCode: 200,
      otp_sent: true,
      user: { name: 'Asha', links: ['http://files/a.pdf?X-Amz-Signature=***&p=1'] },
      message_type: 'INFO',
      deviceInof: { application_type: 'Mobile' },
    },
  });
});

it('records failures, and the texts of screens unchanged', async () => {
  reply = { status: 500, body: { reason: 'down' } };
  await callBackend('GET', 'x').catch(() => {});
  await cloudwatchError({ findkey: 'camera' }, 'No camera');
  const [[failure, text]] = await logged();
  expect(failure.message).toMatchObject({
    status: 500,
    body: { reason: 'down' },
    message_type: 'ERROR',
  });
  expect(text).toMatchObject({
    source: { findkey: 'camera', source: 'AppUI', deviceInof: {} },
    message: 'No camera',
  });
});
