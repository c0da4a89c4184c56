import type { MyPatientRecord } from '@/services/parsers';
import type { CareGroupContact, Id, PatientGroup } from './records';

type ListRow = Pick<MyPatientRecord, 'patient_account_id' | 'patient_appointment_id'> &
  Partial<MyPatientRecord>;

/** The list hands over its row; a prescription that was shared names the patient, with `isSkip`. */
export interface PatientDetailParams {
  doctorId: string;
  patient?: ListRow;
  doctorName?: string;
  reloadList?: () => void;
  patient_account_id?: Id;
  patient_appointment_id?: Id;
  isSkip?: true;
}

export interface CreateGroupParams {
  patients: CareGroupContact[];
  /** Those of `patients`, in their order. */
  patientIds: Id[];
  docId: string;
  groupCreatedSuccessfully?: () => void;
  /** The arrow was pressed, with these participants left. */
  backBttnPressed?: (patients: CareGroupContact[], patientIds: Id[]) => void;
}

export interface GroupDetailsParams {
  group: PatientGroup;
  docId: string;
  updateList?: () => void;
}
