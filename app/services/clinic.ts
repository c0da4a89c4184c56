import {
  type Body,
  type BodyOf,
  callBackend,
  either,
  encoded,
  get,
  post,
  textOnly,
} from './operation';

/** In-clinic booking, resources, bills and receipts. */

export const getConsultationTypeList = post(
  either('clinic/get-clinic-consultation-type-list', 'public/get-doctor-consultation-type-list'),
);
export const getProcedure = post(either('clinic/get-procedure', 'doctor/get-procedure'));
export const getProcedureDetailsById = post('doctor/get-procedure-details-by-procedure-id');
export const getResourceList = post('clinic/get-resource-list');

/** A new order id for an in-clinic booking. */
export const getOrders = post('api/v1/orders');

export const blockSlot = post('clinic/block-resource-slots');
export const unblockSlot = post('clinic/unblock-resource-slots');

/** An extra slot at a time of the user's choice. */
export const premiumSlot = post('api/v1/premium-slot');

export const patientSearch = post(({ clinic_id }) =>
  textOnly(clinic_id) ? 'clinic/get-own-patient' : 'doctor/get-own-patient',
);

export const inclinicPatientAdd = post('doctor/inclinic-patient-add');
export const getPatientRelationList = post('public/get-patient-relation-list');

export const getUpcommingAppointments = ({
  patient_account_id = '',
  doctor_id = '',
  clinic_id,
}: Body) =>
  callBackend('GET', 'api/v1/doctor/upcoming_appointments', {
    params: { patient_account_id, doctor_id, clinic_id: clinic_id || undefined },
  });

export const bookPhysicalApptAddDetails = post(
  either(
    'clinic/book-physical-appointment-add-details',
    'public/book-physical-appointment-add-details',
  ),
);
export const resourceBooking = post('api/v1/resource/appointments-booking');
export const resourceUpdateConsultation = post('api/v1/resource/update-consultation');
export const updateInClinicConsultationDetails = post(
  either('clinic/update-inclinic-consultation', 'doctor/update-inclinic-consultation'),
);
export const getPendingAppointments = post('clinic/v1/get-pending-appointments-rev2');
export const deleteAppointment = post('doctor/delete-appointment');
export const sendSMSInclinic = post(either('clinic/inclinic-send-sms', 'doctor/inclinic-send-sms'));
export const getInClinicConsultationDetails = post(
  either(
    'clinic/get-inclinic-consultation-details-rev1',
    'doctor/get-inclinic-consultation-details-rev1',
  ),
);
export const applyInclinicDiscount = post('doctor/inclinic-consultation-apply-discount-rev1');
export const getLabProcedure = post('clinic/get-lab-proedure');
export const getReceiptDetailsById = post('doctor/get-receipt-details-by-id');
export const getEditReceiptDetailsById = post('doctor/get-edit-receipt-details-by-id');

/** The flag is set when there is a receipt to edit. */
export const resourceDoctorRaiseEditInvoiceRev = post(
  either('api/v1/resource-edit-invoice', 'api/v1/resource-raise-invoice'),
);

/** The payments of a bill that was paid in several ways. */
export const addMultiplePaymentList = ({
  appointment_id,
  ...data
}: {
  appointment_id: string | number;
} & BodyOf<'POST api/v1/add_offline_payment_details/:appointment_id'>) =>
  callBackend(
    'POST',
    encoded<'POST api/v1/add_offline_payment_details/:appointment_id'>`api/v1/add_offline_payment_details/${appointment_id}`,
    { data },
  );

export const getMultiplePaymentList = get(
  ({ appointment_id }: Body = {}) =>
    encoded<'GET api/v1/get_offline_payment_details/:appointment_id'>`api/v1/get_offline_payment_details/${appointment_id}`,
);

/** The queue displays of a clinic. */
export const displayappt = post('clinic/get-settings-display-info');

/** The patient's view of an in-clinic appointment, opened from a payment link. */
export const getPhycsicalApptmntById = post('patient/get_physical_appointment_by_id');
