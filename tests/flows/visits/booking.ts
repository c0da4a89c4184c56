/*
 * Lists the visits of the booking path, from a doctor's page through slot, patient and payment to
 * rescheduling. The helpers turn backend records into the shapes that the screens receive, using
 * the backend's own view functions. They run when a visit's params are called with a backend, so
 * days are counted from the practice's clock at that moment.
 */
import type { DoctorBookingProfile } from '../../../app/screens/booking/records';
import { doctorPage } from '../../../backend/booking/doctorPage';
import { addDays, dayOf } from '../../../backend/dates';
import { accountView } from '../../../backend/people/patientAccounts';
import type { Backend } from '../../../backend/server';
import { appointmentRecord } from '../../../backend/views';
import type { Visit } from './visit';

/**
 * Doctor 2001 is the default, and a visit may name another. The id must exist in the records,
 * because the `!` lets an undefined doctor through to doctorPage.
 */
const profile = ({ practice: { records } }: Backend, id = '2001'): DoctorBookingProfile =>
  doctorPage(records, records.doctors.get(id)!);

const sunita = ({ practice: { records } }: Backend) =>
  accountView(records, records.patientAccounts.get('40011')!);

/**
 * The state after a slot is picked. The day is two days after the practice clock's day, so a clock
 * on 16 March gives 18 March and the slot stays ahead however the clock is set.
 */
const chosenSlot = (backend: Backend) => ({
  doctorProfile: profile(backend),
  proceedFollowUp: false,
  selectedDay: addDays(dayOf(backend.practice.clock.now()), 2),
  selectedTime: { id: 1, start_time: '10:30 AM', end_time: '10:45 AM' },
  consultationType: 'Online',
  procedureName: 'Regular',
  clinic_id: '',
});

function coming({ practice: { records, clock } }: Backend) {
  // The comparison is strict, so an appointment dated today is not taken even if its hour is still
  // to come. Without a confirmed later one in the practice with the empty clinic_id, `found` is
  // undefined.
  const found = records.appointments.find(
    ({ doctor_id, clinic_id, status, appointment_date }) =>
      doctor_id === '2001' &&
      clinic_id === '' &&
      status === 'confirmed' &&
      appointment_date > dayOf(clock.now()),
  )!;
  // The fields below are read from the view, not from the raw record, because the names differ:
  // the screen's `consultation_type` is filled from the view's `consultation_type_id`.
  const appointment = appointmentRecord(records, found);
  const { doctor_id, consultation_type_id, procedure_id, patient_name, doctor_name } = appointment;
  return {
    appointment,
    doctorId: doctor_id,
    consultation_type: consultation_type_id,
    procedure_id,
    patientName: patient_name,
    doctorName: doctor_name,
  };
}

/**
 * In the payment visit the amounts belong together: 600 fee - 60 discount + 27 convenience fee +
 * 4.86 gst = 571.86, the `txn_amt`. Change one and the total must follow.
 */
export const bookingVisits: Visit[] = [
  { person: 'patient', route: 'BookAppointmentFromSlug' },
  {
    person: null,
    route: 'DoctorProfile',
    params: (backend) => ({ doctorProfile: profile(backend) }),
  },
  {
    person: 'patient',
    route: 'DoctorProfile',
    params: (backend) => ({ doctorProfile: profile(backend, '2004') }),
  },
  {
    person: 'patient',
    route: 'DoctorProfile',
    // A follow-up from an earlier checkup. The account view is spread first, so the appointment
    // fields written after it win over fields of the same name.
    params: (backend) => ({
      doctorProfile: profile(backend),
      proceedFollowUp: true,
      isFromPreviousCheckups: true,
      appointment: {
        ...sunita(backend),
        appointment_type: 'in-clinic',
        appointment_date: '2026-03-16',
        appointment_start_date_time: '2026-03-16 04:15:00+00:00',
        appointment_start_time: '09:45:00+05:30',
      },
    }),
  },
  {
    person: null,
    route: 'ViewDetails',
    params: (backend) => ({ doctorProfile: profile(backend) }),
  },
  {
    person: null,
    route: 'PatientSelectClinicScreen',
    params: {
      clinicList: [
        { clinic_id: '610001', clinic_name: 'Sanjeevani Clinic', clinic_locality: 'Kothrud' },
        { clinic_id: '', clinic_name: 'Iyer Family Clinic', clinic_address: 'Mayur Colony, Pune' },
      ],
    },
  },
  { person: 'patient', route: 'SelectPatient', params: chosenSlot },
  {
    person: 'patient',
    route: 'BookAppointmentScreen',
    // Starts from the same slot as the SelectPatient visit, which passes `chosenSlot` itself, and
    // adds what a new patient's form needs.
    params: (backend) => ({
      ...chosenSlot(backend),
      addNewPatient: true,
      whatsapp_number: '9845023817',
    }),
  },
  { person: 'patient', route: 'MedicalHistoryScreen', params: { purposeOfConsult: 'Knee pain' } },
  {
    person: 'patient',
    route: 'ConfirmBookingScreen',
    params: { dateOf: '2016-02-01', selectedPatient: { registrationType: '1' } },
  },
  {
    person: 'patient',
    route: 'PaymentDetails',
    params: {
      txn_amt: 571.86,
      orderid: 'order_1',
      txn_id: 'TXN1',
      doctorFee: 600,
      totalDiscoount: 60,
      gst: 4.86,
      convenienceFee: 27,
      partialAmount: -1,
      account_type: 0,
      patientName: 'Sunita Kulkarni',
      patientEmail: 'sunita.kulkarni@example.com',
      doctorName: 'Dr. Ananya Iyer',
      product_info: 'Dr. Ananya Iyer',
      time_slot: '10:30 AM',
    },
  },
  ...(['patient', 'doctor', 'staff'] as const).map(
    (person): Visit => ({
      person,
      route: 'RescheduleAppointmentScreen',
      // One entry for each of three people. `isDoctor` is true for staff as well as for the
      // doctor, and false for the patient alone.
      params: (backend) => ({ ...coming(backend), isDoctor: person !== 'patient' }),
    }),
  ),
];
