import { parseBoolean } from '@/core/text';
import { marginsFrom } from './margins';
import type {
  Draft,
  HospitalDetails,
  HospitalFlag,
  LetterheadImage,
  LetterheadProfile,
  ProfileDetails,
  ProfileFlag,
} from './types';

export const flagText = (isOn: boolean) => (isOn ? 'True' : 'False');

/** Those that the box in the header's title row stands for; the address is not one of them. */
const headerFlags: ProfileFlag[] = [
  'is_doctor_registered_mob_no_enabled',
  'is_doctor_alternate_no_enabled',
  'is_doctor_registered_email_enabled',
  'is_doctor_consultation_timings_enabled',
  'is_dr_appointment_booking_link_enabled',
  'is_dr_appointment_booking_qr_enabled',
];

const hospitalFlags: HospitalFlag[] = [
  'is_hospital_name_enabled',
  'is_hospital_address_enabled',
  'is_hospital_contact_no_enabled',
  'is_hospital_timings_enabled',
  'is_hospital_logo_enabled',
];

const allSet = (flags: string[], isOn: boolean) =>
  Object.fromEntries(flags.map((flag) => [flag, flagText(isOn)]));

export const blankHospital = (): HospitalDetails => ({
  hospital_address: '',
  hospital_contact_number: '',
  hospital_logo: {},
  hospital_logo_path: '',
  hospital_name: '',
  hospital_timings: '',
  ...allSet(hospitalFlags, false),
  is_logo_deleted: 'False',
  updated_at: '2021-12-27 04:48:49.291925+00:00',
});

/** What the editor starts from. A reply without details can't be edited: saving it would erase them. */
export function draftOf(loaded: LetterheadProfile, isClinic: boolean): Draft {
  const details = loaded?.doctor_profile_details;
  if (!details) throw new Error('The reply holds no letterhead');
  const hospitals = loaded.doctor_hospital_details?.length
    ? loaded.doctor_hospital_details
    : [blankHospital()];
  return {
    profile: {
      ...loaded,
      doctor_hospital_details: hospitals,
      doctor_profile_details: {
        ...details,
        profile_picture: details.profile_picture_url,
        registration_number: details.medical_reg_no,
        is_show_all_details: false,
        ...(isClinic && {
          header_template: hospitals[0].custom_header_image,
          footer_template: hospitals[0].custom_footer_image,
        }),
      },
    },
    isStationery: parseBoolean(details.custom_margins_enabled),
    unit: details.custom_margin_dimensions?.unit === 'cm' ? 'cm' : 'inch',
    margins: marginsFrom(details.custom_margin_dimensions),
  };
}

export const withDetails = (
  profile: LetterheadProfile,
  changes: ProfileDetails,
): LetterheadProfile => ({
  ...profile,
  doctor_profile_details: { ...profile.doctor_profile_details, ...changes },
});

export const withHospitals = (
  profile: LetterheadProfile,
  doctor_hospital_details: HospitalDetails[],
): LetterheadProfile => ({ ...profile, doctor_hospital_details });

export const withHospital = (profile: LetterheadProfile, place: number, changes: HospitalDetails) =>
  withHospitals(
    profile,
    profile.doctor_hospital_details.map((entry, at) =>
      at === place ? { ...entry, ...changes } : entry,
    ),
  );

export const isHeaderAllTicked = ({ doctor_profile_details }: LetterheadProfile): boolean =>
  headerFlags.every((flag) => parseBoolean(doctor_profile_details[flag]));

/** The second entry has no logo. */
export const isFooterAllTicked = ({ doctor_hospital_details }: LetterheadProfile): boolean =>
  doctor_hospital_details.every((entry, place) =>
    hospitalFlags.every(
      (flag) => parseBoolean(entry[flag]) || (place > 0 && flag === 'is_hospital_logo_enabled'),
    ),
  );

export const withHeaderTicked = (profile: LetterheadProfile, isOn: boolean) =>
  withDetails(profile, allSet(headerFlags, isOn));

export const withFooterTicked = (profile: LetterheadProfile, isOn: boolean) =>
  withHospitals(
    profile,
    profile.doctor_hospital_details.map((entry) => ({ ...entry, ...allSet(hospitalFlags, isOn) })),
  );

export type LetterheadPart = 'header' | 'footer' | 'logo';

export function pictureOf(profile: LetterheadProfile, part: LetterheadPart): LetterheadImage {
  const picture =
    part === 'logo'
      ? profile.doctor_hospital_details[0].hospital_logo
      : profile.doctor_profile_details[`${part}_template`];
  return picture || {};
}

/** Whoever uploads a picture wants it printed; its box takes that back. */
export function withPicture(
  profile: LetterheadProfile,
  part: LetterheadPart,
  picture: LetterheadImage,
): LetterheadProfile {
  if (part === 'logo') {
    const logo = { hospital_logo: picture, hospital_logo_path: picture };
    const isShown = { is_logo_deleted: 'False', is_hospital_logo_enabled: 'True' };
    return withHospital(profile, 0, { ...logo, ...isShown });
  }
  return withDetails(profile, {
    [`${part}_template`]: picture,
    [`is_${part}_template_deleted`]: 'False',
    [`is_uploaded_${part}_template_to_be_used`]: 'True',
  });
}

export function withoutPicture(
  profile: LetterheadProfile,
  part: LetterheadPart,
  isClinic: boolean,
): LetterheadProfile {
  if (part === 'logo') {
    const logo = { hospital_logo: '', hospital_logo_path: '' } as const;
    return withHospital(profile, 0, { ...logo, is_logo_deleted: 'True' });
  }
  return withDetails(profile, {
    [`${part}_template`]: {},
    ...(isClinic
      ? { [`enable_custom_${part}`]: false }
      : { [`${part}_template_path`]: '', [`is_${part}_template_deleted`]: 'True' }),
  });
}
