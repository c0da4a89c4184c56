import type { ConsultationType } from './appointments';

/** One bookable service of a doctor: a default consultation type or a procedure. */
export interface Service {
  id: string;
  doctor_id: string;
  clinic_id: string;
  consultation_type: ConsultationType;
  /** Empty for the default types. */
  procedure_name: string;
  minutes: number;
  fees: number;
  discount_percentage: number;
  /** How long a follow-up stays possible. */
  validity_days: number;
  instruction: string;
  online_payment_enabled: boolean;
  is_active: boolean;
}

export interface Schedule {
  id: string;
  service_id: string;
  start_date: string;
  end_date: string;
  /** 0 Sunday to 6 Saturday. */
  days: number[];
  start_time: string;
  end_time: string;
}

export interface Delay {
  id: string;
  schedule_id: string;
  date: string;
  start_time: string;
  end_time: string;
  /** Marked for good, not only tried out. */
  confirmed: boolean;
}

export interface Vacation {
  id: string;
  doctor_id: string;
  clinic_id: string;
  start_date: string;
  end_date: string;
}
