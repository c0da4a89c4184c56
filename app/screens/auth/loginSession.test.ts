import { clearNotificationData, launchURLData, setLaunchUrl } from '@/core/links/launchUrl';
import { cleanDataForLogout } from '@/core/session/logout';
import { staffAccessPermissions } from '@/core/session/permissions';
import { setUserData } from '@/core/session/userData';
import { persistentStore } from '@/core/storage';
import { isPushEnabled } from '@/platform/push';
import { getToken } from '@/platform/secureStore';
import { device } from '@/platform/testDevice.web';
import { authHeaders, setAuthHeader } from '@/services/headers';
import { env } from '@/services/settings';
import { startTestServer } from '@/services/testServer';
import { enterAsPatient, enterAsStaff, keepSession } from './loginSession';

let server: Awaited<ReturnType<typeof startTestServer>>;
const reset = jest.fn();
const doctorPage = { key: 'page', name: 'DoctorProfile' };
const routes = [{ name: 'Login' }, doctorPage, { name: 'PatientLogin' }];
const navigation = { reset, getState: () => ({ routes }) } as any;

beforeAll(async () => {
  server = await startTestServer(() => ({ body: { statusCode: 200, clinc_list: [{}] } }));
  env.apiPath = server.url;
});
afterAll(() => server.stop());
beforeEach(async () => {
  await persistentStore.clear();
  server.seen.length = 0;
  device.record.notices.length = 0;
  jest.clearAllMocks();
});

const asked = (path: string) => server.seen.filter(({ url }) => url.startsWith(`/${path}`));
const stored = async (key: string) => JSON.parse((await persistentStore.getItem(key)) ?? 'null');

/** No login waits for the registration for notices, which ends with a greeting. */
async function untilGreeted(times: number): Promise<void> {
  while (device.record.notices.length < times) await new Promise((next) => setTimeout(next, 5));
}

test('a staff login acts for its doctor', async () => {
  await persistentStore.setItem('withoutPush', '["77"]');
  await enterAsStaff(
    { navigation },
    {
      user_id: '77',
      staff_id: '77',
      doctor_id: '12',
      full_name: 'Asha',
      user_type: 'staff',
      id_token: 'T',
      permission: {},
    },
  );
  expect(await stored('userData')).toEqual({
    user_id: '12',
    staff_id: '77',
    doctor_id: '12',
    full_name: '',
    user_type: 'staff',
    permission: {},
  });
  expect([await getToken(), authHeaders.authorization]).toEqual(['T', 'T']);
  expect(staffAccessPermissions.edit_prescriptions_allow).toBe(false);
  expect(await stored('isFromDoctorOnboard')).toBe(false);
  await untilGreeted(1);
  expect(await isPushEnabled()).toBe(false);
  const [registration] = asked('public/register-push-notification');
  expect(JSON.parse(registration!.text)).toMatchObject({ user_type: 'doctor', user_id: '12' });
  expect(registration!.headers.authorization).toBe('T');
  expect(asked('clinic/get-all-clinic-list-staff?staff_id=77')).toHaveLength(1);
  expect(reset.mock.calls[0][0].routes[0].name).toBe('MultipleDoctorAccountDashboardScreen');
});

test('a patient is greeted once, and takes along a booking that was begun', async () => {
  const user = { user_id: '31', user_type: 'patient', id_token: 'T' };
  await enterAsPatient({ navigation }, user);
  expect([await stored('doctorProfile'), await stored('isFromBooking')]).toEqual([{}, null]);
  expect(reset).toHaveBeenCalled();

  const booking = {
    idFromBookAppointment: true,
    doctorProfile: { doctor: { doctor_id: '12' } },
    clinic_id: '5',
    patientDetail: 'patientDetail',
  };
  await enterAsPatient({ navigation, params: booking }, user);
  expect(await stored('doctorProfile')).toEqual({ ...booking.doctorProfile, clinic_id: '5' });
  expect(await stored('isFromBooking')).toBe(true);
  expect(reset).toHaveBeenLastCalledWith({
    index: 1,
    routes: [{ name: 'PatientDashboardScreen', params: booking }, doctorPage],
  });
  await untilGreeted(2);
  expect(device.record.notices[0]!.launchUrl).toBe('nvr://app/patient/home');
});

test.each([
  ['its patient', '31', 'patient', true],
  ['another patient', '32', 'patient', false],
  ['a doctor', '31', 'doctor', false],
])(
  'after an expired session %s (%s, %s) is led by the notice that met it: %s',
  async (_, id, role, isKept) => {
    const notice = 'nvr://app/patient/app_his_presc';
    const expire = () => {
      setAuthHeader('T');
      setUserData({ user_id: '31', user_type: 'patient' });
      return cleanDataForLogout(true);
    };
    const logIn = async () => {
      await keepSession({ user_id: id, user_type: role, id_token: 'N' });
      return launchURLData.join('/');
    };
    setLaunchUrl(notice);
    // The home has followed it.
    clearNotificationData();
    await expire();
    expect(await logIn()).toBe(isKept ? notice : '');

    // One more comes while nobody is signed in.
    await expire();
    setLaunchUrl(notice);
    expect(await logIn()).toBe(isKept ? notice : '');
  },
);
