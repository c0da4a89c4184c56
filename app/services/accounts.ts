import { type Body, callBackend, get, post } from './operation';
import { deviceInfo } from './remoteLog';
import { sendServiceRequest } from './request';

/** Sign-in, accounts, and what the application asks for itself. */

const pharmacy = { base: 'pharmacistUrl' } as const;

/** Sends a login code, for the screens of patients and staff too. */
export const doctorLogin = post('public/send-otp');

export const patientLogin = doctorLogin;

/** Logs in with a code or a password. */
export const doctorLoginVerify = post('auth/login-rev2');

export const patientLoginVerify = doctorLoginVerify;
export const staffSendOTP = post('public/staff-send-otp');
export const staffLogin = post('auth/staff-login-rev1');

/** For a doctor whose registration is unfinished, as is `doctorWebinarLogin`. */
export const sendOnBoardDoctorOTP = post('public/send-onboard-doctor-OTP');

export const doctorWebinarLogin = post('doctor/webinar-login', { headers: 'none' });
export const saveNewDoctorDetails = post('public/save-new-doctor-details', { headers: 'none' });
export const getDoctorCategories = get('public/get-doctor-categories', { headers: 'none' });

/** The guest of a three-way consultation. */
export const receiverSendOtp = post('public/receiver-OTP-generation');

export const receiverVerifyLogin = post('auth/receiver-OTP-validation');
export const pharmacistOtpLogin = post('pharmacies/api/v1/pharmacist-otp', pharmacy);
export const pharmacistLogin = post('pharmacies/api/v1/pharmacist-login', pharmacy);
export const pharmacistProfile = post('pharmacies/api/v1/pharmacist-profile', pharmacy);

/** A patient's new e-mail address: a code is sent to it, then checked. */
export const emailVerify = post('patient/get-verification-code');

export const emailVerifyOTP = post('patient/update-login-email');

/** The state of an instant-consultation link that was opened before the login. */
export const withoutAuthinstantConsultStatus = post('public/instant_consult_status');

export const registerForPushNotification = post('public/register-push-notification');

/** A usage event; a block that it brings replaces the default block whole. */
export async function localAnalytics(event: Body) {
  const data = {
    doctor_login_data: { doctor_id: '', doctor_status: '' },
    patient_login_data: { patient_id: '' },
    appointment_data: { appointment_id: '', doctor_fees: '' },
    ...event,
    device_details: await deviceInfo(),
  };
  return callBackend('POST', 'user/engagement-analytics-data', { data });
}

/** Expands a short link that opened the application. */
export const fetchCompleteURL = post('public/expand-url', { headers: 'json' });

/** Whether this version of the application may still be used. */
export async function forceUpdate() {
  const { application_version, os_name, os_version } = await deviceInfo();
  return callBackend('POST', 'public/application-force-update', {
    data: { current_version_code: application_version, device_type: os_name, os_version },
  });
}

/** Whether to ask for a rating of the application, and what was answered. */
export const doctorShowRatingPopUp = post('doctor/last_appointment_rating');

export const doctorRatingPopUpDetails = post('doctor/rating_popup_details');
export const patientShowRatingPopUp = post('patient/last_appointment_rating');
export const patientRatingPopUpDetails = post('patient/rating_popup_details');
export const getHelpNSupport = post('public/get-faq-list');

export const getCustomerSupportDetails = get('public/get-customer-support-details', {
  headers: 'none',
});

export const getCityStateFromPinCode = post('public/get-city');

/** A plain fetch of any address, recorded in the remote log like the others. */
export const GetApiData = (url: string) => sendServiceRequest({ url, method: 'GET' });
