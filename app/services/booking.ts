import { either, encoded, post, takeOut } from './operation';

/** The patient's side: finding a doctor, booking, paying, moving; the national health ID. */

/** A doctor's public profile, from the short code of a doctor link. */
export const bookAppointmentVerify = post('public/get-doctor-details-by-slug-rev1', {
  headers: 'json',
});

export const searchDoctorName = post('patient/search-doctor');

export const searchDoctorNameWithoutAut = post('public/doctor-search-by-name', {
  headers: 'json',
});

export const getAllClinicListByDoctorId = post('public/get-all-clinic-list-patient');

/** Bookable slots. The flags: acts for a clinic; booked by the practice, not by a patient. */
export const fetchConsultationTiming = post(
  (_body, isForClinic?: boolean, isByPractice?: boolean) => {
    if (isForClinic) return 'clinic/get-appointments-slots-by-doctor-id';
    if (isByPractice) return 'public/get-appointments-slots-by-doctor-id';
    return 'public/get-booking-slots-by-doctor-id-rev1';
  },
);

export const getNextScheduleDate = post('api/v1/next-schedule');
export const patientFollowUpSlots = post('patient/patient-follow-up-slots-by-doctor-id');
export const followUpValidityChecking = post('patient/follow-up-validity-checking-rev1');
export const getPatientAccounts = post('user/get-patient-accounts-rev2');
export const updatePatientDetails = post('public/update-patient-details');
export const bookAppointment = post('patient/book-appointment-add-details-rev3');

/** What the payment gateway needs after a booking. */
export const getHast = post(
  either('clinic/get-calculated-hash_rev1', 'public/get-calculated-hash_rev1'),
);

/** Has the server check the gateway's answer. */
export const matchPayment = post('patient/match-payu-hash-response');

export const getPaymentSummaryInclinic = post('patient/get-payment-summary-inclinic');

/** What the payment gateway needs for an in-clinic booking. */
export const getHasForInclinic = post(
  either('clinic/get-calculated-hash-inclinic', 'public/get-calculated-hash-inclinic'),
);

/** Confirms the bookings of an in-clinic order that was paid online. */
export const patientBlukBooking = post('patient/patient-bluk-booking');

export const updateConsultDetails = post('patient/update-consult-details');
export const getAppointmentById = post('patient/get_appointment_by_id');

/** The same for moving an appointment; here a patient's own request comes first. */
export const fetchRescheduleConsultationTiming = post(
  (_body, isForClinic?: boolean, isByPatient?: boolean) => {
    if (isByPatient) return 'public/get-booking-slots-by-doctor-id-rev1';
    if (isForClinic) return 'clinic/get-appointments-slots-by-doctor-id';
    return 'public/get-appointments-slots-by-doctor-id';
  },
);

export const reschedulePatientAppointment = post('patient/reschedule-appointment-rev1');
export const rescheduleBySlot = post(
  either('clinic/reschedule-by-slot', 'doctor/reschedule-by-slot'),
);
export const getPatientUpcomingAppoitments = post('patient/get-upcoming-appointments-rev1');
export const fetchPreviousCheckup = post('patient/get-past-appointments-rev1');
export const getpatientDetailsView = post('api/v1/patient/appointments/details');
export const getPatientDoctorClinicList = post('patient/get-doctor-clinic-list');
export const patientLastFeedback = post('patient/check-last-consultation-feedback');

/** Sends the code to the number's owner, or sends it again. */
export const enrollUserAadhaar = post((body) =>
  takeOut(body, 'isResend') === true ? 'abha/v1/enroll/resend-otp' : 'abha/v1/user/enroll',
);

export const enrollAadhaarVerifyOtp = post('abha/v1/enroll/verify-otp');

export const abhaLinkMobile = post((body) =>
  takeOut(body, 'isResend') === true
    ? 'abha/v1/patients/resend-otp'
    : 'abha/v1/patients/link-mobile',
);

export const abhaLinkMobileVerify = post('abha/v1/patients/verify-otp');

export const abhaAddressSuggestion = post(
  (body) =>
    encoded<'POST abha/v1/patients/:patient_id/address-suggestion'>`abha/v1/patients/${takeOut(body, 'patient_id')}/address-suggestion`,
);

export const abhaAddAddress = post(
  (body) =>
    encoded<'POST abha/v1/patients/:patient_id/add-address'>`abha/v1/patients/${takeOut(body, 'patient_id')}/add-address`,
);

export const downloadAbhaHealthCard = post(
  (body) =>
    encoded<'POST abha/v1/patients/:patient_id/docu-download'>`abha/v1/patients/${takeOut(body, 'patient_id')}/docu-download`,
);
