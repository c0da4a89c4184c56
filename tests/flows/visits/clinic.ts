/*
 * Lists visits to the clinic's booking, review, check-in and invoice screens. Some use fixed ids
 * or the seed's linked appointments, while the check-in visits search the records for an
 * appointment in the right billing state. One visit also carries actions, which supply a list that
 * its params do not hold.
 */
import { invoiceOf } from '../../../backend/billing/money';
import { linkedAppointments } from '../../../backend/seed/orders';
import type { Backend } from '../../../backend/server';
import type { Visit } from './visit';

/**
 * The id 2011 is repeated in the visit's `doctorId` and in the filter on services below; the three
 * have to agree, or the procedures would belong to another resource.
 */
const laboratory = {
  doctor_id: '2011',
  doctor_name: 'Pathology Laboratory',
  common_procedure: true,
};

const bookings: Visit[] = [
  {
    person: 'doctor',
    route: 'PhysicalConsultationScreen',
    params: { isFromDoctorDashBoard: true },
  },
  {
    person: 'clinicStaff',
    route: 'PhysicalConsultationScreen',
    params: { doctorId: '2001', isOnlineConsultation: true, isFromDoctorAccount: true },
  },
  {
    person: 'clinicStaff',
    route: 'PhysicalConsultationScreen',
    params: { doctorId: '2011', orderId: '1', selectedResource: laboratory },
    // The payload is the set of service records whose doctor_id is 2011. It is read from the
    // backend when called, so it follows the practice's data instead of a copy kept here.
    actions: ({ practice }) => [
      {
        type: 'SET_RESOURCE_SELECTED_PROCEDURE_LIST',
        payload: practice.records.services.where(({ doctor_id }) => doctor_id === '2011'),
      },
    ],
  },
  { person: 'doctor', route: 'SelectPatientScreen', params: {} },
  { person: 'clinicStaff', route: 'SelectPatientScreen', params: { doctorId: '2001' } },
  {
    person: 'clinicStaff',
    route: 'ReviewAndShare',
    params: { appointment_id: linkedAppointments.inClinic, payment_method: 'online' },
  },
  {
    person: 'doctor',
    route: 'ReviewAndShare',
    params: {
      appointment_id: linkedAppointments.laboratory,
      isResource: true,
      payment_method: 'online',
    },
  },
  { person: 'clinicStaff', route: 'AddBookingScreen', params: { doctorId: '2011' } },
  {
    person: 'clinicStaff',
    route: 'PresentDayAddBooking',
    params: { doctorId: '2001', clinicId: '610001', patient_account_id: '40011' },
  },
];

/** A visit to Dr. Ananya Iyer, with its invoice or before it. */
const billed =
  (clinicId: string, editReciept: boolean) =>
  ({ practice }: Backend) => {
    // `raised` is null until an invoice exists, and comparing that with `editReciept` lets one
    // search serve both cases: false finds a visit still without an invoice, true finds one that
    // has it. Cancelled visits and consultation types up to 3 are left out.
    const visit = practice.records.appointments.find(
      (each) =>
        each.doctor_id === '2001' &&
        each.clinic_id === clinicId &&
        each.consultation_type > 3 &&
        each.status !== 'cancelled' &&
        (invoiceOf(practice.records, each).raised !== null) === editReciept,
    );
    // Throws when nothing matched, so the practice must hold a fitting visit for each pair of
    // arguments used below.
    return { appointmentId: visit!.id, doctorId: '2001', clinicId, editReciept };
  };

/**
 * `billed` is called here with its two settings, but the search itself waits: each call returns a
 * function that still needs the backend. The doctor gets the empty clinic_id without an invoice,
 * the clinic's staff get 610001 with one.
 */
const invoices: Visit[] = [
  { person: 'doctor', route: 'MarkCheckInScreen', params: billed('', false) },
  { person: 'clinicStaff', route: 'MarkCheckInScreen', params: billed('610001', true) },
  { person: 'doctor', route: 'AddMarkInProcedureScreen', params: { doctorId: '2001' } },
  {
    person: 'clinicStaff',
    route: 'AddMarkInProcedureScreen',
    params: {
      doctorId: '2001',
      isEdit: true,
      isDetails: true,
      isDefault: true,
      indexToEdit: 0,
      procedureName: 'In-Clinic Regular',
      feesDetails: { consultation_fee_in_rupees: 700, subTotal: 700, discPercent: 10 },
    },
  },
  { person: 'doctor', route: 'PendingAppoitmentsScreen' },
  { person: 'clinicStaff', route: 'PendingAppoitmentsScreen' },
  { person: 'clinicStaff', route: 'DisplayScreen' },
];

export const clinicVisits: Visit[] = [...bookings, ...invoices];
