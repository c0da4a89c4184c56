/** A journal article in the medical updates. */
export interface MedicalUpdate {
  /** A whole number. */
  id: string;
  title: string;
  description: string;
  /** The name of a file in assets/updates. */
  picture: string;
  access: 'Paid' | 'Premium' | '';
  publisher: string;
  /** The full text is open at the publisher. */
  is_open: boolean;
  published_at: string;
  specialization: string;
  /** Shown on the deck of the day. */
  is_of_the_day: boolean;
  liked_by: string[];
  /** Who is waiting for the full text. */
  requested_by: string[];
}
