import { AppState, Platform } from 'react-native';
import { openCheckout } from './checkout';
import type { CheckoutOptions } from './checkout.types';

let mockPay: () => void;
jest.mock('react-native-razorpay', () => ({
  open: () =>
    new Promise<void>((resolve) => {
      mockPay = resolve;
    }),
}));

test.each([
  ['never opens is given up', false, 'unseen'],
  ['has opened may take its time', true, 'paid'],
])('on Android a checkout that %s', async (_, opens, outcome) => {
  jest.useFakeTimers();
  jest.replaceProperty(Platform, 'OS', 'android');
  AppState.currentState = 'active';
  const watch = jest.spyOn(AppState, 'addEventListener');
  const ended = openCheckout({ key: 'K' } as CheckoutOptions);
  await jest.advanceTimersByTimeAsync(100);
  if (opens) watch.mock.lastCall![1]('background');
  await jest.advanceTimersByTimeAsync(300_000);
  mockPay();
  expect(await ended).toBe(outcome);
});
