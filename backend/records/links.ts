/** A link by which a patient starts a consultation at once. */
export interface InstantLink {
  /** The meeting id in the link. */
  id: string;
  doctor_id: string;
  clinic_id: string;
  generated_at: string;
  secured_key: string;
}

/** A short link, by its code. */
export interface ShortLink {
  id: string;
  url: string;
}
