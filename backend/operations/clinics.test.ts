/** @jest-environment node */
import { testBackend } from '../testClient';

const { call, tokenOf } = testBackend();

type User = [phone: string, role: 'doctor' | 'staff'];
const doctor: User = ['9876500001', 'doctor'];
const stranger: User = ['9876510000', 'doctor'];
const staff: User = ['9876500011', 'staff'];
const clinicStaff: User = ['9876500012', 'staff'];
const sanjeevani = '610001';

it('shows each user the clinics and doctors they work with, and no others', async () => {
  const cases: [User, operation: string, reply: object][] = [
    [doctor, `GET clinic/get-clinic-doctors?clinic_id=${sanjeevani}`, { statusCode: 200 }],
    [clinicStaff, `GET clinic/get-clinic-doctors?clinic_id=${sanjeevani}`, { statusCode: 200 }],
    [stranger, `GET clinic/get-clinic-doctors?clinic_id=${sanjeevani}`, { statusCode: 403 }],
    [stranger, `GET api/v1/${sanjeevani}/check_patient_uhid`, { statusCode: 403 }],
    [
      stranger,
      'GET clinic/get-all-clinic-list',
      { clinc_list: [{ clinic_id: '610003', doctor_role_name: 'Administrator' }] },
    ],
    [staff, 'POST staff/get-complete-staff-info', { all_related_doctors: [{}, {}] }],
    [clinicStaff, 'POST staff/get-complete-staff-info', { statusCode: 404 }],
    [doctor, 'POST doctor/get-doctor-profile', { doctor_profile_info: { first_name: 'Ananya' } }],
  ];
  for (const [who, operation, reply] of cases) {
    expect(await call(operation, {}, await tokenOf(...who))).toMatchObject(reply);
  }
  expect(
    await call('POST doctor/get-doctor-profile', { doctor_id: '2001' }, await tokenOf(...stranger)),
  ).toMatchObject({
    statusCode: 403,
  });
});
