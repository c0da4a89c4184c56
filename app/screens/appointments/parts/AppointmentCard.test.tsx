import { fireEvent, render, screen, userEvent, waitFor } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import { createBackend } from '../../../../backend/server';
import { appointmentRecord } from '../../../../backend/views';
import { Snackbar } from '../../../core/snackbar';
import { AppStore } from '../../../core/store';
import { setUserData } from '../../../core/userData';
import { setAuthHeader } from '../../../services/headers';
import { env } from '../../../services/settings';
import { parseDataForResp } from '../cardModel';
import { AppointmentCard } from './AppointmentCard';

const ANANYA = '2001';
const backend = createBackend({ port: 0 });
const { practice } = backend;

beforeAll(async () => {
  await backend.start();
  env.apiPath = `${backend.url}/api/main/`;
  practice.reset({ busyDay: 5, largeClinic: 5 });
  setAuthHeader(practice.signIn.openSession({ role: 'doctor', id: ANANYA, name: 'Ananya' }));
  setUserData({ user_id: ANANYA, user_type: 'doctor' });
});
afterAll(() => {
  Snackbar.dismiss();
  return backend.stop();
});

function showCard(status: string) {
  const appointment = practice.records.appointments.find(
    (each) => each.doctor_id === ANANYA && each.status === status && each.consultation_type > 3,
  )!;
  const card = parseDataForResp(appointmentRecord(practice.records, appointment));
  render(
    <Provider store={AppStore}>
      <AppointmentCard data={card} navigation={{} as never} isFromMyPatientsDetail />
    </Provider>,
  );
  return appointment;
}

test('an appointment is cancelled for a reason of its own', async () => {
  const appointment = showCard('checked in');
  const user = userEvent.setup();
  await user.press(screen.getByLabelText('More Options'));
  await user.press(screen.getByLabelText('Cancel'));
  await user.press(await screen.findByLabelText(/^Cancellation Reason/));
  await user.press(screen.getByLabelText('Other'));
  fireEvent.changeText(screen.getByLabelText('Other Reason'), 'Power cut in the clinic');
  expect(screen.getByText('Character limit: 277 Of 300')).toBeOnTheScreen();
  await user.press(screen.getByLabelText('Yes'));
  await screen.findByText('Reason : Power cut in the clinic');
  expect(appointment.status).toBe('cancelled');
  expect(appointment.journey.at(-1)?.reason).toBe('Power cut in the clinic');
});

test('vitals that could not be loaded are not passed off as none', async () => {
  practice.faults.add({ operation: 'POST api/v1/doctor/get-vitals', drop: true });
  showCard('completed');
  const user = userEvent.setup();
  await user.press(screen.getByLabelText('More Options'));
  await user.press(screen.getByLabelText('View Vitals'));
  await waitFor(() => expect(screen.getByText('Vitals could not be loaded')).toBeOnTheScreen());
  expect(screen.queryByText('No Vitals Added')).toBeNull();
});
