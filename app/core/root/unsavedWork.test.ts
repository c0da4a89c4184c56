import { AppEventBus } from '@/core/eventBus';
import { Snackbar } from '@/core/notices/snackbar';
import { handleLogout, kLogout } from '@/core/session/logout';
import { SplashNavigation } from '@/core/session/splashNavigation';
import { showAlert } from '@/platform/alert';
import { device } from '@/platform/testDevice.web';
import { isAnythingOwed } from '@/screens/prescription/owedSave';
import { changeVital } from '@/screens/prescription/shownVitals';
import { SET_DOCTOR_NOTES } from '@/screens/prescription/slice';
import { convertToReducerObjPrescription } from '@/screens/prescription-older/saved';
import { beginOlder, markOpen } from '@/screens/prescription-older/saving';
import { SET_DATA_FOR_PRESCRIPTION, SET_NOTES } from '@/screens/prescription-older/slice';
import { dispatch, pause, testPractice, until } from '../../../tests/testPractice';
import { openSavedPrescription } from '../../../tests/testPrescription';
import { AppStore } from '../store/store';
import { keepUnsavedWork } from './unsavedWork';

jest.mock('@/platform/alert', () => ({ showAlert: jest.fn() }));

const { practice, signedInAs, hold, calls } = testPractice();
const reset = jest.fn();
const splash = new SplashNavigation({ reset, push: jest.fn(), dispatch: reset } as never);

keepUnsavedWork();

beforeEach(async () => {
  await signedInAs('doctor');
  reset.mockClear();
});

// An expired session is said a second after it has ended.
afterAll(async () => {
  await pause(1_100);
  Snackbar.dismiss();
});

test.each<[string, resets: number, () => void]>([
  ['the application goes to the background', 0, () => device.setAppState('background')],
  ["an iPhone's switcher opens", 0, () => device.setAppState('inactive')],
  ['the doctor logs out', 1, () => handleLogout(splash, true)],
  ["a patient's link is followed", 1, () => splash.userLoginScreen('patient')],
])('what was typed last is saved when %s', async (_, resets, go) => {
  const { prescription } = await openSavedPrescription(practice);
  dispatch(SET_DOCTOR_NOTES, 'Less salt');
  const saving = hold(`PUT api/v1/update-prescription/${prescription!.id}`);
  go();
  await saving.reached();
  expect(reset).not.toHaveBeenCalled();
  saving.release();
  await until(() => prescription!.sections.doctor_notes === 'Less salt');
  await until(() => reset.mock.calls.length === resets);
});

test.each([
  ['the same doctor finds it', ['doctor'], true],
  ['nobody else does, nor the doctor after them', ['busyDoctor', 'doctor'], false],
] as const)('what an expired session could not send: %s', async (_, logins, isFound) => {
  const { prescription } = await openSavedPrescription(practice);
  const teleconsult = practice.records.appointments.find(
    (visit) => visit.doctor_id === '2001' && visit.consultation_type === 0 && !visit.prescription,
  )!;
  const { id } = teleconsult;
  dispatch(SET_DOCTOR_NOTES, 'Less salt');
  const older = convertToReducerObjPrescription({}, true, id, {}, false);
  dispatch(SET_DATA_FOR_PRESCRIPTION, older);
  beginOlder(older);
  markOpen(id, true);
  dispatch(SET_NOTES, 'Allergic to penicillin');
  changeVital(AppStore.getState().PresciptionIntitals, 'weight', { value: '71.5' });

  handleLogout(splash);
  expect(AppStore.getState().prescriptionReducer.doctorNotes).toBe('');
  const found = () => [
    prescription!.sections.doctor_notes,
    teleconsult.prescription?.sections.doctor_notes,
    teleconsult.vitals?.weight,
  ];
  const before = found();
  for (const login of logins) {
    await signedInAs(login);
    if (!isFound) expect(isAnythingOwed()).toBe(false);
  }
  const written = ['Less salt', 'Allergic to penicillin', '71.5'];
  if (isFound) return until(() => found().join() === written.join());
  await pause(300);
  expect([found(), calls('PUT')]).toEqual([before, []]);
});

test('a token that is refused at the logout ends it without a question, and costs nothing', async () => {
  const expiry = AppEventBus.addListener(kLogout, () => handleLogout(splash));
  const { prescription } = await openSavedPrescription(practice);
  dispatch(SET_DOCTOR_NOTES, 'Less salt');
  practice.faults.add({ http: 403 });
  handleLogout(splash, true);
  await until(() => reset.mock.calls.length === 2);
  expect(showAlert).not.toHaveBeenCalled();
  practice.faults.clear();
  expiry.remove();
  await signedInAs('doctor');
  await until(() => prescription!.sections.doctor_notes === 'Less salt');
});
