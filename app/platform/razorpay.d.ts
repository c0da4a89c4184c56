// The package names no types.
declare module 'react-native-razorpay' {
  const RazorpayCheckout: {
    open(options: import('./checkout.types').CheckoutOptions): Promise<unknown>;
  };
  export default RazorpayCheckout;
}
