import { holdsName } from '../../app/core/text';
import { doctorPage } from '../booking/doctorPage';
import { type Operations, open, type Request, refuse, text } from '../operation';
import { doctorNames, fullName } from '../views';

const MIN_LETTERS = 3;
const MAX_FOUND = 20;

/** How a patient finds a doctor. */
export const operations = {
  'POST public/doctor-search-by-name': open((request) => ({ list: searchDoctors(request) })),
  'POST patient/search-doctor': (request) => ({ list: searchDoctors(request) }),

  /** Where a doctor can be booked besides the own practice. Nowhere is said with 500. */
  'POST public/get-all-clinic-list-patient': ({ records, body }) => {
    const doctor = records.doctors.get(text(body.doctor_id));
    if (!doctor) refuse(404, 'We could not find this doctor');
    const clinc_list = records.clinics.all().flatMap(({ id, members, ...clinic }) => {
      const member = members.find(({ doctor_id }) => doctor_id === doctor.id);
      if (!member) return [];
      const { clinic_name, clinic_address, clinic_locality, clinic_city, clinic_state } = clinic;
      const place = { clinic_address, clinic_locality, clinic_city, clinic_state };
      return [{ clinic_id: id, clinic_name, ...place, doctor_role_name: member.role }];
    });
    if (clinc_list.length === 0) refuse(500, 'No clinic found');
    const { clinic_name, clinic_address } = doctor.practice;
    return {
      clinc_list,
      personal_clinic_details: {
        doctor_clinic_name: clinic_name,
        doctor_clinic_address: clinic_address,
      },
    };
  },

  /** The public page of a doctor, for one clinic or for the own practice. */
  'POST public/get-doctor-details-by-slug-rev1': open((request) => {
    const { records, body } = request;
    const slug = text(body.doctor_url_short_code);
    const doctor = records.doctors.find(
      ({ short_url_slug, is_partial }) => short_url_slug === slug && !is_partial,
    );
    if (!slug || !doctor) refuse(404, 'We could not find this doctor');
    return doctorPage(records, doctor, records.clinics.get(text(body.clinic_id)));
  }),
} satisfies Operations;

function searchDoctors({ records, body }: Request) {
  const search = text(body.search).trim();
  if (search.length < MIN_LETTERS) return [];
  // "Dr. Banerjee" has a first name, too.
  const words = search.split(/\s+/);
  return records.doctors
    .where(
      (doctor) =>
        doctor.account_type === 0 &&
        !doctor.is_partial &&
        words.every((word) => holdsName(fullName(doctor), word)),
    )
    .slice(0, MAX_FOUND)
    .map((doctor) => ({
      ...doctorNames(doctor),
      display_name: doctor.specialization,
      address: doctor.practice.clinic_address,
      profile_picture_url: doctor.profile_picture_url,
      short_url_slug: doctor.short_url_slug,
    }));
}
