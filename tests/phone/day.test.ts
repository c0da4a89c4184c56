/*
 * Runs the application against a test backend and follows a doctor from the sign-in to the logout,
 * once on a normal phone and once on one that can't store anything. The tests share one running
 * application: the first needs the login screen, and the later ones return to it through `logOut`.
 * Both helpers wait for quiet at the end, so that late work doesn't spill into the checks that
 * follow.
 */
import AsyncStorage from '@react-native-async-storage/async-storage';
import { act, fireEvent, screen } from '@testing-library/react-native/pure';
import { Dimensions, Linking, Platform, StyleSheet } from 'react-native';
import { AppEventBus } from '@/core/eventBus';
import { getToken } from '@/platform/secureStore';
import { momentOf } from '../../backend/dates';
import { disk, folders } from './disk';
import { backend, runApplication, takeFaults, until, untilQuiet, untilRoute } from './phone';

runApplication();

/**
 * A disabled button isn't found, so this waits until the form lets itself be sent.
 */
const press = async (name: string) =>
  fireEvent.press(await until(() => screen.getByRole('button', { name, disabled: false })));
const type = async (label: string, text: string) =>
  fireEvent.changeText(await until(() => screen.getAllByLabelText(label).at(-1)!), text);

function todaysPatients(): RegExp {
  const { clock, records } = backend.practice;
  // Today is read from the practice's clock, which the records are compared with, and not from the
  // machine's.
  const today = momentOf(clock.now()).slice(0, 10);
  const names = records.appointments
    .where((visit) => visit.doctor_id === '2001' && visit.appointment_date === today)
    .map((visit) => records.patientAccounts.get(visit.patient_account_id)!.patient_name);
  // Names A and B give `^(A|B)$`, which matches a text that is one whole name and no longer text
  // around it.
  return new RegExp(`^(${names.join('|')})$`);
}

it("a text's lines follow the device's text size while the screen stays", async () => {
  const heightOfLine = () =>
    StyleSheet.flatten(screen.getByText('Doctor Login').props.style).lineHeight;
  // The size goes up and back down, so the third height shows that lines shrink again as well.
  const heights = [1, 2, 1].map((fontScale) => {
    const window = { ...Dimensions.get('window'), fontScale };
    act(() => Dimensions.set({ window, screen: window }));
    return heightOfLine();
  });
  // Android lays lines out by the whole of the setting, and our letters end at 1.3 of it.
  const [plain] = heights;
  // For a plain line of 24 at setting 2, Android gets 24 / (2 / 1.3) = 15.6. Doubled by the system
  // that is 31.2, or 1.3 times the plain line, just as the letters grow.
  expect(heights).toEqual([plain, Platform.OS === 'android' ? plain / (2 / 1.3) : plain, plain]);
});

async function signIn(): Promise<void> {
  await press('Doctor Login');
  await type('Enter Phone Number', '9876500001');
  await type('Enter Password', 'namaste');
  await press('Continue');
  await untilRoute('MultipleDoctorAccountDashboardScreen');
  // More than two names on the screen show that the day's list has arrived.
  await until(() => expect(screen.getAllByText(todaysPatients()).length).toBeGreaterThan(2));
  await untilQuiet();
}

async function logOut(): Promise<void> {
  const { kLogout } = await import('@/core/session/logout');
  AppEventBus.emit(kLogout, true);
  await untilRoute('Login');
  await untilQuiet();
}

it('a doctor signs in, sees the day, and leaves nothing behind at the logout', async () => {
  expect(Linking.getInitialURL).toHaveBeenCalledTimes(1);
  await signIn();
  expect(takeFaults()).toEqual([]);

  const token = await getToken();
  // The search below means something only if there is a token to look for.
  expect(token).toBeTruthy();
  const stored = await AsyncStorage.multiGet(await AsyncStorage.getAllKeys());
  // Keys and values are searched as one text, so the token may not stand in the plain storage
  // under any key.
  expect(JSON.stringify(stored)).not.toContain(token);

  // A file is put into the cache first, so that an empty disk after the logout shows a removal.
  disk.set(`${folders.CacheDir}/viewed.pdf`, Buffer.from('report'));
  await logOut();
  expect([await getToken(), [...disk.keys()], takeFaults()]).toEqual([null, [], []]);
});

it('so does a doctor whose phone has no room', async () => {
  const noRoom = new Error('No room');
  const { fastStore } = await import('@/platform/fastStore');
  // One store throws at once and the other rejects its promise, so both ways of failing are met.
  const caching = jest.spyOn(fastStore, 'setItem').mockImplementation(() => {
    throw noRoom;
  });
  const keeping = jest.spyOn(AsyncStorage, 'setItem').mockRejectedValue(noRoom);
  await signIn();
  await logOut();
  // Without this the test would also pass if nothing had tried to write.
  expect(caching).toHaveBeenCalled();
  expect(takeFaults()).toEqual([]);
  caching.mockRestore();
  keeping.mockRestore();
});
