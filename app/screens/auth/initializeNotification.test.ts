import { setUserData } from '@/core/session/userData';
import { persistentStore } from '@/core/storage';
import * as push from '@/platform/push';
import { device } from '@/platform/testDevice.web';
import { env } from '@/services/settings';
import { startTestServer } from '@/services/testServer';
import { until } from '../../../tests/testPractice';
import { finishRegistration, initializeNotification } from './initializeNotification';

let server: Awaited<ReturnType<typeof startTestServer>>;
let giveId: ((id: string) => void) | undefined;

beforeAll(async () => {
  server = await startTestServer(() => ({ body: { statusCode: 200 } }));
  env.apiPath = server.url;
});
afterAll(() => server.stop());
beforeEach(() => {
  giveId = undefined;
  server.seen.length = 0;
  jest.spyOn(push, 'getPushDeviceId').mockReturnValue(
    new Promise((resolve) => {
      giveId = resolve;
    }),
  );
});

const owed = () => persistentStore.getItem('owedPushRegistration');

it('a device that had no id when the application was closed is registered after the next start', async () => {
  await persistentStore.setItem('owedPushRegistration', '["2001",false]');
  finishRegistration();
  setUserData({ user_id: '2001' });
  giveId!('device');
  await until(() => device.record.notices.length === 1);
  expect(JSON.parse(server.seen[0].text)).toMatchObject({ device_id: 'device', user_id: '2001' });
  expect(await owed()).toBeNull();
});

it('an id that comes after the logout registers nobody', async () => {
  const registering = initializeNotification('2001', false);
  setUserData({});
  giveId!('device');
  await registering;
  expect(server.seen).toEqual([]);
  expect(await owed()).not.toBeNull();
});
