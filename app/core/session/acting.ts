import { USER_TYPE } from '@/core/constants';
import type { UserRecord } from './userData';

/** What of the clinic context decides who acts for whom. */
export interface ActingContext {
  isStaff: boolean;
  isAdminDoctor: boolean;
  isConsultant: boolean;
  isMyClinic: boolean;
  selectedClinic: { clinic_id: string };
  selectedDoctors: { doctor_id: string }[];
  selectedSingleDoctor: { doctor_id?: string };
}

/** Who acts, where, and for whom. How a request spells these facts is that request's own matter. */
export interface Acting {
  isStaff: boolean;
  /** A doctor who administers the selected clinic; never in the own practice. */
  isAdministrator: boolean;
  /** Staff and administrators choose doctors; everybody else acts for themselves. */
  actsForOthers: boolean;
  /** In a clinic, and not in the own practice. */
  inClinic: boolean;
  /** The selected clinic; none in the own practice. */
  clinicId: string | undefined;
  /** The person at the device: a staff member's own id, else the doctor's. */
  userId: string;
  /** Of staff only. */
  staffId: string | undefined;
  userType: 'doctor' | 'staff';
  /** The backend's number for `userType`. */
  userTypeCode: 1 | 4;
  /**
   * The one doctor whose schedule and settings are meant: the user, or the chosen one of those who
   * act for others. None until they have chosen.
   */
  doctorId: string | undefined;
  /** The doctors whose appointments the lists show; empty while they are not known. */
  doctorIds: string[];
}

export function acting(user: UserRecord, clinic: ActingContext): Acting {
  const isStaff = clinic.isStaff || user.user_type?.toLowerCase() === USER_TYPE.STAFF;
  const clinicId = (!clinic.isMyClinic && clinic.selectedClinic.clinic_id) || undefined;
  const isAdministrator = !isStaff && clinic.isAdminDoctor && !clinic.isMyClinic;
  const actsForOthers = isStaff || isAdministrator;
  const showsOwnDay = !isStaff && (clinic.isMyClinic || clinic.isConsultant);
  const staffId = isStaff ? user.staff_id : undefined;
  return {
    isStaff,
    isAdministrator,
    actsForOthers,
    inClinic: clinicId !== undefined,
    clinicId,
    userId: staffId || user.user_id || '',
    staffId,
    userType: isStaff ? 'staff' : 'doctor',
    userTypeCode: isStaff ? 4 : 1,
    doctorId: actsForOthers ? clinic.selectedSingleDoctor.doctor_id : user.user_id,
    doctorIds: showsOwnDay
      ? [user.user_id ?? '']
      : clinic.selectedDoctors.map(({ doctor_id }) => doctor_id ?? ''),
  };
}
