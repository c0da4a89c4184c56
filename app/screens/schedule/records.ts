/** An id as the backend sends it; it goes back unchanged. */
export type Id = string | number;

/** What a default consultation type and a procedure have in common. Flags are texts. */
interface Prices {
  slot_type?: string | number;
  fees?: string;
  discount_percentage?: string;
  /** What patients see after the discount; may be blank. */
  discounted_amount?: string;
  instruction?: string;
  online_payment_enabled?: string;
}

export interface ConsultationSettings extends Prices {
  /** For how many days a follow-up is valid. */
  reduced_day_count?: string;
}

export interface ProcedureSettings extends Prices {
  id: Id;
  doctor_id?: string;
  procedure_name: string;
  /** Minutes. */
  consultation_duration?: string | number;
  is_active?: string;
  is_dseleted?: string;
}

/** A default type, a procedure, or "Add New Procedure", which has nothing but its name. */
export interface ProcedurePickerEntry extends Partial<ProcedureSettings> {
  procedure_name: string;
  consultation_type?: number;
}

/** Weekly hours between two days. Times are of 24 hours and may carry seconds and an offset. */
interface WeeklyRange {
  start_date: string;
  /** May be empty. */
  end_date: string;
  start_time: string;
  end_time: string;
  /** Sunday is 0. */
  days: (number | string)[];
}

export interface DoctorSchedule extends WeeklyRange {
  doctor_schedule_id: Id;
  delay_marked_for?: unknown;
}

export interface ConflictingSchedule extends WeeklyRange {
  id: Id;
}

export interface MarkDelayInfo {
  date?: string;
  start_time?: string;
  end_time?: string;
  doctor_schedule_id?: Id;
}

export interface VacationRecord {
  id: Id;
  start_date: string;
  end_date: string;
}

export interface ScheduleLogEntry {
  id: Id;
  /** YYYY-MM-DD HH:MM:SS, shown as it is. */
  created_at?: string;
  updated_at?: string;
  consultation?: string;
  role?: string;
  role_name?: string;
  action?: string;
}
