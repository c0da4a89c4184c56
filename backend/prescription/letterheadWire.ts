import type {
  HospitalDetails,
  LetterheadImage,
  LetterheadLists,
  ProfileDetails,
  ProfileFlag,
} from '../../app/screens/prescription-output/letterhead/types';
import { utcText } from '../dates';
import { type Request, refuse, text } from '../operation';
import type { Doctor, HospitalEntry, Letterhead, LetterheadPicture, Margins } from '../records';
import { flagText } from '../views';
import { bookingLink, letterheadOf, pictureView, plainPaper } from './letterheads';

/** A letterhead as its editor reads it, and back. */

const profileFlags = [
  'is_doctor_address_enabled',
  'is_doctor_registered_mob_no_enabled',
  'is_doctor_alternate_no_enabled',
  'is_doctor_registered_email_enabled',
  'is_doctor_consultation_timings_enabled',
  'is_dr_appointment_booking_link_enabled',
  'is_dr_appointment_booking_qr_enabled',
  'is_uploaded_header_template_to_be_used',
  'is_uploaded_footer_template_to_be_used',
  'is_default_nvr_footer_to_be_shown_in_receipt',
] satisfies ProfileFlag[];

export const isOn = (flag: unknown): boolean => text(flag).toLowerCase() === 'true';

export function hospitalView(request: Request, { logo, ...entry }: HospitalEntry): HospitalDetails {
  const fields = Object.entries(entry).map(([name, value]) => [
    name,
    typeof value === 'boolean' ? flagText(value) : value,
  ]);
  return {
    ...Object.fromEntries(fields),
    hospital_logo: pictureView(request, logo),
    hospital_logo_path: logo?.key ?? '',
    is_logo_deleted: 'False',
    updated_at: utcText(entry.updated_at),
  };
}

export function letterheadView(request: Request, doctor: Doctor): LetterheadLists {
  const own = letterheadOf(request.records, doctor);
  return {
    doctor_profile_details: {
      ...Object.fromEntries(profileFlags.map((flag) => [flag, flagText(own[flag])])),
      doctor_address: own.doctor_address,
      doctor_consultation_timings: own.doctor_consultation_timings,
      doctor_registered_mobile_number: doctor.phone_no,
      doctor_alternate_number: doctor.alternate_phone_no,
      doctor_registered_email: doctor.email,
      doctor_appointment_booking_link: bookingLink(request, doctor),
      header_template: pictureView(request, own.header),
      footer_template: pictureView(request, own.footer),
      header_template_path: own.header?.key ?? '',
      footer_template_path: own.footer?.key ?? '',
      is_header_template_deleted: 'False',
      is_footer_template_deleted: 'False',
      custom_margins_enabled: flagText(own.custom_margins_enabled),
      custom_margin_dimensions: own.custom_margin_dimensions,
    },
    doctor_hospital_details: own.hospitals.map((entry) => hospitalView(request, entry)),
  };
}

/** The picture that is stored already, or one that the caller has uploaded. */
export function pictureOf(
  { practice, caller, now }: Request,
  image: LetterheadImage | '' | null | undefined,
  stored: LetterheadPicture | null,
): LetterheadPicture | null {
  const key = image ? text(image.file_path_AWS_key || image.file_path) : '';
  if (!image || !key) return null;
  if (key === stored?.key) return stored;
  const name = text(image.name);
  if (!practice.storage.holds(key, caller.id)) {
    refuse(404, `${name || 'The picture'} was not uploaded`);
  }
  const [file_type, file_size_in_mb] = [image.file_type, image.file_size_in_mb].map(text);
  return { key, name, file_type, file_size_in_mb, uploaded_at: now };
}

export function marginsOf(sent: unknown): Margins {
  const given: Record<string, unknown> = Object(sent);
  const { unit, ...sides } = plainPaper().custom_margin_dimensions;
  for (const side of Object.keys(sides) as (keyof typeof sides)[]) {
    sides[side] = text(given[side]);
    if (!/^(\d+\.?\d*|\.\d+)?$/.test(sides[side])) refuse(400, 'A margin is not a number');
  }
  return { ...sides, unit: given.unit === 'in' ? 'in' : unit };
}

/** "+91" and the digits; "" without any. */
export function phoneOf(number: unknown): string {
  const digits = text(number).replace('+91', '').replace(/\D/g, '');
  return digits && `+91${digits}`;
}

/** What the editor sends, as a record. Nothing is stored here. */
export function letterheadFrom(
  request: Request,
  stored: Letterhead,
  lists: Partial<LetterheadLists>,
  stationery: { enabled: unknown; margins: unknown },
): Letterhead {
  const details: ProfileDetails | undefined = lists.doctor_profile_details;
  const entries = lists.doctor_hospital_details;
  if (!details || !Array.isArray(entries)) refuse(400, 'The profile is missing');
  if (entries.length > 2) refuse(400, 'At most two clinics can be printed');
  const hospitals = entries.map(
    (entry, place): HospitalEntry => ({
      hospital_id: text(entry.hospital_id) || `${stored.id}-${place + 1}`,
      hospital_name: text(entry.hospital_name),
      hospital_address: text(entry.hospital_address),
      hospital_contact_number: text(entry.hospital_contact_number).replace(/^\+91 ?/, ''),
      hospital_timings: text(entry.hospital_timings),
      is_hospital_name_enabled: isOn(entry.is_hospital_name_enabled),
      is_hospital_address_enabled: isOn(entry.is_hospital_address_enabled),
      is_hospital_contact_no_enabled: isOn(entry.is_hospital_contact_no_enabled),
      is_hospital_timings_enabled: isOn(entry.is_hospital_timings_enabled),
      is_hospital_logo_enabled: isOn(entry.is_hospital_logo_enabled),
      logo: place ? null : pictureOf(request, entry.hospital_logo, stored.hospitals[0]?.logo),
      updated_at: request.now,
    }),
  );
  return {
    ...stored,
    ...Object.fromEntries(profileFlags.map((flag) => [flag, isOn(details[flag])])),
    doctor_address: text(details.doctor_address),
    doctor_consultation_timings: text(details.doctor_consultation_timings),
    header: pictureOf(request, details.header_template, stored.header),
    footer: pictureOf(request, details.footer_template, stored.footer),
    custom_margins_enabled: isOn(stationery.enabled),
    custom_margin_dimensions: marginsOf(stationery.margins),
    // The editor always holds one entry, also for a doctor who has filled in none.
    hospitals: hospitals.filter(
      (entry) =>
        entry.logo ||
        entry.hospital_name ||
        entry.hospital_address ||
        entry.hospital_contact_number ||
        entry.hospital_timings,
    ),
  };
}
