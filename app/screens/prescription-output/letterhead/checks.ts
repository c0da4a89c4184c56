import { parseBoolean, validatePhoneNumber } from '@/core/text';
import { type LetterheadPart, pictureOf } from './record';
import type { HospitalFlag, HospitalText, LetterheadProfile, ProfileTexts } from './types';

type HospitalWord = 'name' | 'address' | 'number' | 'timings';

export type ErrorKey =
  | keyof ProfileTexts
  | `consultation_${HospitalWord}_${number}`
  | (typeof pictureErrors)[LetterheadPart];

export type Errors = Partial<Record<ErrorKey, string>>;

export const pictureErrors = {
  header: 'upload_header_error',
  footer: 'upload_footer_error',
  logo: 'hospital_logo',
} as const;

const BAD_NUMBER = 'Please enter valid contact no.';
const NO_TIMINGS = 'Please enter timings';
const NO_FILE = 'Please select a file';

/** An entry's texts, each with its show flag and what is said when it is shown but empty. */
export const hospitalFields = {
  name: ['hospital_name', 'is_hospital_name_enabled', 'Please enter hospital name'],
  address: ['hospital_address', 'is_hospital_address_enabled', 'Please enter hospital address'],
  number: ['hospital_contact_number', 'is_hospital_contact_no_enabled', BAD_NUMBER],
  timings: ['hospital_timings', 'is_hospital_timings_enabled', NO_TIMINGS],
} satisfies Record<HospitalWord, [HospitalText, HospitalFlag, string]>;

export const hospitalWords = Object.keys(hospitalFields) as HospitalWord[];

export const hospitalError = (word: HospitalWord, place: number): ErrorKey =>
  `consultation_${word}_${place + 1}`;

const isBlankText = (value: unknown) => typeof value === 'string' && value.trim() === '';

type Rule = [key: ErrorKey, fails: boolean, message: string];

const failures = (rules: Rule[]): Errors =>
  Object.fromEntries(rules.filter(([, fails]) => fails).map(([key, , message]) => [key, message]));

/** What stands in the way of saving a doctor's own letterhead, and in which view of a band it lies. */
export function validateFields(profile: LetterheadProfile) {
  const details = profile.doctor_profile_details;
  const hospitals = profile.doctor_hospital_details.slice(0, 2);
  const lacksPicture = (part: LetterheadPart, flag: unknown): Rule => [
    pictureErrors[part],
    parseBoolean(flag) && !pictureOf(profile, part).name,
    NO_FILE,
  ];
  const alternate = details.doctor_alternate_number?.trim().replace('+91 ', '');

  const header = failures([
    [
      'doctor_address',
      parseBoolean(details.is_doctor_address_enabled) && isBlankText(details.doctor_address),
      'Please enter address',
    ],
    [
      'doctor_alternate_number',
      parseBoolean(details.is_doctor_alternate_no_enabled) && !validatePhoneNumber(alternate),
      BAD_NUMBER,
    ],
    [
      'doctor_consultation_timings',
      parseBoolean(details.is_doctor_consultation_timings_enabled) &&
        isBlankText(details.doctor_consultation_timings),
      NO_TIMINGS,
    ],
  ]);
  const [name, ...texts] = hospitals.flatMap((entry, place) =>
    hospitalWords.map((word): Rule => {
      const [field, flag, message] = hospitalFields[word];
      return [
        hospitalError(word, place),
        parseBoolean(entry[flag]) && isBlankText(entry[field]),
        message,
      ];
    }),
  );
  const logo = lacksPicture('logo', hospitals[0].is_hospital_logo_enabled);
  const footer = failures([name, logo, ...texts]);
  // In the order of the page.
  const errors: Errors = {
    ...failures([
      ['description', isBlankText(details.description), 'Please enter professional statement'],
    ]),
    ...header,
    ...failures([lacksPicture('header', details.is_uploaded_header_template_to_be_used)]),
    ...footer,
    ...failures([lacksPicture('footer', details.is_uploaded_footer_template_to_be_used)]),
  };
  const any = (found: Errors) => Object.keys(found).length > 0;
  const viewOf = (inDetails: Errors, band: 'header' | 'footer') => {
    if (any(inDetails)) return 'details';
    return errors[pictureErrors[band]] ? 'template' : undefined;
  };
  const views = { header: viewOf(header, 'header'), footer: viewOf(footer, 'footer') };
  return { errors, firstWrong: Object.keys(errors).at(0) as ErrorKey | undefined, views };
}
