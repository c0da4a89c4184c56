import { toQR } from 'toqr';
import type { LetterheadImage } from '../../app/screens/prescription-output/letterhead/types';
import { utcText } from '../dates';
import type { Request } from '../operation';
import {
  atPlace,
  type Clinic,
  type Doctor,
  type HospitalEntry,
  type Letterhead,
  type LetterheadPicture,
  type Records,
  type Stationery,
} from '../records';

export const plainPaper = (): Stationery => ({
  header: null,
  footer: null,
  custom_margins_enabled: false,
  custom_margin_dimensions: {
    unit: 'cm',
    rxTop: '',
    rxRight: '',
    rxBottom: '',
    rxLeft: '',
    rcptTop: '',
    rcptRight: '',
    rcptBottom: '',
    rcptLeft: '',
  },
});

const USUAL_HOURS = 'Every day, 9 AM to 1 PM and 5 PM to 9 PM';

export const hospitalEntry = (
  [hospital_id, hospital_name, hospital_address, phone]: [string, string, string, string],
  logo: LetterheadPicture | null = null,
): HospitalEntry => ({
  hospital_id,
  hospital_name,
  hospital_address,
  hospital_contact_number: phone.replace(/^\+91/, ''),
  hospital_timings: USUAL_HOURS,
  is_hospital_name_enabled: true,
  is_hospital_address_enabled: true,
  is_hospital_contact_no_enabled: true,
  is_hospital_timings_enabled: true,
  is_hospital_logo_enabled: logo !== null,
  logo,
  updated_at: '2024-04-01 10:00:00',
});

export function clinicEntry(clinic: Clinic): HospitalEntry {
  const { clinic_address, clinic_locality, clinic_city, clinic_pincode } = clinic;
  const address = `${clinic_address}, ${clinic_locality}, ${clinic_city} ${clinic_pincode}`;
  return hospitalEntry([clinic.id, clinic.clinic_name, address, clinic.phone_no]);
}

/** The stored letterhead; of a doctor who has kept none, one made of what the practice knows. */
export function letterheadOf(records: Records, doctor: Doctor): Letterhead {
  const { clinic_name, clinic_address } = doctor.practice;
  return (
    records.letterheads.get(doctor.id) ?? {
      ...plainPaper(),
      id: doctor.id,
      doctor_address: clinic_address,
      doctor_consultation_timings: USUAL_HOURS,
      is_doctor_address_enabled: true,
      is_doctor_registered_mob_no_enabled: true,
      is_doctor_alternate_no_enabled: false,
      is_doctor_registered_email_enabled: true,
      is_doctor_consultation_timings_enabled: true,
      is_dr_appointment_booking_link_enabled: true,
      is_dr_appointment_booking_qr_enabled: true,
      is_uploaded_header_template_to_be_used: false,
      is_uploaded_footer_template_to_be_used: false,
      is_default_nvr_footer_to_be_shown_in_receipt: true,
      hospitals: clinic_name
        ? [hospitalEntry([doctor.id, clinic_name, clinic_address, doctor.phone_no])]
        : [],
    }
  );
}

/** A picture on the wire; an empty record for none. */
export function pictureView(request: Request, picture: LetterheadPicture | null): LetterheadImage {
  if (!picture) return {};
  const { key, uploaded_at, ...facts } = picture;
  const link = request.link(key);
  const links = { presigned_url: link, presigned_url_view: link };
  return { ...facts, ...links, uploaded_at: utcText(uploaded_at), file_path: key };
}

export const bookingLink = ({ origin }: Request, doctor: Doctor): string =>
  `${origin}/doctor/${doctor.short_url_slug}`;

/** A link to a drawing that is made when it is fetched. */
function drawing(request: Request, key: string, draw: () => string): string {
  request.records.files.add({ id: key, type: 'image/svg+xml', content: () => Buffer.from(draw()) });
  return request.link(key);
}

function qrCode(address: string): string {
  const modules = toQR(address);
  const side = Math.sqrt(modules.length);
  const squares = [...modules].map((isDark, at) =>
    isDark ? `M${at % side} ${Math.floor(at / side)}h1v1h-1z` : '',
  );
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="-2 -2 ${side + 4} ${side + 4}" shape-rendering="crispEdges"><rect x="-2" y="-2" width="100%" height="100%" fill="#fff"/><path d="${squares.join('')}"/></svg>`;
}

/** Nobody signs here: the name in a flowing face stands for the scanned signature. */
function signature({ first_name, last_name }: Doctor): string {
  const name = `${first_name} ${last_name}`.replace(/[^\p{L} .]/gu, '');
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 180 48" width="180" height="48"><g transform="rotate(-4 90 24)"><text x="8" y="31" textLength="164" lengthAdjust="spacingAndGlyphs" font-size="32" font-style="italic" font-family="Z003, 'Apple Chancery', 'Segoe Script', cursive" fill="#1b3a8c">${name}</text><path d="M24 42q70-7 150-3" fill="none" stroke="#1b3a8c" stroke-width="1.2"/></g></svg>`;
}

export const clinicPaper = (records: Records, doctor: Doctor, clinic: Clinic): Stationery =>
  records.clinicLetterheads.get(atPlace(doctor.id, clinic.id)) ?? plainPaper();

/**
 * The doctor's part of a printed page, in a clinic or in the own practice. What is switched off is
 * empty. `tried` stands in for what is stored.
 */
export function printedLetterhead(
  request: Request,
  doctor: Doctor,
  clinic?: Clinic,
  tried: { own?: Letterhead; paper?: Stationery } = {},
) {
  const { records } = request;
  const own = tried.own ?? letterheadOf(records, doctor);
  const paper = clinic ? (tried.paper ?? clinicPaper(records, doctor, clinic)) : own;
  const place = clinic && clinicEntry(clinic);
  const hospitals = (place ? [place] : own.hospitals).map((entry) => ({
    hospital_name: entry.is_hospital_name_enabled ? entry.hospital_name : '',
    hospital_address: entry.is_hospital_address_enabled ? entry.hospital_address : '',
    hospital_contact_number: entry.is_hospital_contact_no_enabled
      ? entry.hospital_contact_number
      : '',
    hospital_timings: entry.is_hospital_timings_enabled ? entry.hospital_timings : '',
    hospital_logo: pictureView(request, entry.is_hospital_logo_enabled ? entry.logo : null),
    ...(clinic && {
      custom_header_image: pictureView(request, paper.header),
      custom_footer_image: pictureView(request, paper.footer),
      enable_custom_header: paper.header !== null,
      enable_custom_footer: paper.footer !== null,
    }),
  }));
  const numbers = [
    own.is_doctor_registered_mob_no_enabled && doctor.phone_no,
    own.is_doctor_alternate_no_enabled && doctor.alternate_phone_no,
  ];
  const { prefix_name, first_name, middle_name, last_name, degree, medical_reg_no } = doctor;
  return {
    prefix_name,
    first_name,
    middle_name,
    last_name,
    degree,
    medical_reg_no,
    signature_url: drawing(request, `signatures/${doctor.id}.svg`, () => signature(doctor)),
    doctor_hospital_details: hospitals,
    doctor_profile_details: {
      hospital_name: hospitals[0]?.hospital_name ?? '',
      hospital_logo: hospitals[0]?.hospital_logo,
      doctor_address:
        place?.hospital_address ?? (own.is_doctor_address_enabled ? own.doctor_address : ''),
      doctor_consultation_timings:
        place?.hospital_timings ??
        (own.is_doctor_consultation_timings_enabled ? own.doctor_consultation_timings : ''),
      doctor_registered_email: own.is_doctor_registered_email_enabled ? doctor.email : '',
      doctor_registered_mobile_number: clinic?.phone_no ?? numbers.filter(Boolean).join(', '),
      qr_code_url: own.is_dr_appointment_booking_qr_enabled
        ? drawing(request, `qr/${doctor.id}.svg`, () => qrCode(bookingLink(request, doctor)))
        : '',
      header_template: pictureView(request, own.header),
      footer_template: pictureView(request, own.footer),
      is_uploaded_header_template_to_be_used: own.is_uploaded_header_template_to_be_used,
      is_uploaded_footer_template_to_be_used: own.is_uploaded_footer_template_to_be_used,
      custom_margins_enabled: paper.custom_margins_enabled,
      custom_margin_dimensions: paper.custom_margin_dimensions,
    },
  };
}

export type PrintedLetterhead = ReturnType<typeof printedLetterhead>;

/** The links of the uploaded pictures that are printed; "" for the others. */
export function picturesOn(letterhead: PrintedLetterhead) {
  const details = letterhead.doctor_profile_details;
  const [place] = letterhead.doctor_hospital_details;
  const link = (ofClinic?: LetterheadImage, isUsed = false, own?: LetterheadImage) =>
    (ofClinic ?? (isUsed ? own : undefined))?.presigned_url ?? '';
  return {
    header: link(
      place?.custom_header_image,
      details.is_uploaded_header_template_to_be_used,
      details.header_template,
    ),
    footer: link(
      place?.custom_footer_image,
      details.is_uploaded_footer_template_to_be_used,
      details.footer_template,
    ),
    logo: link(place?.hospital_logo),
  };
}

/** What one of the backend's own links leads to, for the printer, which can fetch nothing. */
export async function dataAddress(records: Records, link: string): Promise<string | null> {
  const key = link && decodeURIComponent(new URL(link).pathname.replace('/storage/', ''));
  const file = records.files.get(key);
  if (!file) return null;
  return `data:${file.type};base64,${Buffer.from(await file.content()).toString('base64')}`;
}
