/** What is known of one vaccine of one patient: when it is due, or that it was given. */
export interface Vaccination {
  id: string;
  patient_account_id: string;
  /** In which it was last written. */
  prescription_id: string;
  vaccine_id: string;
  /** Its group of the chart. */
  schedule_id: string;
  name: string;
  /** A doctor has added it by name. */
  custom_vaccine: boolean;
  vaccine_brand_name: string;
  /** Empty for a brand that was typed. */
  master_vaccine_brand_id: string;
  scheduled_date: string;
  /** Empty until it is given. */
  vaccinated_date: string;
  height: string;
  height_unit: string;
  weight: string;
  weight_unit: string;
  head_circumference: string;
}

/** The vaccines of which a patient is to be reminded next. Its id is the patient account's. */
export interface VaccineReminder {
  id: string;
  appointment_id: string;
  due_date: string;
  vaccines: string[];
}
