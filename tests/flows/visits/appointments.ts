/*
 * Offers two visits for a staff member, one to an appointment's documents and one to the follow-up
 * form. The first finds its appointment in the backend when its params are called; the second uses
 * fixed values.
 */
import type { Backend } from '../../../backend/server';
import type { Visit } from './visit';

const someDocuments = ({ practice }: Backend) => {
  // One document of kind 'patient' is enough; an appointment with documents of other kinds alone
  // is passed over. With no match, `visit.id` throws.
  const visit = practice.records.appointments.find(
    ({ doctor_id, clinic_id, documents }) =>
      doctor_id === '2001' && clinic_id === '' && documents.some(({ kind }) => kind === 'patient'),
  )!;
  return { appointmentId: visit.id, doctor_id: visit.doctor_id };
};

const followUp: Visit = {
  person: 'staff',
  route: 'ScheduleFollowUpScreen',
  params: {
    appointment_id: '1',
    patientName: 'Sunita Kulkarni',
    patientPhoneNumber: '+919845023817',
    appointmentDateandTime: '2026-03-12T09:15:00',
    ScheduleFollowUp: true,
  },
};

export const appointmentsVisits: Visit[] = [
  { person: 'staff', route: 'DocumentsScreen', params: someDocuments },
  followUp,
];
