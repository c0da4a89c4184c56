import type { AppointmentCounts } from '../filters';

/** By the value of `consultation_category`. */
export const categories = ['In-Clinic Consultation', 'Tele Consultation', 'Instant Consultation'];

interface StatusChip {
  name: string;
  value: keyof AppointmentCounts;
  /** Categories that have no such appointments. */
  hideForConsultation: number[];
  /** The queue holds only who is still to be seen. */
  hideForQueue: boolean;
}

export const appointmentType: StatusChip[] = [
  { name: 'Total Appts', value: 'all', hideForConsultation: [], hideForQueue: false },
  { name: 'Confirmed', value: 'confirmed', hideForConsultation: [], hideForQueue: false },
  { name: 'Checked In', value: 'checked in', hideForConsultation: [1, 2], hideForQueue: false },
  { name: 'In Progress', value: 'in progress', hideForConsultation: [], hideForQueue: false },
  { name: 'Completed', value: 'completed', hideForConsultation: [], hideForQueue: true },
  { name: 'Cancelled', value: 'cancelled', hideForConsultation: [2], hideForQueue: true },
  { name: 'No Show', value: 'no show', hideForConsultation: [], hideForQueue: true },
];

export const statusChips = (category: number, isQueue: boolean) =>
  appointmentType.filter(
    ({ hideForConsultation, hideForQueue }) =>
      !hideForConsultation.includes(category) && !(isQueue && hideForQueue),
  );

type PaymentMethod = 'all' | 'online' | 'cash' | 'partial';

const payments: [label: string, value: PaymentMethod][] = [
  ['All', 'all'],
  ['Paid Online', 'online'],
  ['Pay at Clinic', 'cash'],
  ['Partial Payment', 'partial'],
];

/** The ways of paying, with their counts when they are known. Only clinics take part of a payment. */
export const paymentChips = (counts: AppointmentCounts | undefined, isInClinic: boolean) =>
  payments
    .filter(([, value]) => isInClinic || value !== 'partial')
    .map(([label, value]) => ({
      value,
      label: value === 'all' || !counts ? label : `${label} - ${counts[value]}`,
    }));
