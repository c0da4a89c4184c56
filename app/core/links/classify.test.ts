import {
  classifyLink,
  doctorShortCode,
  doctorSlug,
  isOwnAddress,
  mayFollow,
  valueAfterEquals,
  withoutTracking,
} from './classify';
import { instantSlot } from './instantSlot';

const site = 'https://practice.example';

test.each([
  [`${site}/patient/login?next=invoice`, 'login_screen', false],
  [`${site}/clinic_feedback_questions/7`, 'patient_feedback', false],
  ['https://content.example/clinic/x', 'medUpdates', false],
  [`${site}/doctor/abc12?meeting_id=K77`, 'instantConsult', false],
  [`${site}/x/in-clinic-payment/5`, 'physicalConsult', false],
  [`${site}/receiver/video?id=9`, 'threeWayConsult', false],
  [`${site}/files/invoice-7.pdf`, 'invoice', true],
  [`${site}/doctor/account/webinars`, 'viewWebinar', true],
  [`${site}/doctor/account/webinars/know-more/77`, 'webinarKnowMore', true],
  [`${site}/rx?appointment_id=4`, 'viewPrescription', true],
  [`${site}/patient/account/patienteducation/12`, 'patientEducation', true],
  [`${site}/patient/account/appointmenthistory/view_details/8`, 'viewPatientDetails', true],
  [`${site}/clinic/description/med_for_you/3`, 'medUpdatesDescription', true],
  [`${site}/doctor/abc12`, 'defaultLink', false],
])('%s is a link of the kind %s', (link, type, waitsForHome) => {
  expect(classifyLink(link, ['content.example', ''])).toEqual({ type, waitsForHome });
});

test.each([
  ['/doctor/abc12?utm_source=whatsapp&utm_medium=chat&fbclid=x', '/doctor/abc12'],
  ['/doctor/abc12?utm_source=sms&meeting_id=K77#top', '/doctor/abc12?meeting_id=K77#top'],
  ['/rx?appointment_id=4&signature=utm_source', '/rx?appointment_id=4&signature=utm_source'],
])('%s is read as %s', (link, read) => {
  expect(withoutTracking(site + link)).toBe(site + read);
});

test('an id ends where the next parameter begins', () => {
  const link = `${site}/doctor/abc12?meeting_id=K77&source=sms`;
  expect(valueAfterEquals(link)).toBe('K77');
  expect(doctorShortCode(link)).toBe('abc12');
});

test.each([
  [`${site}/doctor/asha-rao`, 'asha-rao'],
  [`Asha is online. Visit the Doctor's Link ${site}/doctor/asha-rao to consult.`, 'asha-rao'],
  // The field had begun the link, behind or before which the message was pasted.
  [`${site}/doctor/Visit ${site}/doctor/asha-rao to consult.`, 'asha-rao'],
  [`Visit ${site}/doctor/asha-rao to consult.${site}/doctor/`, 'asha-rao'],
  [`${site}/asha-rao`, 'asha-rao'],
  ['asha rao ', 'asha rao'],
  [`${site}/doctor/`, ''],
])('%j names the doctor "%s"', (entered, slug) => {
  expect(doctorSlug(entered)).toBe(slug);
});

test.each([
  ['https://practice.example/rx/1', true],
  ['HTTPS://Practice.Example/rx/1', true],
  ['http://practice.example/rx/1', false],
  ['https://practice.example.evil.example/rx', false],
  ['https://practice.example@evil.example/rx', false],
  ['https://evil.example/practice.example', false],
  ['https://evil.example\\@practice.example/', false],
  ['javascript:alert(1)//practice.example', false],
])('%s opens inside the application: %s', (link, isOwn) => {
  expect(isOwnAddress(link, [`${site}/`])).toBe(isOwn);
});

test.each([
  [`${site}/doctor/abc12`, true],
  ['https://elsewhere.example/doctor/login', false],
  ['other://app/doctor/login', false],
  ['nvr://app/doctor/account/webinars', true],
  ['nvr://', false],
  ['nvr://app/doctor/home?page=2', false],
  ['nvr://app/invoice', false],
])('%s is followed: %s', (link, isFollowed) => {
  expect(mayFollow(link, [`${site}/`])).toBe(isFollowed);
});

test('the slot of an instant consultation starts when its link was made, on the India day', () => {
  const slot = {
    selectedDay: '2024-01-06',
    instantConsultationStartTime: '01:30:00+05:30',
    instantConsultationEndTime: '01:45:00+05:30',
    selectedTime: { start_time: '01:30 AM', end_time: '01:45 AM', id: null },
  };
  expect(instantSlot('2024-01-05 20:00:00+00:00', new Date(0))).toEqual(slot);
  // A link without a time starts now.
  expect(instantSlot('', new Date('2024-01-05T20:00:00Z'))).toEqual(slot);
});
