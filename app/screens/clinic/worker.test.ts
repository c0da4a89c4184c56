import { Snackbar } from '@/core/notices/snackbar';
import { dispatch, pause, testPractice, until } from '../../../tests/testPractice';
import { currentBooking } from './booking/state';
import { AutoFillPatientDetails, RESET_PHYSICAL_CONSULT } from './slice';

const SEARCH = 'POST clinic/get-own-patient';
const { practice, signedInAs, calls } = testPractice();
beforeEach(() => signedInAs('clinicStaff', { clinicId: '610001' }));

const search = (patient_name: string) =>
  dispatch(AutoFillPatientDetails, { clinic_id: '610001', search: { patient_name } });
const settled = () => until(() => !currentBooking().patientSearching);

test('of searches in quick succession the last is sent; a failed one says so', async () => {
  for (const text of ['moh', 'moha', 'mohammed arif']) search(text);
  await settled();
  expect(calls(SEARCH)).toHaveLength(1);
  expect(currentBooking().patientList).toMatchObject([{ patient_no: '+919845011246' }]);

  practice.faults.add({ operation: SEARCH, drop: true });
  search('sunita');
  await settled();
  expect(currentBooking().patientList).toEqual([]);
  expect(Snackbar.current()).not.toBeNull();
});

test("a search of an ended booking doesn't fill the next one's list", async () => {
  search('mohammed');
  dispatch(RESET_PHYSICAL_CONSULT);
  await pause(900);
  expect(currentBooking().patientList).toEqual([]);
});
