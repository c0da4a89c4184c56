import type { AppointmentRecord } from '@/services/parsers';

/** An appointment as its callers have it, parsed or as it came, with what the call adds. */
export type CallAppointment = Partial<AppointmentRecord> & {
  /** The meeting has been started, and the end counts from its real start. */
  isHavingEndTime?: boolean;
  /** India time; "" until the doctor has joined. */
  actual_start_time?: string;
  meeting_status?: number | string;
  cal_appointment_duration_ms?: number | string;
  /** Only as it came. */
  patient_account_id?: string;
};

export interface CallScreenParams {
  appointment: CallAppointment;
  isDoctor?: boolean;
  /** The guest whom the patient has invited. */
  isReceiver?: boolean;
  /** Joins with the camera on. */
  isVideoCall?: boolean;
  userId?: string | number;
  /** Called when the screen closes. */
  refreshAppt?: () => void;
  /** Only its last words still show: links are followed again. */
  isOver?: boolean;
}

export interface RateScreenParams {
  /** With `isDashBord` its id, with `isOnHold` its record, otherwise the parameters of its call. */
  appointment: string | number | CallAppointment | CallScreenParams;
  isDoctor?: boolean;
  /** Comes from a star of the home's card: `rateValue` is that star, `rateDetails` the card's text. */
  isDashBord?: boolean;
  rateValue?: number;
  rateDetails?: string;
  isOnHold?: boolean;
  /** Callers say these; the screen is the same with and without them. */
  doNotNavigate?: boolean;
  patient_id?: string | number;
  isFromAfterConsultation?: boolean;
}
