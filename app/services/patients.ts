import { post } from './operation';

/** The practice's patients, messages to them, transactions and staff. */

/** The practice's patients with their last and next appointment. */
export const patientAppointments = post(({ download_csv }, isStaff?: boolean) => {
  if (isStaff) return 'staff/view-patient-appointments-rev1';
  return download_csv
    ? 'doctor/view-patient-appointments-rev1'
    : 'doctor/view-patient-appointments-rev2';
});

export const clinicMyPatientsList = post('clinic/my-patients');
export const getPatientAccountDetails = post('user/get-patient-account-info');
export const doctorAppointments = post('doctor/appointments');

/** The doctor's patients, as members of a group or recipients of a message. */
export const getCareGroup = post('doctor/get-care-group');

export const listGroups = post('doctor/list-groups');

/** The same groups as recipients of a message. The closing "/" belongs to the path. */
export const listGroupForMessage = post('doctor/list-groups/');

export const createGroup = post('doctor/create-group');
export const updateGroup = post('doctor/update-group');
export const fetchCareTemplate = post('doctor/get-care-templates');
export const sendSms = post('doctor/send-sms');
export const getSms = post('doctor/get-sent-msgs');
export const transactionListRev3 = post('doctor/my-transactions-rev3');
export const transactionListStaffRev3 = post('staff/my-transactions-rev3');
export const clinicTransactionList = post('clinic/my-transactions');
export const notificationSettings = post('doctor/notification-status-rev2');

/** Staff: each operation has a form for the doctor's own practice and one for a clinic. */
export const getStaffList = post('doctor/get-staff-list');

export const getStaffInfo = post('clinic/get-staff-info');
export const addNewStaffMember = post('doctor/staff-addition-rev1');
export const addNewClinicStaffMember = post('clinic/staff-addition-rev1');
export const staffVerification = post('doctor/staff-verification');
export const staffVerificationClinic = post('clinic/staff-verification');
export const editStaffInfo = post('doctor/edit-staff-info');
export const editClinicStaffInfo = post('clinic/edit-staff-info');
export const deleteStaffMember = post('doctor/delete-staff');
export const deleteStaffMemberClinic = post('clinic/delete-staff');
