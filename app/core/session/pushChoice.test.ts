import { isPushEnabled } from '@/platform/push';
import { setAuthHeader } from '@/services/headers';
import { cleanDataForLogout } from './logout';
import { choosePush, recallPush } from './pushChoice';
import { setUserData } from './userData';

async function logIn(user_id: string, user_type = 'doctor'): Promise<boolean> {
  setAuthHeader(`token of ${user_id}`);
  setUserData({ user_id, user_type });
  await recallPush({ user_id, user_type });
  return isPushEnabled();
}

test.each([
  ['a logout', false],
  ['an expired session', true],
])('each user finds the push notices as they left them, after %s too', async (_, hasExpired) => {
  const end = async () => {
    await cleanDataForLogout(hasExpired);
    return isPushEnabled();
  };
  expect(await logIn('asha')).toBe(true);
  // Whoever has not asked for a logout still waits for them.
  expect(await end()).toBe(hasExpired);
  expect(await logIn('guest', 'receiver')).toBe(false);

  await logIn('asha');
  await choosePush(false);
  expect(await end()).toBe(false);
  expect(await logIn('ravi')).toBe(true);
  await end();
  expect(await logIn('asha')).toBe(false);
  await choosePush(true);
  await end();
  expect(await logIn('asha')).toBe(true);
});
