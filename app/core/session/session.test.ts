import { persistentStore } from '@/core/storage';
import { getToken, removeToken } from '@/platform/secureStore';
import { clearSession, readSession, saveSession } from './session';

const patient = { user_id: '31', user_type: 'patient', full_name: 'Asha' };

beforeEach(clearSession);

it.each([
  ['a user', { ...patient, id_token: 'T1' }, 'T1'],
  ['a guest', { ...patient, user_type: 'receiver', authorization_token: 'T2' }, 'T2'],
])('keeps the token of %s in the credential store only', async (_name, user, token) => {
  const saving = saveSession(user);
  // A home screen may read before the sign-in screen's writes have ended.
  expect(await readSession()).toEqual({ ...patient, user_type: user.user_type, id_token: token });
  await saving;
  expect(await getToken()).toBe(token);
  expect(await persistentStore.getItem('userData')).not.toContain(token);
});

it('has no session once the token or the record is gone', async () => {
  await saveSession({ ...patient, id_token: 'T1' });
  await removeToken();
  expect(await readSession()).toBeNull();

  await saveSession({ ...patient, id_token: 'T1' });
  await clearSession();
  expect([await readSession(), await getToken()]).toEqual([null, null]);
});
