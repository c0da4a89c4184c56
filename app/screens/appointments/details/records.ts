import type { PostalState } from '@/core/records/consultationLabels';
import type { AppointmentRecord } from '@/services/parsers';

/** An appointment's details as the backend sends them. */
export interface AppointmentDetails extends Partial<AppointmentRecord> {
  /** "True": the UHID was typed, not given by the system. */
  manual_uhid?: string;
  referred_id?: string;
  patient_state_code?: string;
  preferred_abha_address?: string;
}

export interface PincodePlace extends PostalState {
  city_name?: string;
}
