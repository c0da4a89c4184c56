import type { IconName } from '@/components/Icon';
import { convertDateToTimeStamp } from '@/core/time/dates';
import { HOUR } from '@/core/time/india';
import type { AppointmentRecord } from '@/services/parsers';

/** What the buttons of a card say. The label also tells which one was pressed. */
export const DashboardCardBttnItems = {
  joinCall: 'Join Call',
  markChecIn: 'Mark Check In',
  markNoShow: 'Mark No Show',
  viewDetails: 'View Details',
  viewFiles: 'View Files',
  reschedule: 'Reschedule',
  cancel: 'Cancel',
  more: 'More',
  uploadFile: 'Upload File',
  callPatient: 'Call Patient',
  prescription: 'Prescription',
  editPrescription: 'Edit Prescription',
  viewPrescription: 'View Prescription',
  shareReceipt: 'Share Receipt',
  patientEducation: 'Patient Education',
  viewReceipt: 'View Receipt',
  editReciept: 'Edit Receipt',
} as const;

export const DashboardCardBttnItemsImgSrc = {
  joinCall: 'video-outline',
  markChecIn: 'account-check-outline',
  markNoShow: 'account-off-outline',
  viewDetails: 'account-details-outline',
  viewFiles: 'file-document-multiple-outline',
  reschedule: 'calendar-clock-outline',
  cancel: 'calendar-remove-outline',
  more: 'dots-horizontal',
  uploadFile: 'file-upload-outline',
  callPatient: 'phone-outline',
  prescription: 'file-document-edit-outline',
  patientEducation: 'book-open-outline',
  viewReceipt: 'receipt-text-outline',
  editReciept: 'receipt-text-edit-outline',
  shareReciept: 'receipt-text-send-outline',
} satisfies Record<string, IconName>;

type Labels = typeof DashboardCardBttnItems;
type ButtonKey = keyof Labels & keyof typeof DashboardCardBttnItemsImgSrc;

export interface CardButton {
  label: Labels[keyof Labels];
  imgSrc: IconName;
}

export interface UpcomingAppointment extends AppointmentRecord {
  /** The row at the end of the card. */
  bttnArr?: CardButton[];
  /** The list behind "More". */
  ddArr?: CardButton[];
  isExceed?: boolean;
}

const JOINABLE = 12 * HOUR;

export const cardButtons = (...keys: ButtonKey[]): CardButton[] =>
  keys.map((key) => ({
    label: DashboardCardBttnItems[key],
    imgSrc: DashboardCardBttnItemsImgSrc[key],
  }));

export const isInClinic = ({ appointment_type }: { appointment_type?: string }): boolean =>
  appointment_type?.toLowerCase() === 'in-clinic';

/** What a patient can do with an appointment at this moment. */
export function addBttnArray(appointment: AppointmentRecord, now: number): UpcomingAppointment {
  const start = convertDateToTimeStamp(appointment.appointment_start_date_time);
  const end = convertDateToTimeStamp(appointment.appointment_end_date_time);
  const isOnline = !isInClinic(appointment);
  const buttons =
    isOnline && Math.abs(start - now) <= JOINABLE
      ? {
          bttnArr: cardButtons('joinCall', 'viewDetails', 'more'),
          ddArr: cardButtons('uploadFile', 'reschedule', 'cancel'),
        }
      : {
          bttnArr: cardButtons('viewDetails', 'uploadFile', 'more'),
          ddArr: cardButtons('reschedule', 'cancel'),
        };
  return { ...appointment, ...buttons, isExceed: isOnline && now > end };
}
