import { MASK, maskSecrets } from './mask';

const logged = (record: object) => JSON.parse(JSON.stringify(record, maskSecrets));
const file = Buffer.from('%PDF-1.4 '.repeat(40)).toString('base64');

test.each([
  ['email_verification_code', 482913],
  ['bank_account_number', '50100234567890'],
  ['bank_account_name', 'HDFC Bank'],
  ['bank_ifsc_code', 'HDFC0000007'],
  ['secured_key', 'f0e1d2c3'],
  ['txnId', 'c0ffee-11'],
  ['aadhar_number', '234567890123'],
  ['ABHANumber', '91234567890123'],
  ['caregiver_govt_id', 'ABCDE1234F'],
  ['caregivergovtID', 'ABCDE1234F'],
  ['caregiver_age_proof', [{ name: 'passport.png', value: 'iVBORw0K' }]],
  ['content', file],
  ['message', '%PDF-1.4\n%\ufffd\ufffd\n1 0 obj'],
])('%s is not logged', (name, value) => {
  expect(logged({ data: [{ [name]: value }] })).toEqual({ data: [{ [name]: MASK }] });
});

test.each([
  ['data:image/png;base64,iVBORw0K+/==', 'data:image/png;base64,***'],
  ['verify?email_verification_code=482913&page=2', 'verify?email_verification_code=***&page=2'],
  ['come to /doctor/abc12?meeting_id=c0ffee', 'come to /doctor/abc12?meeting_id=***'],
  ['2345 6789 0123 is linked to 91-2345-6789-0123', '*** is linked to ***'],
])('the text "%s" is logged as "%s"', (text, masked) => {
  expect(logged({ text })).toEqual({ text: masked });
});

test('what a failure is traced by stays readable', () => {
  const record = {
    statusCode: 513,
    state_code: 27,
    doctor_url_short_code: 'abc12',
    patient_account_id: '40011',
    created_at: '2024-01-05 20:00:00',
    content: 'Drink plenty of water. '.repeat(20),
  };
  expect(logged(record)).toEqual(record);
});
