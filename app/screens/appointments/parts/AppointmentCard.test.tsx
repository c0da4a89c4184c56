/*
 * Drives the appointment card as a doctor would, against a practice whose records the tests can
 * read and change. Each test picks a record by status, draws the card from it and works through
 * the labels on screen. The outcome is checked on the screen and, for a cancellation, in the
 * practice's record as well.
 */
import { act, fireEvent, render, screen, userEvent, waitFor } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import { AppEventBus } from '@/core/eventBus';
import { AppStore } from '@/core/store/store';
import { EveryMinute } from '@/core/time/clock';
import type { Appointment } from '../../../../backend/records';
import { appointmentRecord } from '../../../../backend/views';
import { testPractice } from '../../../../tests/testPractice';
import { parseDataForResp } from '../cardModel';
import { AppointmentCard } from './AppointmentCard';

const ANANYA = '2001';
const { practice, signedInAs } = testPractice();

beforeEach(() => signedInAs('doctor'));

/**
 * Finds the doctor's first appointment with this status and draws its card. One has to exist: with
 * none found, `Object.assign` throws.
 */
function showCard(status: string, changes: Partial<Appointment> = {}) {
  const appointment = practice.records.appointments.find(
    (each) => each.doctor_id === ANANYA && each.status === status && each.consultation_type > 3,
  )!;
  // The record is changed in place before the model is built, so the practice and the card start
  // from the same values.
  Object.assign(appointment, changes);
  const card = parseDataForResp(appointmentRecord(practice.records, appointment));
  render(
    <Provider store={AppStore}>
      <AppointmentCard data={card} navigation={{} as never} isFromMyPatientsDetail />
    </Provider>,
  );
  // This is the practice's own record and not a copy, so a test can read from it what a later
  // action has changed.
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
  // The reason has 23 characters, and 300 - 23 leaves 277.
  expect(screen.getByText('Character limit: 277 Of 300')).toBeOnTheScreen();
  await user.press(screen.getByLabelText('Yes'));
  await screen.findByText('Reason : Power cut in the clinic');
  expect(appointment.status).toBe('cancelled');
  expect(appointment.journey.at(-1)?.reason).toBe('Power cut in the clinic');
});

test('vitals that could not be loaded are not passed off as none', async () => {
  // The fault has to be in place before the menu entry is pressed, as that is what asks for the
  // vitals.
  practice.faults.add({ operation: 'POST api/v1/doctor/get-vitals', drop: true });
  showCard('completed');
  const user = userEvent.setup();
  await user.press(screen.getByLabelText('More Options'));
  await user.press(screen.getByLabelText('View Vitals'));
  await waitFor(() => expect(screen.getByText('Vitals could not be loaded')).toBeOnTheScreen());
  expect(screen.queryByText('No Vitals Added')).toBeNull();
});

test('who is checked in goes on waiting while somebody looks', async () => {
  const day = '2024-05-10';
  const at = (time: string) => new Date(`${day}T${time}`).getTime();
  const now = jest.spyOn(Date, 'now').mockReturnValue(at('09:50:00'));
  showCard('checked in', {
    appointment_date: day,
    start_time: '09:15:00',
    journey: [{ action: 'checked in', at: `${day} 09:30:00`, by: 'Meena Pillai' }],
  });
  // Waiting counts from the check-in at 09:30, not from the start at 09:15: at 09:50 that makes 20
  // minutes and not 35.
  fireEvent.press(screen.getByLabelText('Action Timestamps'));
  expect(screen.getByText('20 Mins')).toBeOnTheScreen();
  now.mockReturnValue(at('10:35:00'));
  // Moving the clock draws nothing by itself; the minute event does. From 09:30 to 10:35 are 65
  // minutes, shown as 1 Hr 5 Mins.
  act(() => AppEventBus.emit(EveryMinute));
  expect(screen.getByText('1 Hr 5 Mins')).toBeOnTheScreen();
  now.mockRestore();
});
