import { type Operations, only, type Request, refuse } from '../operation';
import { letterheadView } from '../prescription/letterheadWire';
import { clinicOf, clinicsOf, colleagueOf, reaches } from '../reach';
import type { Doctor } from '../records';
import { fullName } from '../views';

/** Clinics, the doctors in them, and what a doctor tells about themself. */
export const operations = {
  'GET clinic/get-all-clinic-list': clinicList,
  'GET clinic/get-all-clinic-list-staff': only(['staff'], clinicList),

  'GET clinic/get-clinic-doctors': (request) => {
    const clinic = clinicOf(request, request.query.clinic_id);
    if (!clinic) refuse(400, 'Please select a clinic');
    const { account_type } = request.query;
    const members = clinic.members.map(({ doctor_id }) => doctor_id);
    const doctors = request.records.doctors.where(
      ({ id, account_type: kind }) =>
        members.includes(id) && (!account_type || String(kind) === account_type),
    );
    return { doctor_list: doctors.map(clinicDoctor) };
  },

  'POST staff/get-complete-staff-info': only(['staff'], ({ records, caller }) => {
    const related = records.staff.get(caller.id)?.doctor_ids ?? [];
    const doctors = records.doctors.where(({ id }) => related.includes(id));
    if (!doctors.length) refuse(404, 'No doctor is associated with this staff member');
    return { all_related_doctors: doctors.map(relatedDoctor) };
  }),

  'GET api/v1/:clinic_id/check_patient_uhid': (request) => {
    const clinic = clinicOf(request, request.values.clinic_id);
    if (!clinic) refuse(404, 'Clinic not found');
    return {
      patient_uhid_enabled: clinic.patient_uhid_enabled,
      patient_uhid_prefix: clinic.uhid_prefix,
      existing_patient_uhids: request.records.patientAccounts
        .where(({ uhids }) => clinic.id in uhids)
        .map(({ id, uhids }) => ({
          patient_account_id: id,
          formatted_uhid: uhids[clinic.id].formatted_uhid,
          manual_uhid: String(uhids[clinic.id].manual_uhid),
        })),
      enable_whatsapp_notifications: { enable_whatsapp_notifications: true },
    };
  },

  'POST doctor/get-doctor-profile': (request) => ({
    doctor_profile_info: profile(request, colleagueOf(request)),
  }),

  'POST doctor/get-my-profile-rev1': (request) => {
    const doctor = colleagueOf(request);
    const { doctor_profile_details, doctor_hospital_details } = letterheadView(request, doctor);
    return {
      doctor_id: doctor.id,
      doctor_profile_details: { ...profile(request, doctor), ...doctor_profile_details },
      doctor_hospital_details,
    };
  },
} satisfies Operations;

/** The clinics in which the caller works; the own practice is no clinic and has its details apart. */
function clinicList({ records, caller }: Request) {
  const own = records.doctors.get(caller.id)?.practice;
  return {
    clinc_list: clinicsOf(records, caller).map(({ members, ...clinic }) => ({
      clinic_id: clinic.id,
      clinic_name: clinic.clinic_name,
      clinic_address: clinic.clinic_address,
      clinic_locality: clinic.clinic_locality,
      clinic_city: clinic.clinic_city,
      clinic_state: clinic.clinic_state,
      doctor_role_name: members.find(({ doctor_id }) => doctor_id === caller.id)?.role ?? '',
      is_clinic_and_lab: clinic.is_clinic_and_lab ? 'True' : 'False',
    })),
    personal_clinic_details: {
      doctor_clinic_name: own?.clinic_name ?? '',
      doctor_clinic_address: own?.clinic_address ?? '',
    },
  };
}

/** A member of a clinic, with the field names of the clinic's list. */
function clinicDoctor(doctor: Doctor) {
  return {
    doctor_id: doctor.id,
    doctor_name: fullName(doctor),
    doctor_first_name: doctor.first_name,
    doctor_phone_no: doctor.phone_no,
    doctor_profile_picture_url: doctor.profile_picture_url ? [doctor.profile_picture_url] : [],
    doctor_specialization: doctor.specialization,
    specialization: doctor.specialization,
    specialization_id: doctor.specialization_id,
    account_type: doctor.account_type,
    is_resource: doctor.account_type > 0 ? 'True' : 'False',
  };
}

/** The same of a doctor whose own practice a staff member serves. */
function relatedDoctor(doctor: Doctor) {
  return {
    doctor_id: doctor.id,
    dr_name: fullName(doctor),
    dr_first_name: doctor.first_name,
    dr_phone_no: doctor.phone_no,
    profile_picture_url: doctor.profile_picture_url,
    specialization: doctor.specialization,
    specialization_id: doctor.specialization_id,
    account_type: doctor.account_type,
  };
}

function profile({ records, caller, origin }: Request, doctor: Doctor) {
  const isOwn = reaches(records, caller, { doctor_id: doctor.id, clinic_id: '' });
  const { account_name = '', account_number = '', ifsc_code = '' } = isOwn ? doctor.bank : {};
  const { prefix_name, first_name, middle_name, last_name } = doctor;
  return {
    doctor_id: doctor.id,
    prefix_name,
    first_name,
    middle_name,
    last_name,
    degree: doctor.degree,
    display_name: doctor.specialization,
    specialization: doctor.specialization,
    specialization_id: doctor.specialization_id,
    medical_reg_no: doctor.medical_reg_no,
    about: doctor.about,
    description: doctor.description,
    email: doctor.email,
    phone_no: doctor.phone_no,
    joining_date: doctor.joining_date,
    profile_picture_url: doctor.profile_picture_url,
    short_url_slug: doctor.short_url_slug,
    address: doctor.practice.clinic_address,
    bank_account_name: account_name,
    bank_account_number: account_number,
    bank_ifsc_code: ifsc_code,
    is_partial_doctor: doctor.is_partial ? 'True' : 'False',
    doctor_onboard_link: doctor.is_partial
      ? `${origin}/doctor/onboarding/${doctor.onboard_application_id}`
      : '',
  };
}
