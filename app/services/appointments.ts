import { type Body, either, encoded, get, post } from './operation';

/** The day's appointments, the actions of their cards, and their documents. */

export const doctorAppointmentsV1 = post('api/v1/doctor/appointments');

/** What has changed in a day's list since a time stamp. */
export const doctorAppointmentsRefreshV1 = post('api/v1/doctor/appointments-refresh');

/** Which doctors have a checked-in patient now. */
export const getcheckedinstatus = post('api/v1/get-checked-in-status');

export const getAppointmentNumbers = get(
  ({ doctor_id, clinic_id, month, year }: Body) =>
    encoded<'GET api/v1/doctor-total-appointments'>`api/v1/doctor-total-appointments?doctor_id=${doctor_id}&clinic_id=${clinic_id}&month=${month}&year=${year}`,
);

export const getAllProcedure = post('doctor/get-all-procedures');
export const startConsultation = post('doctor/start-consultation');
export const checkInConsultation = post('doctor/appointment-check-in');
export const doctorMarkNoShow = post('doctor/mark-no-show');
export const completeConsultation = post('doctor/complete-consultation');
export const callNextAppt = post('api/v1/appointment/call-next-appt');
export const doctorCheckForAppointment = post('doctor/check-for-appointment');

/** A telephone call that hides the numbers of doctor and patient from each other. */
export const callMaskingAPI = post('doctor/doctor-call-patient');

/** What would be refunded; `cancelAppointmentConfirmation` then cancels for good. */
export const cancelAppointmentRequest = post('public/cancel-appointment-request-rev1');

export const cancelAppointmentConfirmation = post(({ doctor_id }) =>
  doctor_id
    ? 'doctor/cancel-appointment-confirmation-rev1'
    : 'patient/cancel-appointment-confirmation-rev1',
);

/** Moves an appointment to the doctor's next free slot. */
export const autoReschedule = post(either('clinic/auto-reschedule', 'doctor/auto-reschedule'));

export const doctorShareReceipt = post('api/v1/doctor/share-receipt');
export const getAppointmentDetailsById = post('doctor/get-appointment-details-by-id');
export const getAppointmentJourney = post('doctor/get-appointment-journey');
export const updateViewDetails = post('doctor/v1/update-appointment-details');

export const fetchFollowUpDate = get(
  ({ appointmentId }: Body = {}) =>
    encoded<'GET api/v1/appointments/:appointment_id/followup_reminder'>`api/v1/appointments/${appointmentId}/followup_reminder`,
);

export const updateFollowUpDate = post('api/v1/appointments/followup_reminder');

/** A signed upload form for one file. The flag is set for the guest of a three-way consultation. */
export const uploadFiles = post(either('receiver/get-signed-url', 'user/get-signed-url'));

export const uploadDocuments = post(
  either('receiver/receiver-upload-document', 'patient/upload-document-rev1'),
);
export const uploadDocumentsDoctor = post('api/v1/doctor/upload-document');
export const fetchingDocument = post('user/get-document-rev1');
export const fetchingReceiverDocument = post('doctor/get-receiver-document');
export const getManualPrescription = post('doctor/get-manual-prescription-rev1');
export const getPastPrescriptionV2 = post('api/v2/doctor/get_past_prescriptions');
export const deleteDocuments = post('patient/delete-document');
export const deleteDocumentreciver = post('receiver/delete-document');
export const deleteDocumentsUploadedWhileBooking = post('user/delete-booking-document');
