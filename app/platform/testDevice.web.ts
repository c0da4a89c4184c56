import type { ApplicationState } from './appState.types';
import type { NetworkReport } from './network.types';
import type { DevicePermission, PermissionAnswer } from './permissions.types';
import type { TestDevice } from './testDevice.types';

interface Signals {
  link: string;
  pushNotice: string;
  network: NetworkReport;
  appState: ApplicationState;
  sms: string;
}

type Listeners = { [Name in keyof Signals]: Set<(value: Signals[Name]) => void> };

const listeners: Listeners = {
  link: new Set(),
  pushNotice: new Set(),
  network: new Set(),
  appState: new Set(),
  sms: new Set(),
};

function signal<Name extends keyof Signals>(name: Name, value: Signals[Name]): void {
  for (const listener of [...listeners[name]]) listener(value);
}

/** Reports what a test, or the browser itself, says of the device. Returns the function that ends it. */
export function watchDevice<Name extends keyof Signals>(
  name: Name,
  listener: (value: Signals[Name]) => void,
): () => void {
  listeners[name].add(listener);
  return () => void listeners[name].delete(listener);
}

export const permissionAnswers: Partial<Record<DevicePermission, PermissionAnswer>> = {};

/** The last states that were signalled; unset while only the browser knows them. */
export const played: { network?: NetworkReport; appState?: ApplicationState } = {};

export const device: TestDevice = {
  openLink: (url) => signal('link', url),
  openPushNotice: (launchUrl) => signal('pushNotice', launchUrl),
  setNetwork: (isConnected) => {
    played.network = isConnected;
    signal('network', isConnected);
  },
  setAppState: (state) => {
    played.appState = state;
    signal('appState', state);
  },
  deliverSms: (body) => signal('sms', body),
  answerPermission: (permission, answer) => {
    permissionAnswers[permission] = answer;
  },
  record: {
    opened: [],
    saved: [],
    printed: [],
    shared: [],
    notices: [],
    selected: [],
    crashUser: null,
    splashHidden: false,
  },
};

// Only development and the build that tests walk through let a script play the device.
if (__DEV__ || process.env.EXPO_PUBLIC_TOUR === 'true') {
  Object.assign(globalThis, { noverraDevice: device });
}

declare global {
  interface Window {
    noverraDevice: TestDevice;
  }
}
