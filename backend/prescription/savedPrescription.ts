import { msOf } from '../dates';
import { type Request, refuse } from '../operation';
import type { Appointment } from '../records';
import { doctorNames } from '../views';
import { olderTextual, readableTexts } from './olderTextual';
import { asGiven } from './prescriptionViews';

const MB = 1024 * 1024;

/**
 * What was prescribed at an appointment, written or on paper, for an editor or to be read; 511 when there
 * is nothing. A patient sees a written one as it was last shared.
 */
export function savedPrescription(
  request: Request,
  appointment: Appointment,
  use: 'edit' | 'read',
) {
  const { prescription, documents } = appointment;
  const isPatient = request.caller.role === 'patient';
  // Not the newest file, which may be a later draft.
  const sharedKey = prescription?.shares?.at(-1)?.key ?? '';
  const isWritten = prescription !== null && (!isPatient || prescription.status === 'shared');
  const papers = documents.filter(({ kind }) => kind === 'manual prescription');
  if (!isWritten && papers.length === 0) refuse(511, 'No prescription has been saved');
  const shown = isPatient ? asGiven(appointment) : appointment;
  const textual = isWritten
    ? {
        ...olderTextual(request, shown),
        ...(use === 'read' && readableTexts(shown.prescription!.sections)),
        ...letterhead(request, appointment),
        e_prescription_url: request.link(sharedKey),
      }
    : '';
  return {
    prescription_data: {
      // An empty text has no fields, like none: readers may ask for one at once.
      textual: textual as Exclude<typeof textual, ''> | undefined,
      images: papers.map(({ key }) => request.link(key)),
      new_images: papers.map(({ file_size, created_at }) => ({
        HTTPHeaders: {
          'content-length': String(Math.round(Number(file_size) * MB)),
          'last-modified': new Date(msOf(created_at)).toUTCString(),
        },
      })),
    },
  };
}

function letterhead({ records }: Request, { doctor_id }: Appointment) {
  const doctor = records.doctors.get(doctor_id)!;
  return {
    ...doctorNames(doctor),
    degree: doctor.degree,
    medical_reg_no: doctor.medical_reg_no,
    doctor_address: doctor.practice.clinic_address,
    doctor_email: doctor.email,
    doctor_phone_no: doctor.phone_no,
  };
}
