import { AppState, Platform } from 'react-native';
import { openCheckout } from './checkout';
import type { CheckoutOptions } from './checkout.types';

let mockEnd: { pay: () => void; close: () => void };
jest.mock('react-native-razorpay', () => ({
  open: () =>
    new Promise<void>((pay, reject) => {
      mockEnd = { pay, close: () => reject({ code: 0, description: 'Payment cancelled by user' }) };
    }),
}));

test.each([
  ['never opens is given up', 'android', 'unclear', false, 'pay'],
  ['has opened may take its time', 'android', 'paid', true, 'pay'],
  // The system closes it so too, when its user comes back from a UPI application by the icon.
  ['is cancelled may have been paid all the same', 'android', 'unclear', true, 'close'],
  ['is cancelled may have been paid all the same', 'ios', 'unclear', true, 'close'],
] as const)('a checkout that %s (%s)', async (_, system, outcome, opens, end) => {
  jest.useFakeTimers();
  jest.replaceProperty(Platform, 'OS', system);
  AppState.currentState = 'active';
  const watch = jest.spyOn(AppState, 'addEventListener');
  const ended = openCheckout({ key: 'K' } as CheckoutOptions);
  await jest.advanceTimersByTimeAsync(100);
  if (opens) watch.mock.lastCall?.[1]('background');
  await jest.advanceTimersByTimeAsync(300_000);
  mockEnd[end]();
  expect(await ended).toBe(outcome);
});
