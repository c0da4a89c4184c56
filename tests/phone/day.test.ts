import AsyncStorage from '@react-native-async-storage/async-storage';
import { act, fireEvent, screen } from '@testing-library/react-native/pure';
import { Dimensions, Linking, Platform, StyleSheet } from 'react-native';
import { AppEventBus } from '@/core/eventBus';
import { getToken } from '@/platform/secureStore';
import { momentOf } from '../../backend/dates';
import { disk, folders } from './disk';
import { backend, runApplication, takeFaults, until, untilQuiet, untilRoute } from './phone';

runApplication();

const press = async (name: string) =>
  fireEvent.press(await until(() => screen.getByRole('button', { name, disabled: false })));
const type = async (label: string, text: string) =>
  fireEvent.changeText(await until(() => screen.getAllByLabelText(label).at(-1)!), text);

function todaysPatients(): RegExp {
  const { clock, records } = backend.practice;
  const today = momentOf(clock.now()).slice(0, 10);
  const names = records.appointments
    .where((visit) => visit.doctor_id === '2001' && visit.appointment_date === today)
    .map((visit) => records.patientAccounts.get(visit.patient_account_id)!.patient_name);
  return new RegExp(`^(${names.join('|')})$`);
}

it("a text's lines follow the device's text size while the screen stays", async () => {
  const heightOfLine = () =>
    StyleSheet.flatten(screen.getByText('Doctor Login').props.style).lineHeight;
  const heights = [1, 2, 1].map((fontScale) => {
    const window = { ...Dimensions.get('window'), fontScale };
    act(() => Dimensions.set({ window, screen: window }));
    return heightOfLine();
  });
  // Android lays lines out by the whole of the setting, and our letters end at 1.3 of it.
  const [plain] = heights;
  expect(heights).toEqual([plain, Platform.OS === 'android' ? plain / (2 / 1.3) : plain, plain]);
});

it('a doctor signs in, sees the day, and leaves nothing behind at the logout', async () => {
  expect(Linking.getInitialURL).toHaveBeenCalledTimes(1);
  await press('Doctor Login');
  await type('Enter Phone Number', '9876500001');
  await type('Enter Password', 'namaste');
  await press('Continue');
  await untilRoute('MultipleDoctorAccountDashboardScreen');
  await until(() => expect(screen.getAllByText(todaysPatients()).length).toBeGreaterThan(2));
  await untilQuiet();
  expect(takeFaults()).toEqual([]);

  const token = await getToken();
  expect(token).toBeTruthy();
  const stored = await AsyncStorage.multiGet(await AsyncStorage.getAllKeys());
  expect(JSON.stringify(stored)).not.toContain(token);

  disk.set(`${folders.CacheDir}/viewed.pdf`, Buffer.from('report'));
  const { kLogout } = await import('@/core/session/logout');
  AppEventBus.emit(kLogout, true);
  await untilRoute('Login');
  await untilQuiet();
  expect([await getToken(), [...disk.keys()], takeFaults()]).toEqual([null, [], []]);
});
