import { AppState, Platform } from 'react-native';
import type { Checkout } from './checkout.types';
import { openSystemWindow } from './systemWindow';

type Ended = ReturnType<Checkout['openCheckout']>;

const LAUNCH_MS = 10_000;

/**
 * On Android the package says nothing when its window can't be launched. One that is launched puts
 * the application into the background at once, and may then take as long as it likes.
 */
function unlessNeverLaunched(open: () => Ended): Ended {
  return new Promise((resolve) => {
    const stopWatching = () => {
      clearTimeout(timer);
      watch.remove();
    };
    const watch = AppState.addEventListener('change', stopWatching);
    const timer = setTimeout(() => {
      stopWatching();
      resolve('unclear');
    }, LAUNCH_MS);
    void open().then(resolve).finally(stopWatching);
  });
}

export const openCheckout: Checkout['openCheckout'] = async (options) => {
  if (!options.key) throw new Error('The payment key is not set');
  // Loading the package sets its native modules up.
  const { default: RazorpayCheckout } = await import('react-native-razorpay');
  // "Cancelled by user" is said of a checkout, too, that Android has closed: whoever has paid in a UPI
  // application, and comes back from it by the icon, finds it gone.
  const open = (): Ended =>
    openSystemWindow(() => RazorpayCheckout.open(options)).then(
      () => 'paid',
      () => 'unclear',
    );
  const canTell = Platform.OS === 'android' && AppState.currentState === 'active';
  return canTell ? unlessNeverLaunched(open) : open();
};
