import { testPractice } from '../../../../tests/testPractice';
import { uploadPicture } from './pictures';

const { signedInAs, calls } = testPractice();

test.each([
  [5_242_880, 1],
  [5_242_881, 0],
])('a picture of %d bytes asks for %d upload forms', async (size, forms) => {
  await signedInAs('doctor');
  const picked = { title: 'top.png', path: '/top.png', mime: 'image/png', base64: '', size };
  const owner = { isClinic: false, doctor_id: '2001', clinic_id: undefined, staff_id: null };
  await uploadPicture(picked, 'header', owner, '2001');
  expect(calls('POST user/get-signed-url')).toHaveLength(forms);
});
