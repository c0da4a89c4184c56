import {
  clinicPreviewBody,
  clinicSaveBody,
  doctorSaveBody,
  sanitizeStringToBoolForPreview,
} from './bodies';
import { validateFields } from './checks';
import { draftOverStored } from './draftOverStored';
import { takenMargin } from './margins';
import {
  draftOf,
  isFooterAllTicked,
  withDetails,
  withFooterTicked,
  withHospital,
  withHospitals,
  withoutPicture,
  withPicture,
} from './record';
import { draftFor, keepDraft } from './refused';
import type { HospitalDetails, ProfileDetails } from './types';

const owner = { isClinic: true, doctor_id: '7', clinic_id: '61', staff_id: null };
const loaded = (details: ProfileDetails, hospitals: HospitalDetails[] = [], isClinic = false) =>
  draftOf(
    { doctor_id: '7', doctor_profile_details: details, doctor_hospital_details: hospitals },
    isClinic,
  );

test('a load fills in what is missing, and reads switches in both forms', () => {
  expect(loaded({ custom_margins_enabled: true })).toMatchObject({
    isStationery: true,
    unit: 'inch',
    margins: { rxTop: '', rcptLeft: '' },
    profile: { doctor_hospital_details: [{ is_hospital_name_enabled: 'False' }] },
  });
  const details = { custom_margins_enabled: 'True', custom_margin_dimensions: { unit: 'cm' } };
  expect(loaded(details)).toMatchObject({ isStationery: true, unit: 'cm' });
});

test.each([
  ['rxTop', 'cm', ['10', '0.', '', '.5', '1,5'], ['10.5', '.', '1.2.', '-1', '1 ', '1e0']],
  ['rxTop', 'inch', ['3.93701'], ['3.94']],
  ['rcptTop', 'inch', ['3.9'], ['3.91']],
  ['rcptLeft', 'cm', ['4'], ['4.5']],
  ['rcptLeft', 'inch', ['1.57'], ['1.58']],
] as const)('%s in %s takes %j and drops %j', (name, unit, taken, dropped) => {
  const isTaken = (text: string) => takenMargin(text, name, unit) !== undefined;
  expect([...taken, ...dropped].filter(isTaken)).toEqual(taken);
});

const alternate = (doctor_alternate_number?: string) => ({
  is_doctor_alternate_no_enabled: 'True',
  doctor_alternate_number,
});

test.each<[ProfileDetails, HospitalDetails[], string[]]>([
  [{ description: ' ', doctor_address: '' }, [], ['description']],
  [{ doctor_address: '', is_doctor_address_enabled: true }, [], ['doctor_address']],
  [alternate('+91 9876543210'), [], []],
  [alternate('+91 98765 43210'), [], ['doctor_alternate_number']],
  [alternate('+91 1234567890'), [], ['doctor_alternate_number']],
  [alternate(), [], ['doctor_alternate_number']],
  [{ is_uploaded_header_template_to_be_used: 'True' }, [], ['upload_header_error']],
  [
    {},
    [
      { hospital_logo: '', is_hospital_logo_enabled: 'True', is_hospital_name_enabled: 'True' },
      { hospital_timings: '', is_hospital_timings_enabled: 'True', hospital_name: '' },
    ],
    ['hospital_logo', 'consultation_timings_2'],
  ],
])('%j with %j fails in %j', (details, hospitals, keys) => {
  expect(Object.keys(validateFields(loaded(details, hospitals).profile).errors)).toEqual(keys);
});

test('what another device has saved meanwhile stays, but for what was changed here', () => {
  const hours = (doctor_consultation_timings: string) => ({ doctor_consultation_timings });
  const shown = loaded({ doctor_address: 'Old', ...hours('9-5') }, [{ hospital_name: 'A' }]);
  const stored = loaded(
    { doctor_address: 'New', ...hours('9-5'), custom_margin_dimensions: { rxTop: '2' } },
    [{ hospital_name: 'B' }, { hospital_name: 'C' }],
  );
  const timed = withHospital(withDetails(shown.profile, hours('10-6')), 0, {
    hospital_timings: '10-6',
  });
  expect(
    draftOverStored(stored, shown, { ...shown, isStationery: true, profile: timed }),
  ).toMatchObject({
    isStationery: true,
    margins: { rxTop: '2' },
    profile: {
      doctor_profile_details: { doctor_address: 'New', ...hours('10-6') },
      doctor_hospital_details: [
        { hospital_name: 'B', hospital_timings: '10-6' },
        { hospital_name: 'C' },
      ],
    },
  });
});

test('an upload prints though another device has removed the old picture; a saved place keeps its id', () => {
  const header = (name: string, flag: string) => ({
    header_template: name ? { name } : {},
    is_uploaded_header_template_to_be_used: flag,
  });
  const shown = loaded(header('old', 'True'), [{ hospital_id: 1 }]);
  const stored = loaded(header('', 'False'), [{ hospital_id: 1 }, { hospital_id: 2 }]);
  const profile = withHospitals(withPicture(shown.profile, 'header', { name: 'new' }), [
    { hospital_id: 1 },
    { hospital_name: 'B' },
  ]);
  expect(draftOverStored(stored, shown, { ...shown, profile }).profile).toMatchObject({
    doctor_profile_details: header('new', 'True'),
    doctor_hospital_details: [{ hospital_id: 1 }, { hospital_id: 2, hospital_name: 'B' }],
  });
});

test('what waits to be saved comes back once, with the pictures as they are signed now', () => {
  const owner = { isClinic: false, doctor_id: 1, clinic_id: undefined, staff_id: null };
  const paper = (signature: string, doctor_address: string) =>
    loaded({ header_template: { presigned_url: `https://files/a?${signature}` }, doctor_address });
  keepDraft(owner, paper('1', 'Old'), paper('1', 'New'));
  expect(draftFor(owner, paper('2', 'Old'))).toEqual(paper('2', 'New'));
  expect(draftFor(owner, paper('3', 'Old'))).toEqual(paper('3', 'Old'));
  keepDraft(owner, paper('1', 'Old'), paper('1', 'New'));
  expect(draftFor(owner, paper('2', 'Newest'))).toEqual(paper('2', 'Newest'));
});

test('the second entry needs no logo for the footer to count as all ticked', () => {
  const ticked = withFooterTicked(loaded({}, [{}, {}]).profile, true);
  const [first, second] = ticked.doctor_hospital_details;
  const noLogo = { is_hospital_logo_enabled: 'False' };
  const isAll = (...entries: HospitalDetails[]) => isFooterAllTicked(loaded({}, entries).profile);
  expect(isAll(first, { ...second, ...noLogo })).toBe(true);
  expect(isAll({ ...first, ...noLogo }, second)).toBe(false);
});

test('a picture that is uploaded is one to print', () => {
  const { profile } = loaded({ is_uploaded_header_template_to_be_used: 'False' });
  const file = { name: 'a.png' };
  expect(withPicture(withPicture(profile, 'header', file), 'logo', file)).toMatchObject({
    doctor_profile_details: { is_uploaded_header_template_to_be_used: 'True' },
    doctor_hospital_details: [{ is_hospital_logo_enabled: 'True' }],
  });
});

test('a doctor’s save says what was deleted, and sends the alternate number as a list', () => {
  const draft = loaded({ ...alternate('+91 9876543210'), header_template: { name: 'a.png' } });
  const profile = withoutPicture(withoutPicture(draft.profile, 'header', false), 'logo', false);
  const body = doctorSaveBody({ ...draft, profile }, owner);
  expect(body.doctor_profile_details.header_template).toEqual({});
  expect(body).toMatchObject({
    custom_margin: { custom_margin_enabled: false, custom_margin_dimensions: { unit: 'in' } },
    doctor_hospital_details: [
      { hospital_logo: '', hospital_logo_path: '', is_logo_deleted: 'True' },
    ],
    doctor_profile_details: {
      header_template_path: '',
      is_header_template_deleted: 'True',
      doctor_alternate_number: [
        { phone_no: '9876543210', is_primary: false, show_in_prescription: 'True' },
      ],
    },
  });
});

test('a deleted alternate number is sent as none', () => {
  const { doctor_profile_details } = doctorSaveBody(loaded(alternate('+91')), owner);
  expect(doctor_profile_details.doctor_alternate_number).toMatchObject([{ phone_no: '' }]);
});

test('a clinic’s requests carry its pictures and no margins of the receipt', () => {
  const header = { name: 'top.png', file_path: 'old', file_path_AWS_key: 'new' };
  const draft = loaded({}, [{ custom_header_image: header, custom_footer_image: {} }], true);
  const margins = { rxTop: '', rxRight: '', rxBottom: '', rxLeft: '', unit: 'in' };
  const save = clinicSaveBody(draft, owner);
  expect(save.custom_margins).toEqual(margins);
  expect(save.header_image).toMatchObject({ file_path: 'new', file_type: 'doctor_rx_header' });
  expect(save.footer_image).toEqual({ file_path: '', file_type: 'doctor_rx_footer' });

  const preview = clinicPreviewBody(draft);
  expect(preview.custom_margin_dimensions).toEqual(margins);
  expect(preview).toMatchObject({ enable_custom_header: true, enable_custom_footer: false });
  expect(preview.prescription_data.doctor_profile_details).not.toHaveProperty('header_template');
});

test('only the texts true and false become booleans for a preview', () => {
  const record = { a: 'TRUE', b: 'False', c: 't', d: true, e: { f: 'true' } };
  expect(sanitizeStringToBoolForPreview(record)).toEqual({ ...record, a: true, b: false });
});
