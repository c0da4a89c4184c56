import { either, post } from './operation';

/** Video, three-way and instant consultations. */

export const startMeeting = post('user/start-meeting');

/** The guest's way into the video room. */
export const getReceiverToken = post('receiver/get-receiver-consultation-token');

export const fetchMeetingStatus = post('public/check-meeting-status');
export const checkExtend = post('doctor/check-extend');
export const extendTheSlot = post('doctor/extend-appointment');
export const checkPatientExtend = post('patient/check-extend-slot');
export const endVideoConnection = post('doctor/end-meeting');
export const ratingFeedback = post('user/add-rating-feedback');
export const getDoctorUpcomingAppoitments = post('doctor/get-upcoming-appointments');
export const fetchAppointmentList = post('user/list-appointments');
export const generateThreeWayLink = post('patient/receiver-login-link-generation');

/** What a patient will see for the fee that the doctor enters. */
export const getInstantFees = post(either('clinic/get-instant-fees', 'user/get_instant_fees'));

/** Creates a link to share; `sendInstantLink` sends it to a patient. */
export const getInstantLink = post('doctor/send-instant-link-rev1');

export const sendInstantLink = post('doctor/send-instant-link');
export const instantConsultationStatus = post('doctor/instant_consultation_status');

/** Reports a step of a patient who came by an instant-consultation link. */
export const patientInvitationAction = post('patient/patient_invitation_action');
