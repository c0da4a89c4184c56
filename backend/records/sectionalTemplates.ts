/** One section of a prescription that a doctor keeps under a name. */
export interface SectionalTemplate {
  id: string;
  doctor_id: string;
  /** Empty in the own practice. */
  clinic_id: string;
  section_name: 'drug' | 'suggested_investigation' | 'diagnosis';
  template_name: string;
  created_at: string;
  /** As it was sent. */
  section_details: unknown;
}
