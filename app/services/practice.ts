import { type Body, either, encoded, get, type PathTo, post } from './operation';
import { postUserSettings, type SettingsOwner, userSettingsPath } from './prescription';

/** The home of doctors and staff: clinics, doctor accounts, running late. */

/** Given the staff member's own id when the flag is set, else the user's. */
export const getClinicList = get((id?: string | number, isStaff?: boolean) =>
  isStaff
    ? encoded<'GET clinic/get-all-clinic-list-staff'>`clinic/get-all-clinic-list-staff?staff_id=${id}`
    : encoded<'GET clinic/get-all-clinic-list'>`clinic/get-all-clinic-list?doctor_id=${id}`,
);

/** The doctors that a staff member works for. */
export const getCompleteStaffInfo = post('staff/get-complete-staff-info');

/** Given a clinic id, which further query keys may follow ("&account_type=0"). */
export const getClinicDoctorsList = get(
  (clinic: string): PathTo<'GET clinic/get-clinic-doctors'> =>
    `clinic/get-clinic-doctors?clinic_id=${clinic}`,
);

export const getDoctorAccounts = post('api/v1/doctor/accounts');

export const getDoctorAccountsFilters = get((owner: SettingsOwner) =>
  userSettingsPath('DoctorAccounts', owner),
);

export const setDoctorAccountsFilters = postUserSettings;
export const updateRoomStatus = post('doctor/update-room-status');

export const getTotalAppointmentBooked = get(
  ({ doctor_id, clinic_id, selected_date }: Body) =>
    encoded<'GET api/v1/doctor-appointment-day-count'>`api/v1/doctor-appointment-day-count?doctor_id=${doctor_id}&clinic_id=${clinic_id}&selected_date=${selected_date}`,
);

export const fetchDoctorMyProfile = post('doctor/get-doctor-profile');
export const getMyProfileRev1 = post('doctor/get-my-profile-rev1');

const sendActiveCard = post(
  either('doctor/get-active-card-details-rev1', 'patient/get-active-card-details'),
);

/** The appointment that is about to start or in progress; the flag is set on the doctor's side. */
export function getActiveCard(body: Body = {}, isDoctorSide?: boolean) {
  body.fetch_for_all_clinic = false;
  return sendActiveCard(body, isDoctorSide);
}

export const getPatientUhidList = get(
  ({ clinic_id }: Body = {}) =>
    encoded<'GET api/v1/:clinic_id/check_patient_uhid'>`api/v1/${clinic_id}/check_patient_uhid`,
);

export const doctorLastFeedback = post('doctor/check-last-consultation-feedback');

/** How far a patient has come in an instant consultation. */
export const patientConsultationTracking = post('patient/patient_consult_tracking');

export const getSchedulesWithDelay = post('api/v1/schedules_with_delay');
export const getProcedureListMarkDelay = post('api/v1/doctor-schedules/get-procedure-list');
export const createUpdateDelaySchedule = post('api/v1/create_update_delay_schedules');
export const getDelayAppointments = post('api/v1/doctor-schedules/delay-appointments');

/** Moves the appointments that a late schedule affects. */
export const markDelay = post('api/v1/doctor-schedules/mark-delay');
