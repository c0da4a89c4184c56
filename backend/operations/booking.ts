import { type Operations, open, type Request, refuse, text } from '../operation';
import type { Doctor, Service } from '../records';
import { doctorNames, fullName } from '../views';

const MIN_LETTERS = 3;
const MAX_FOUND = 20;
const PROCEDURE = 4;

/** How a patient finds a doctor. */
export const operations: Operations = {
  'POST public/doctor-search-by-name': open((request) => ({ list: searchDoctors(request) })),

  /** The public page of a doctor, for one clinic or for the own practice. */
  'POST public/get-doctor-details-by-slug-rev1': open((request) => {
    const { records, body } = request;
    const slug = text(body.doctor_url_short_code);
    const doctor = records.doctors.find(
      ({ short_url_slug, is_partial }) => short_url_slug === slug && !is_partial,
    );
    if (!slug || !doctor) refuse(404, 'We could not find this doctor');
    const clinic = records.clinics.get(text(body.clinic_id));
    const services = records.services
      .where(({ doctor_id, is_active }) => doctor_id === doctor.id && is_active)
      .filter(({ clinic_id }) => clinic_id === (clinic?.id ?? ''));
    const isProcedure = ({ consultation_type }: Service) => consultation_type === PROCEDURE;
    return {
      doctor: bookingDoctor(doctor),
      procedure_list: services.filter(isProcedure).map(consultation),
      regular_followup_list: services.filter((each) => !isProcedure(each)).map(consultation),
      alternate_numbers: [doctor.alternate_phone_no, clinic?.phone_no]
        .filter(Boolean)
        .map((phone_no) => ({ phone_no })),
      enable_whatsapp_notifications: true,
    };
  }),
};

function searchDoctors({ records, body }: Request) {
  const search = text(body.search).toLowerCase();
  if (search.length < MIN_LETTERS) return [];
  return records.doctors
    .where(
      (doctor) =>
        doctor.account_type === 0 &&
        !doctor.is_partial &&
        fullName(doctor).toLowerCase().includes(search),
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

const bookingDoctor = (doctor: Doctor) => ({
  ...doctorNames(doctor),
  doctor_id: doctor.id,
  display_name: doctor.specialization,
  degree: doctor.degree,
  about: doctor.about,
  description: doctor.description,
  medical_reg_no: doctor.medical_reg_no,
  approval_status: 'NVR Registration Verified',
  profile_picture_url: doctor.profile_picture_url,
  short_url_slug: doctor.short_url_slug,
});

const consultation = (service: Service) => ({
  id: service.id,
  consultation_type: service.consultation_type,
  procedure_name: service.procedure_name,
  fees: service.fees,
  fees_visible_to_patient: true,
  discount_percentage: service.discount_percentage,
  discounted_amount: Math.round(service.fees * (1 - service.discount_percentage / 100)),
  instruction: service.instruction,
  online_payment_enabled: String(service.online_payment_enabled),
});
