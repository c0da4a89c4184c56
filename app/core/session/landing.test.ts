import type { AppNavigation } from '@/core/navigation/navigate';
import { resetAuthHeader, setAuthHeader } from '@/services/headers';
import { navugateToDoctorDashboardAfterDoctorLogin } from './landing';

jest.mock('@/services/request', () => ({
  sendServiceRequest: async () => ({ statusCode: 200, clinc_list: [] }),
}));

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

test.each([
  ['is led home once more after a second', false, 1],
  ['is not led back when logged out within that second', true, 0],
])('a doctor without clinics %s', async (_name, isLoggedOut, times) => {
  const navigation = { reset: jest.fn(), navigate: jest.fn() };
  setAuthHeader('token');
  await navugateToDoctorDashboardAfterDoctorLogin(
    { navigation: navigation as unknown as AppNavigation },
    false,
    { user_type: 'doctor', user_id: '2004' },
  );
  expect(navigation.reset).toHaveBeenCalledTimes(1);
  if (isLoggedOut) resetAuthHeader();
  jest.advanceTimersByTime(1000);
  expect(navigation.navigate).toHaveBeenCalledTimes(times);
});
