import type { AppStateFeature } from './appState.types';
import { device, played, watchDevice } from './testDevice.web';

/**
 * On a phone a field stays the one that is typed in while another application is in front. A browser tells
 * it that the focus has gone, and later that it has come back, though it is the active element throughout.
 */
function keepFocusWhileAway(): void {
  let away: EventTarget | null = null;
  const options = { capture: true };
  window.addEventListener(
    'focusout',
    (event) => {
      if (event.target !== document.activeElement) return;
      away = event.target;
      event.stopImmediatePropagation();
    },
    options,
  );
  window.addEventListener(
    'focusin',
    (event) => {
      if (event.target === away) event.stopImmediatePropagation();
      away = null;
    },
    options,
  );
}

if (typeof document !== 'undefined') {
  keepFocusWhileAway();
  document.addEventListener('visibilitychange', () =>
    device.setAppState(document.hidden ? 'background' : 'active'),
  );
}

export const currentAppState: AppStateFeature['currentAppState'] = () =>
  played.appState ?? 'active';

export const watchAppState: AppStateFeature['watchAppState'] = (listener) =>
  watchDevice('appState', listener);
