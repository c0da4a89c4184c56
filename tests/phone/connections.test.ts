/*
 * Tests the platform's push, network and link modules with the native side replaced. The push
 * tests share `phone`, the state of the replaced package, and `listeners`, the callbacks it was
 * given; `startPush` runs once before them all. A test that changes `phone` leaves it changed for
 * the next one, so the order matters.
 */
import { DeviceEventEmitter, Linking, NativeModules } from 'react-native';
import { openUrl } from '@/platform/links';
import { getPushDeviceId, isPushEnabled, pausePush, resumePush, startPush } from '@/platform/push';

/** The push service's package on a new installation, as far as the application uses it. */
const phone = { mayNotify: true, isOptedOut: false, id: null as string | null, shown: 1 };
/**
 * Called when the person would be asked for permission, which a resumed push must not cause.
 */
const asked = jest.fn();
const listeners: ((change: object) => void)[] = [];

// Unlike `jest.mock`, `doMock` isn't moved above the imports, so the factory can use the constants
// above. It applies to loads of the package from here on.
jest.doMock('react-native-onesignal', () => ({
  LogLevel: {},
  OneSignal: {
    initialize() {},
    setConsentRequired() {},
    Debug: { setLogLevel() {}, setAlertLevel() {} },
    Notifications: {
      requestPermission: async () => true,
      getPermissionAsync: async () => phone.mayNotify,
      addEventListener() {},
      clearAll() {
        phone.shown = 0;
      },
    },
    User: {
      pushSubscription: {
        getIdAsync: async () => phone.id,
        // Being opted in takes both the phone's permission and the person's choice.
        getOptedInAsync: async () => phone.mayNotify && !phone.isOptedOut,
        addEventListener: (_: string, listener: () => void) => listeners.push(listener),
        optOut() {
          phone.isOptedOut = true;
        },
        optIn() {
          phone.isOptedOut = false;
          if (!phone.mayNotify) asked();
        },
      },
    },
  },
}));

beforeAll(() => startPush({ appId: 'practice', onOpened() {} }));

it('a new installation is known as soon as the service has answered', async () => {
  const asking = getPushDeviceId();
  // A listener must be registered before it can be called; the timer gives pending promises their
  // turn.
  while (listeners.length === 0) await new Promise((next) => setTimeout(next, 0));
  // The first change has no id and must not settle the request; the second one does.
  for (const id of [undefined, 'device']) listeners[0]!({ current: { id } });
  expect(await asking).toBe('device');
});

it('a pause takes the shown notices along, and ends without a question', async () => {
  await pausePush();
  expect([phone.shown, await isPushEnabled()]).toEqual([0, false]);
  await resumePush();
  expect(await isPushEnabled()).toBe(true);

  // Without permission `optIn` would ask, so the resume has to manage without it. Once permission
  // is back, push is on again with no further resume.
  phone.mayNotify = false;
  await pausePush();
  await resumePush();
  expect(asked).not.toHaveBeenCalled();
  phone.mayNotify = true;
  expect(await isPushEnabled()).toBe(true);
});

it('each loss of the network is said once, and its return not as another', async () => {
  // The package's own code, which also looks for itself whether the world answers.
  jest.unmock('@react-native-community/netinfo');
  // This request never ends, so the package's own look at the world adds no report.
  globalThis.fetch = () => new Promise(() => {});
  const native = { addListener() {}, removeListeners() {}, getCurrentState: async () => ({}) };
  Object.defineProperty(NativeModules, 'RNCNetInfo', { value: native });
  const { watchNetwork } = await import('@/platform/network');
  const reports: unknown[] = [];
  const stop = watchNetwork((report) => reports.push(report));
  await new Promise((next) => setTimeout(next, 0));
  // Reports from the start are dropped, which leaves those of the four changes below.
  reports.length = 0;
  for (const isConnected of [true, false, true, false]) {
    DeviceEventEmitter.emit('netInfo.networkStatusDidChange', { isConnected });
  }
  stop();
  // Of true, false, true, false two are losses, so `false` is reported twice and comes last.
  expect(reports.filter((report) => report === false)).toHaveLength(2);
  expect(reports.at(-1)).toBe(false);
});

it('a telephone number is dialled without its blanks', async () => {
  const open = jest.spyOn(Linking, 'openURL').mockResolvedValue(undefined);
  await openUrl('tel:1800 000 0001');
  expect(open).toHaveBeenCalledWith('tel:18000000001');
});
