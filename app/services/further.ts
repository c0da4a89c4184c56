import { UserData } from '@/core/session/userData';
import { type Body, callBackend, either, encoded, get, post, takeOut } from './operation';
import { type ServiceReply, sendServiceRequest } from './request';
import { env } from './settings';

/** Operations that the backend offers and no screen needs so far. */

const sendPdfData = post('user/pdfgenerator');

export const getSlots = post('doctor/get-slots');
export const getAllTimeSlots = post('doctor/get-all-time-slots');
export const getProcedureSlots = post('doctor/get-procedure-slots');
export const addProcedureSchedule = post('doctor/add-procedure-schedule');
export const addDoctorSchedule = post('doctor/add-doctor-schedule');
export const updateDocSchedule = addDoctorSchedule;
export const getAppointmentCount = post('doctor/appointment-count');
export const getPastAppoitments = post('doctor/get-past-appointments');
export const refreshAppointmentApi = post('doctor/appointments-refresh');
export const clinicMyAppoitmentsList = post('clinic/my-appointments');
export const getMyAppoitments = post(
  either('staff/my-appointments-rev2', 'doctor/my-appointments-rev2'),
);
export const getMyAppoitmentsRev1 = post(
  either('staff/my-appointments-rev1', 'doctor/my-appointments-rev1'),
);

export const getMultiAccUpcomingAppointments = post(
  (_body, isOwnPractice?: boolean, isStaff?: boolean) => {
    if (!isOwnPractice) return 'clinic/get-upcoming-appointments';
    return isStaff ? 'staff/staff-upcoming-appointments' : 'doctor/get-upcoming-appointments';
  },
);

export const getStaffUpcomingAppointments = post('staff/staff-upcoming-appointments');
export const getCheckInDetails = post('doctor/get-check-in-details');

/** The flag is set when there is a receipt to edit. */
export const doctorRaiseEditInvoiceRev = post(
  either('api/v2/doctor/edit-check-in-details', 'api/v2/doctor/raise-invoice-rev'),
);

export const patientHistory = post(
  either('clinic/patient-history-rev1', 'doctor/patient-history-rev3'),
);
export const patientInfo = post('doctor/view-patient-info');

export const fetchPatientAttendeeList = () => callBackend('POST', 'patient/list-past-attendees');

export const getClinicDoctorsAccount = post('clinic/get-clinic-doctor-accounts-rev1');
export const fetchDoctorDetails = post('doctor/get-doctor-details');
export const updateDoctorProfile = post('doctor/update-my-profile');
export const getStaffDoctorsFee = post('staff/get-doctor_fee');
export const getStaffDoctorsVacationDetails = post('staff/get-doctor-vacation-details');
export const getStaffRelatedDoctorDetails = post('staff/get-related-doctor-details');
export const deleteInstantConsultation = post('doctor/delete-instant-consult');
export const doctorCloseMeeting = post('doctor/close-meeting');
export const rescheduleInitiateDoctor = post('doctor/reschedule-appointment');

/** The doctor's short name in the data becomes the address of the doctor's page. */
export function getgeneratedPDF(body: Body): Promise<ServiceReply> {
  const { textual, ...rest } = body.prescription_data;
  const doctor_slug_url = `${env.url}doctor/${textual.doctor_slug_url}`;
  return sendPdfData({
    ...body,
    prescription_data: { ...rest, textual: { ...textual, doctor_slug_url } },
  });
}

export const getPrescriptionHtml = post('api/v2/user/prescription/pdf');
export const prescriptionHistory = post('user/prescription-history');
export const prescriptionPdf = post('patient/prescription-pdf');
export const updateVaccination = post('api/v1/prescription/vaccinations');
export const transactionList = post('doctor/my-transactions_rev1');
export const transactionListStaff = post('staff/my-transactions-rev1');
export const rewardsList = post('doctor/reward-coupons');
export const shareCoupon = post('doctor/share-reward-coupons');
export const showAnnouncebar = post('public/get-new-features');
export const getWebinarList = post('doctor/get-webinars-list');
export const webinarDetail = post('doctor/get-webinar-details');
export const registerWebinar = post('doctor/register-for-webinar');
export const setPassword = post('patient/set-password');
export const doctorSetPassword = post('doctor/set-password', { headers: 'none' });
export const partialDoctorResetPassword = post('doctor/webinar-set-password');

export const abhaUserProfile = post(
  (body) => encoded`abha/v1/patients/${takeOut(body, 'patient_id')}/user-profile`,
);

export const viewPEMPatientAArticleContent = get(
  (articleId: string | number) =>
    encoded<'GET patient/view-pem-content-detail'>`patient/view-pem-content-detail?specialization_id=${UserData.specialization_id}&article_id=${articleId}`,
  { base: 'pemPath' },
);

/** Looks an address up at the geocoding service. */
export const searchGEO = () =>
  sendServiceRequest({
    url: `${env.geocodingUrl}api/places/geocode`,
    method: 'GET',
    headers: { Authorization: `Bearer ${env.geocodingToken}` },
    params: { address: env.geocodingAddress, itemCount: 10 },
    data: new FormData(),
  });
