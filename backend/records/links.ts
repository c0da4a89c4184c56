/** A link by which a patient starts a consultation at once. */
export interface InstantLink {
  /** The meeting id in the link. */
  id: string;
  doctor_id: string;
  clinic_id: string;
  generated_at: string;
  secured_key: string;
  /** What the doctor asks for. */
  fee: number;
  /** Who follows it, and what they have booked; empty until then. */
  patient_id: string;
  appointment_id: string;
  /** 1 has logged in, 2 has booked, 3 has begun to pay, 4 has paid. */
  steps_done: number;
  is_cancelled: boolean;
}

/** A short link, by its code. */
export interface ShortLink {
  id: string;
  url: string;
}
