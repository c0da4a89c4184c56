import { handleLogout } from '@/core/session/logout';
import { SplashNavigation } from '@/core/session/splashNavigation';
import { device } from '@/platform/testDevice.web';
import { SET_DOCTOR_NOTES } from '@/screens/prescription/slice';
import { dispatch, testPractice, until } from '../../../tests/testPractice';
import { openSavedPrescription } from '../../../tests/testPrescription';
import { keepUnsavedWork } from './unsavedWork';

const { practice, signedInAs, hold } = testPractice();
const reset = jest.fn();
const splash = new SplashNavigation({ reset, push: jest.fn(), dispatch: reset } as never);

keepUnsavedWork();

beforeEach(async () => {
  await signedInAs('doctor');
  reset.mockClear();
});

test.each<[string, resets: number, () => void]>([
  ['the application goes to the background', 0, () => device.setAppState('background')],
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
