/** A screen somewhere in a clinic that shows who is inside and who comes next. */
export interface QueueDisplay {
  id: string;
  clinic_id: string;
  display_name: string;
  display_location: string;
  /** Whose queues it shows. */
  doctor_ids: string[];
}
