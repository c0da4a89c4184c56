import { act, renderHook } from '@testing-library/react-native';
import { Snackbar } from '@/core/notices/snackbar';
import { testPractice } from '../../../../tests/testPractice';
import { useProceed } from './useProceed';

const { practice, signedInAs } = testPractice();
const AWAY = 'The doctor is on vacation on this day';
const LATER = 'Appointment Booking Failed, try again in a few minutes';

test.each([
  [{ statusCode: 409, message: AWAY }, AWAY],
  [{ statusCode: 400 }, LATER],
  [{ statusCode: 500, message: 'Internal server error' }, LATER],
])('a booking that is refused with %j says "%s"', async (reply, said) => {
  await signedInAs('clinicStaff', { clinicId: '610001' });
  practice.faults.add({ operation: 'POST clinic/update-inclinic-consultation', reply });
  const terms = { method: 'cash', discount: '', partial: 0 };
  const quote = { bill: { patient_phone: '' }, terms } as never;
  const booked = { appointment_id: '1', order_id: undefined };
  const { result } = renderHook(() => useProceed(quote, booked, {}, {} as never));
  await act(async () => result.current.proceedButton.onPress());
  expect(Snackbar.current()?.text).toBe(said);
});
