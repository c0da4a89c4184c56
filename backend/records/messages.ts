/** Patients to whom a doctor writes at once. */
export interface CareGroup {
  id: string;
  doctor_id: string;
  group_name: string;
  /** 1 enabled, 3 disabled. */
  status: 1 | 3;
  /** Holders of a login: a family shares one number. */
  patient_ids: string[];
}

export interface SentMessage {
  id: string;
  doctor_id: string;
  /** Who wrote it in the doctor's name. */
  sent_by?: string;
  created_at: string;
  title: string;
  message: string;
  /** Names, or the numbers of those who are no patients. */
  receivers: string[];
}
