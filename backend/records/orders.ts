import type { Appointment } from './appointments';

/** Appointments that are paid online in one go. Until then they stand here and in no day's list. */
export interface Order {
  id: string;
  /** By which the payment is confirmed. */
  txnid: string;
  appointments: Appointment[];
  /** An advance that is asked for instead of the whole; 0 for none. */
  partial_amount: number;
  created_at: string;
  /** So long nobody else gets its slots. */
  held_until: string;
  paid_at: string;
  /** Who made it at the front desk. */
  booked_by?: string;
  /** The person who was entered for it as new; at the desk, one whom nobody had booked before. */
  entered_id?: string;
  /** The login of the patient who made it in the application. */
  placed_by?: string;
  /** The numbers that were sent the payment link: also relatives'. */
  link_sent_to?: string;
  /** The desk has not said yet how it is paid. */
  is_draft?: boolean;
}

/** An order that can't be paid any more. Whoever still has its page open is told why. */
export interface EndedOrder extends Order {
  reason: string;
}

/** An order id that was handed out, before anything is booked under it. */
export interface IssuedOrder {
  id: string;
  user_id: string;
}

/** What a patient said about a person when last booking for them. Its id is the account's. */
export interface Registration {
  id: string;
  /** 0 the patient, 1 a caregiver, 2 a healthcare professional. */
  registration_type: number;
  caregiver_name: string;
  caregiver_email: string;
  caregiver_govt_id: string;
  caregiver_phone: string;
  /** The file's name. */
  age_proof: string;
  whatsapp_consent: string;
  whatsapp_number: string;
}
