import axios from 'axios';
import { setUserData } from '@/core/session/userData';
import { fetchCompleteURL } from './accounts';
import {
  abhaAddAddress,
  downloadAbhaHealthCard,
  enrollUserAadhaar,
  fetchConsultationTiming,
  fetchRescheduleConsultationTiming,
} from './booking';
import { getUpcommingAppointments, patientSearch } from './clinic';
import { pemGetAllArticles, pemSavedContent, searchPatientContent } from './education';
import { setAuthHeader } from './headers';
import { patientAppointments } from './patients';
import { getActiveCard, getClinicDoctorsList, getDoctorAccountsFilters } from './practice';
import { generalSearch, savePrescription, updatePrescription } from './prescription';
import { deleteSectionalTemplate, getPastPrescriptionNotes } from './prescriptionOutput';
import { env } from './settings';
import { startTestServer } from './testServer';
import { fetchShortURL } from './updates';

let server: Awaited<ReturnType<typeof startTestServer>>;

beforeAll(async () => {
  server = await startTestServer(() => ({ body: { statusCode: 200 } }));
  env.apiPath = `${server.url}main/`;
  env.pemPath = `${server.url}education/`;
  env.shortenerUrl = `${server.url}shortener/`;
  setUserData({ user_id: 'U1', specialization_id: '7' });
});

afterAll(() => server.stop());
beforeEach(() => void server.seen.splice(0));

const token = axios.CancelToken.source().token;

interface Case {
  what: string;
  call: () => Promise<unknown>;
  sends: string;
  body?: object;
}

const flags: Case[] = [
  {
    what: 'slots for a clinic, by the practice',
    call: () => fetchConsultationTiming({}, true, true),
    sends: 'POST main/clinic/get-appointments-slots-by-doctor-id',
    body: {},
  },
  {
    what: 'slots by the practice',
    call: () => fetchConsultationTiming({}, false, true),
    sends: 'POST main/public/get-appointments-slots-by-doctor-id',
    body: {},
  },
  {
    what: 'slots for a patient, with a cancel token',
    call: () => fetchConsultationTiming({ doctor_id: 1, cancelToken: token }),
    sends: 'POST main/public/get-booking-slots-by-doctor-id-rev1',
    body: { doctor_id: 1 },
  },
  {
    what: 'slots to move to, for a patient and a clinic',
    call: () => fetchRescheduleConsultationTiming({}, true, true),
    sends: 'POST main/public/get-booking-slots-by-doctor-id-rev1',
    body: {},
  },
  {
    what: 'patients of a staff member, whatever the body says',
    call: () => patientAppointments({ download_csv: true }, true),
    sends: 'POST main/staff/view-patient-appointments-rev1',
    body: { download_csv: true },
  },
];

const bodies: Case[] = [
  {
    what: 'a search in the own practice',
    call: () => patientSearch({ clinic_id: '' }),
    sends: 'POST main/doctor/get-own-patient',
    body: { clinic_id: '' },
  },
  {
    what: 'a code sent again',
    call: () => enrollUserAadhaar({ isResend: true, number: 1 }),
    sends: 'POST main/abha/v1/enroll/resend-otp',
    body: { number: 1 },
  },
  {
    what: 'no argument',
    call: () => enrollUserAadhaar(),
    sends: 'POST main/abha/v1/user/enroll',
    body: {},
  },
  {
    what: 'an id taken into the path',
    call: () => abhaAddAddress({ patient_id: 'P', abha_address: 'a' }),
    sends: 'POST main/abha/v1/patients/P/add-address',
    body: { abha_address: 'a' },
  },
  {
    what: 'an id that must be a text',
    call: () => updatePrescription({ prescription_id: 5 as never }),
    sends: 'PUT main/api/v1/update-prescription/',
    body: { prescription_id: 5 },
  },
  {
    what: 'a prescription shared on purpose',
    call: () => savePrescription({ share_prescription: true }),
    sends: 'POST main/doctor/add-edit-e-prescription',
    body: { share_prescription: true },
  },
  {
    what: 'a prescription saved',
    call: () => savePrescription({}),
    sends: 'POST main/doctor/add-edit-e-prescription',
    body: { share_prescription: false },
  },
  {
    what: 'the active card of a patient',
    call: () => getActiveCard({}),
    sends: 'POST main/patient/get-active-card-details',
    body: { fetch_for_all_clinic: false },
  },
  {
    what: 'a short link of nothing',
    call: () => fetchShortURL(),
    sends: 'POST shortener/admin_shrink_url',
    body: { url_long: '', cdn_prefix: env.shortLinkDomain },
  },
];

const queries: Case[] = [
  {
    what: 'settings of the own practice',
    call: () => getDoctorAccountsFilters({ user_id: 'U1' }),
    sends:
      'GET main/api/v1/clinic/get-user-settings?section_type=DoctorAccounts&clinic_id=U1&user_id=U1',
  },
  {
    what: 'a tail of the caller',
    call: () => getClinicDoctorsList('C&account_type=0'),
    sends: 'GET main/clinic/get-clinic-doctors?clinic_id=C&account_type=0',
  },
  {
    what: 'defaults of a search',
    call: () => generalSearch({ path: 'drugs' }),
    sends: 'GET main/api/v1/search/drugs?search_string=&page_no=1',
  },
  {
    what: 'parameters without a value',
    call: () => getUpcommingAppointments({ clinic_id: '' }),
    sends: 'GET main/api/v1/doctor/upcoming_appointments?patient_account_id=&doctor_id=',
  },
  {
    what: 'a page that is none',
    call: () => getPastPrescriptionNotes({ prescription_id: 'R', page_no: 'abc' }),
    sends: 'GET main/api/v1/prescription/R/prescription-notes?page_no=1',
  },
  {
    what: 'defaults of a list',
    call: () => pemGetAllArticles(),
    sends:
      'GET education/doctor/get-all-articles?keyword=All&specialization_id=7&page_number=1&articles_per_page=3&all_articles=true',
  },
  {
    what: 'values of the session',
    call: () => pemSavedContent(true, 6, 2),
    sends:
      'GET education/doctor/get-saved-article-content?user_id=U1&keyword=All&specialization_id=7&page_number=2&articles_per_page=6&all_articles=true',
  },
];

const valuesFromOutside: Case[] = [
  {
    what: 'a typed text',
    call: () => searchPatientContent('salt & sugar?'),
    sends: 'GET education/search/patient-articles?query=salt%20%26%20sugar%3F',
  },
  {
    what: 'an id that is a path',
    call: () => deleteSectionalTemplate({ id: '../../clinic?a=1' }),
    sends: 'DELETE main/api/v1/delete-sectional-template/..%2F..%2Fclinic%3Fa%3D1',
  },
  {
    what: 'an id that climbs',
    call: () => downloadAbhaHealthCard({ patient_id: '..' }),
    sends: 'POST main/abha/v1/patients//docu-download',
    body: {},
  },
];

it.each([...flags, ...bodies, ...queries, ...valuesFromOutside])(
  '$what',
  async ({ call, sends, body }) => {
    await call();
    const [{ method, url, text }] = server.seen;
    expect(`${method} ${url.slice(1)}`).toBe(sends);
    expect(text && JSON.parse(text)).toEqual(body ?? '');
  },
);

it('sends the token of the moment, except where none belongs', async () => {
  setAuthHeader('old');
  const before = patientSearch({});
  setAuthHeader('new');
  await Promise.all([before, patientSearch({}), fetchCompleteURL({})]);
  const tokens = server.seen.map(({ headers }) => headers.authorization ?? 'none');
  expect(tokens.sort()).toEqual(['new', 'none', 'old']);
});
