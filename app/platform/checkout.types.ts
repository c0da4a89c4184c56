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
   * Takes the payment of an order. Rejects when it fails, is cancelled or takes too long. One that
   * was `unseen` seems never to have opened, but may still come up, and be paid.
   */
  openCheckout(options: CheckoutOptions): Promise<'paid' | 'unseen'>;
}
