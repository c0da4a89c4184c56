import type { AppStateFeature } from './appState.types';
import { device, played, watchDevice } from './testDevice.web';

if (typeof document !== 'undefined') {
  document.addEventListener('visibilitychange', () =>
    device.setAppState(document.hidden ? 'background' : 'active'),
  );
}

export const currentAppState: AppStateFeature['currentAppState'] = () =>
  played.appState ?? 'active';

export const watchAppState: AppStateFeature['watchAppState'] = (listener) =>
  watchDevice('appState', listener);
