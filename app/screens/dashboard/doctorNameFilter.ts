import type { ClinicDoctor } from './clinicRecords';
import { getDoctorPhoneNumber } from './doctorFacts';

/** The choice for all doctors that every doctor filter offers, defaults to and recognises. */
export const doctorNameFilterSubType = {
  all: { title: 'All', value: 'all' },
};

const nameOf = ({ doctor_name, dr_name }: ClinicDoctor) => doctor_name || dr_name || '';

/** A choice for each doctor. Namesakes are told apart by their numbers. */
export function doctorChoices(doctors: readonly ClinicDoctor[]) {
  const names = doctors.map(nameOf);
  return doctors.map((doctor) => {
    const title = nameOf(doctor);
    const isUnique = names.indexOf(title) === names.lastIndexOf(title);
    return { title, value: doctor, ...(!isUnique && { note: getDoctorPhoneNumber(doctor) }) };
  });
}
