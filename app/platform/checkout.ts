import { AppState, Platform } from 'react-native';
import type { Checkout } from './checkout.types';
import { openSystemWindow } from './systemWindow';

const LAUNCH_MS = 10_000;

/**
 * On Android the package says nothing when its window can't be launched. One that is launched puts
 * the application into the background at once, and may then take as long as it likes.
 */
function unlessNeverLaunched(open: () => Promise<unknown>): ReturnType<Checkout['openCheckout']> {
  return new Promise((resolve, reject) => {
    const stopWatching = () => {
      clearTimeout(timer);
      watch.remove();
    };
    const watch = AppState.addEventListener('change', stopWatching);
    const timer = setTimeout(() => {
      stopWatching();
      resolve('unseen');
    }, LAUNCH_MS);
    open()
      .then(() => resolve('paid'), reject)
      .finally(stopWatching);
  });
}

export const openCheckout: Checkout['openCheckout'] = async (options) => {
  if (!options.key) throw new Error('The payment key is not set');
  // Loading the package sets its native modules up.
  const { default: RazorpayCheckout } = await import('react-native-razorpay');
  const open = () => openSystemWindow(() => RazorpayCheckout.open(options));
  const canTell = Platform.OS === 'android' && AppState.currentState === 'active';
  if (canTell) return unlessNeverLaunched(open);
  await open();
  return 'paid';
};
