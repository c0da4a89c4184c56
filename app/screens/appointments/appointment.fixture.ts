import type { AppointmentJourney, DayAppointment } from './cardModel/types';

const journey: AppointmentJourney = {
  checked_in: { checked_in_time: '', checked_in_by: '' },
  consultation_started: { consultation_started_time: '', cconsultation_started_by: '' },
  consultation_ended: { consultation_ended_time: '', consultation_ended_by: '' },
  cancelled: { cancelled_time: '', cancelled_by: '' },
  no_show: { no_show_time: '', no_show_by: '' },
  invoice_raised: { invoice_raised_time: '' },
};

/** An appointment as the backend sends it: confirmed, in the clinic, to be paid there. */
export function appointment(
  changes: Partial<DayAppointment> = {},
  happened: AppointmentJourney = {},
): DayAppointment {
  const date = changes.appointment_date ?? '2024-05-10';
  return {
    appointment_id: '700',
    clinic_id: 'clinic-1',
    doctor_id: '31',
    doctor_full_name: 'Dr. Ananya Iyer',
    account_type: 0,
    appointment_date: date,
    appointment_start_time: '09:15:00+05:30',
    appointment_end_time: '09:45:00+05:30',
    appointment_date_and_time: `${date} 09:15:00+05:30`,
    appointment_start_date_time: `${date} 03:45:00+00:00`,
    appointment_end_date_time: `${date} 04:15:00+00:00`,
    appointment_status: 'Confirmed',
    appointment_consultation_type: 5,
    procedure_name: '',
    appointment_payment_method: 'cash',
    partial_payment_filter: false,
    partial_amount: 0,
    pending_amount: 800,
    receipt_finalized: 'False',
    follow_up_date: '',
    manual_rx_notification_sent: 'False',
    prescription_notification_sent: 'False',
    prescription_status: '',
    last_transaction_time: '',
    vitals_exists: false,
    patient_id: '900',
    patient_account_id: '9001',
    patient_name: 'sunita kulkarni',
    patient_gender: 'Female',
    patient_dob: '1984-02-11',
    patient_phone_no: '+919845023817',
    masking: 'False',
    masked_patient_number: '+91******3817',
    Mobile_Number: '+919845023817',
    formatted_uhid: 'SNJ004512',
    manual_uhid: 'False',
    patient_uploaded_doc_count: 0,
    purpose_of_appointment: '',
    custom_booking: false,
    is_walkin: false,
    order_id: 'order_700',
    rank: 1,
    ...changes,
    appointment_journey_time: { ...journey, ...happened },
  };
}
