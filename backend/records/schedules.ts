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
  /** One slot serves all such procedures of a resource. */
  is_common?: boolean;
  /** A deleted procedure stays, inactive, to lend its name to past appointments. */
  is_deleted?: boolean;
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
  /** The service whose hours are gone from under it: it joins new ones that cover it. */
  waits_for?: string;
  date: string;
  start_time: string;
  /** "" while it waits: then it ends with the new hours. */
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

/** A stretch of one day. */
export interface Period {
  date: string;
  start_time: string;
  end_time: string;
}

/** The time of a slot that the doctor has closed. It stays closed however the slots are cut later. */
export interface ClosedSlot extends Period {
  id: string;
  service_id: string;
}

/** A slot kept for somebody who is still booking or paying, under the slot's id. */
export interface SlotHold extends Period {
  id: string;
  doctor_id: string;
  /** Whatever names the booking: an order, a patient, an unpaid appointment. */
  holder: string;
  expires_at: string;
}

/** A time that the front desk made up outside the schedule. */
export interface CustomSlot extends Period {
  id: string;
  service_id: string;
}

export type ScheduleTrail = 'schedule' | 'blocked_slots' | 'vacation' | 'delay' | 'bulk';

/** Who changed what of a doctor's hours, fees and absences. */
export interface ScheduleLog {
  id: string;
  trail: ScheduleTrail;
  doctor_id: string;
  clinic_id: string;
  created_at: string;
  consultation: string;
  role: 'Doctor' | 'Staff';
  role_name: string;
  /** What the action filter looks for, such as "new_slot". */
  action_code: string;
  action: string;
}
