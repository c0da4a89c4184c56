import { AppStore } from '@/core/store/store';
import { SET_SELECTED_DOCTOR } from '@/screens/dashboard/slice';
import { servedDoctorId } from './currentActing';
import { setUserData } from './userData';

test.each([
  ['staff', ['1', '2', '3'], '1'],
  ['staff', [2, 1], '1'],
  ['staff', ['3', '2'], '3'],
  ['staff', [], '1'],
  ['doctor', ['3', '2'], '1'],
])('%s with the doctors %j chosen write for %s', (user_type, chosen, served) => {
  setUserData({ user_type, user_id: '1', staff_id: '9' });
  const payload = chosen.map((doctor_id) => ({ doctor_id }));
  AppStore.dispatch({ type: SET_SELECTED_DOCTOR, payload });
  expect(servedDoctorId()).toBe(served);
});
