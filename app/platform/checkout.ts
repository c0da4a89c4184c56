import type { Checkout } from './checkout.types';

export const openCheckout: Checkout['openCheckout'] = async (options) => {
  if (!options.key) throw new Error('The payment key is not set');
  // Loading the package sets its native modules up.
  const { default: RazorpayCheckout } = await import('react-native-razorpay');
  await RazorpayCheckout.open(options);
};
