export interface CheckoutOptions {
  /** The merchant's key id. */
  key: string;
  order_id: string;
  /** In whole paise. */
  amount: number;
  currency: string;
  name: string;
  description: string;
  image: string;
  /** Seconds after which it gives up. */
  timeout: number;
  modal: { escape: boolean };
  prefill: { email?: string; contact?: string; name?: string };
  doctor_notes: Record<string, string>;
  theme: { color: string };
}

export interface Checkout {
  /**
   * Takes the payment of an order. One that is `unclear` was not seen to be paid, but may have been, or
   * may still be. Rejects only where nothing can have been paid.
   */
  openCheckout(options: CheckoutOptions): Promise<'paid' | 'unclear'>;
}
