import axios from 'axios';
import { device } from '@/platform/testDevice.web';
import { downloadCSV, downloadFeedbackCSV } from './reports';
import { env } from './settings';

type Reply = Record<string, unknown>;

/** The backend's answer to each kind of request; the progress answers come one after the other. */
let replies: Record<string, Reply>;
let progress: (count: number) => Reply;
let asked: string[];

const start = 'api/v1/download-report';
const count = (path: string) => asked.filter((other) => other === path).length;

beforeEach(() => {
  jest.useFakeTimers({ now: new Date(2024, 2, 7, 9, 4, 5) });
  asked = [];
  device.record.saved = [];
  replies = {
    [start]: { statusCode: 200, filename: 'appointments-2024.csv', request_id: 'first' },
    'download-report/cancel': { statusCode: 200 },
    'download-report/link': { statusCode: 200, s3_signed_link: 'http://storage/report' },
  };
  axios.defaults.adapter = async (config) => {
    const path = String(config.url).replace(env.apiPath, '');
    asked.push(path);
    const data = replies[path] ?? { request_id: 'next', ...progress(count(path)) };
    return { data, status: 200, statusText: '', headers: {}, config };
  };
  globalThis.fetch = async () => new Response('a,b');
});

afterEach(() => jest.useRealTimers());

/** Runs a job for some time and tells how it ended, if it did. */
async function outcome(job: Promise<unknown>, seconds: number): Promise<unknown> {
  let end: unknown = 'running';
  job.then(
    () => {
      end = 'saved';
    },
    (failure) => {
      end = failure;
    },
  );
  await jest.advanceTimersByTimeAsync(seconds * 1000);
  return end;
}

it('saves a finished report once, though answers go on arriving', async () => {
  progress = () => ({ status: 'in-progress', progress_per: 100 });
  expect(await outcome(downloadCSV({}, 'appointment'), 5)).toBe('saved');
  expect(count('download-report/link')).toBe(1);
  const [file, ...others] = device.record.saved;
  expect(file).toMatch(/\/appointments_2024_csv\d{13}\.csv$/);
  expect(others).toEqual([]);
});

const stuck = { status: 'in-progress', progress_per: 0, request_id: 'next' };

it.each<[string, (count: number) => Reply, unknown, cancels: number]>([
  ['gives up what has not moved by the 30th answer', () => stuck, stuck, 1],
  [
    'waits on for what has moved by then',
    (answers) => ({ ...stuck, progress_per: answers < 30 ? 0 : 10 }),
    'running',
    0,
  ],
  [
    'ends with an answer of another status',
    () => ({ status: 'no_data' }),
    { status: 'no_data', request_id: 'next' },
    1,
  ],
])('%s', async (_name, answer, end, cancels) => {
  progress = answer;
  expect(await outcome(downloadCSV({}, 'appointment'), 40)).toEqual(end);
  expect(count('download-report/cancel')).toBe(cancels);
  if (cancels) expect(count('download-report/progress')).toBeLessThanOrEqual(30);
});

it('fails with a refusal to start; only the number 200 is none', async () => {
  replies[start] = { statusCode: '200' };
  expect(await outcome(downloadCSV({}, 'appointment'), 1)).toEqual({ statusCode: '200' });
});

it('names the feedback report after the clinic and the moment', async () => {
  replies['api/v1/clinics/7/survey/reports'] = { statusCode: '200', message: 'http://storage/f' };
  expect(await outcome(downloadFeedbackCSV({}, 7, 'City  Care'), 1)).toBe('saved');
  expect(device.record.saved).toEqual([
    expect.stringMatching(/\/CityCare_Feedback_Report_07-03-2024_09_04_5\.csv$/),
  ]);
});
