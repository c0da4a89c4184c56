/** @jest-environment ./tests/losAngeles.js */
import { HOUR, MINUTE, toMoment } from '@/core/time/india';
import { parseAppointmentObj } from '@/services/parsers';
import { addBttnArray } from './cards/buttons';
import { consultationLines } from './cards/cardTexts';
import { isPatientCanUploadFile, makeMarkedDates } from './checkups/checkupRules';
import { getSpreadedArrayText, sectionsOf } from './drawer/reading';
import {
  dateLine,
  manualRow,
  patientRows,
  relativeTime,
  sharedLine,
  sharedRows,
} from './drawer/rows';
import { enrolmentError, isValidAadhaar, maskedMobile, typedBoxes } from './healthId/rules';
import { isFarFromStart, mayCancel, ratingText } from './home/homeRules';

const START = toMoment('2024-12-31 12:15:00').getTime();
const appointment = (fields: object = {}) =>
  parseAppointmentObj({
    appointment_type: 'online',
    consultation_type: 'regular',
    appointment_start_date_time: '2024-12-31 06:45:00+00:00',
    appointment_end_date_time: '2024-12-31 07:00:00+00:00',
    ...fields,
  });

describe('the home', () => {
  test.each([
    ['online', -12 * HOUR + MINUTE, 'Join Call', false],
    ['online', -12 * HOUR - MINUTE, 'View Details', false],
    ['online', 16 * MINUTE, 'Join Call', true],
    ['online', 12 * HOUR + MINUTE, 'View Details', true],
    ['In-Clinic', 16 * MINUTE, 'View Details', false],
  ])('%s, %d ms after the start: first %s, exceeded %s', (type, after, first, isExceed) => {
    const card = addBttnArray(appointment({ appointment_type: type }), START + after);
    expect([card.bttnArr?.[0].label, card.isExceed]).toEqual([first, isExceed]);
  });

  test.each([
    [-329, false],
    [-331, true],
    [330, false],
    [331, true],
  ])('joining %d s after the start asks first: %s', (seconds, asks) => {
    expect(isFarFromStart(appointment(), new Date(START + seconds * 1000))).toBe(asks);
  });

  test('cancelling ends six hours before the start', () => {
    expect(mayCancel(appointment(), START - 6 * HOUR)).toBe(true);
    expect(mayCancel(appointment(), START - 6 * HOUR + 1)).toBe(false);
  });

  test.each([
    ['in-clinic regular, ECG', ['In-Clinic', 'In-Clinic Regular (Paid - Online), ECG']],
    ['ECG, in-clinic regular', ['In-Clinic', 'ECG, In-Clinic Regular']],
  ])('a prepaid visit for "%s"', (all_procedure_name, lines) => {
    const fields = { appointment_type: 'in-clinic', payment_method: 'Online', all_procedure_name };
    expect(consultationLines(appointment(fields))).toEqual(lines);
  });

  test('the rating names the doctor once', () => {
    expect(ratingText({ doctor_name: 'Dr Drishti Rao', appointment_date: '2024-01-05' })).toBe(
      'Doctor  Drishti Rao.Completed on Jan 05, 2024',
    );
  });
});

describe('previous checkups', () => {
  test('a day has the dot of its follow-ups first; the chosen day needs no visit', () => {
    const visits = [
      ['2024-01-05', 'False'],
      ['2024-01-05', 'True'],
      ['2024-01-05', 'False'],
      ['2024-01-08', 'false'],
    ].map(([appointment_date, is_follow_up]) => ({ appointment_date, is_follow_up }));
    const marks = makeMarkedDates(visits, '2024-01-06');
    expect(marks['2024-01-05'].dots?.map(({ key }) => key)).toEqual(['followup', 'initial']);
    expect(marks['2024-01-08'].dots?.map(({ key }) => key)).toEqual(['followup']);
    expect(marks['2024-01-06']).toEqual({ selected: true, selectedColor: '#17BAE0' });
  });

  test('uploading ends 15 days and 12 hours after the end, by the clocks of India', () => {
    const visit = { appointment_end_date_time: '2024-12-31 12:15:00+00:00' };
    const limit = START + (15 * 24 + 12) * HOUR;
    expect(isPatientCanUploadFile(visit, limit - 1)).toBe(true);
    expect(isPatientCanUploadFile(visit, limit)).toBe(false);
  });
});

describe('the prescription drawer', () => {
  test.each([
    [0, '0 sec ago'],
    [40, '40 secs ago'],
    [90, '1 min ago'],
    [359, '5 mins ago'],
    [360, ''],
  ])('a file of %d s: "%s"', (seconds, text) => {
    expect(relativeTime(START, START + seconds * 1000)).toBe(text);
  });

  test.each([
    ['2024-03-05 14:10:00+00:00', '5 Mar,2024 | 00:40 AM'],
    ['2024-03-06 01:35:00', '5 Mar,2024 | 12:05 PM'],
    ['2024-03-06 04:37:00', '5 Mar,2024 | 03:07 PM'],
  ])("made at %s in India, it shows the device's time", (created_at, line) => {
    expect(dateLine(manualRow({ created_at }).timeStamp)).toBe(line);
  });

  test('shared ones count down, and show their time as it was sent', () => {
    const rows = sharedRows([{ shared_at: '2024-03-05 15:07:00+05:30' }, {}]);
    expect(rows.map(({ name }) => name)).toEqual(['E-Prescription 02', 'E-Prescription 01']);
    expect(sharedLine(rows[0])).toBe('Mar 05, 2024 | 03:07 PM');
  });

  test("a dot in an address's signature is not the file's type", () => {
    const [row] = patientRows({ images: ['https://files.example/a/rx.jpeg?token=a.b'] });
    expect(row).toMatchObject({ name: 'Medical History - 1', type: 'JPEG' });
  });

  test('a drug reads with its frequency, duration and instruction; nameless rows go', () => {
    const row = { frequency: '1-0-1,After food', duration: '5 Days', instruction: 'With water' };
    expect(getSpreadedArrayText(row)).toBe('1-0-1,  After food for 5 Days , \nWith water');
    expect(getSpreadedArrayText({ quantity: '1 1/2', unit: 'tablet' })).toBe(
      '1\u00a0\u00a01/2 tablet',
    );
    expect(sectionsOf({ medications: [{ drug: ' ' }, { drug: 'Dolo' }] })).toContainEqual({
      heading: 'RX',
      items: [{ name: 'Dolo', detail: 'NA' }],
    });
  });
});

describe('the health ID', () => {
  test.each([
    ['234123412346', true],
    ['999941057058', true],
    ['234123412347', false],
    ['234123413246', false],
    ['23412341234', false],
  ])('%s is an Aadhaar number: %s', (number, isValid) => {
    expect(isValidAadhaar(number)).toBe(isValid);
  });

  test.each([
    [0, '123456', ['12', '34', '56']],
    [0, '12345', undefined],
    [1, '123456', undefined],
    [1, '-', undefined],
    [1, '7', ['90', '7', '']],
  ])('box %d is given "%s"', (index, text, boxes) => {
    expect(typedBoxes(['90', '', ''], index, text, { length: 2, isNumber: true })).toEqual(boxes);
  });

  test("the backend's words choose the text", () => {
    expect(maskedMobile('Sent to ******3817')).toBe('******3817');
    expect(maskedMobile('Sent')).toBeUndefined();
    expect(enrolmentError({ statusCode: 429, errorMessage: 'Limit EXCEEDED' }, false)).toMatch(
      /^Maximum retry/,
    );
    expect(enrolmentError({ statusCode: 429, message: 'Wait 30 min' }, true)).toMatch(
      /^Maximum OTP Resend/,
    );
    expect(enrolmentError({ statusCode: 400 }, true)).toBe('OTP verification failed');
  });
});
