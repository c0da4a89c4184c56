import { AppEventBus } from '@/core/eventBus';
import type { AppNavigation } from '@/core/navigation/navigate';
import { kLogout } from '@/core/session/logout';
import * as permissions from '@/platform/permissions';
import { appointmentRecord } from '../../../../backend/views';
import { testPractice, until } from '../../../../tests/testPractice';
import { Call } from './Call';
import { onRoomEvent, openCall } from './meeting';

const { practice, signedInAs, calls } = testPractice();
const START = 'POST user/start-meeting';
const EARLY = '2026-03-18 10:50:00';
const BEGUN = '2026-03-18 11:02:00';

it.each([
  ['has not begun', ['']],
  ['was joined early by its doctor', [EARLY]],
  ['was joined early, which the backend corrects a moment later,', [EARLY, EARLY]],
  ['the backend learns of a moment later', ['', '']],
])('a call that %s begins with the patient, and leaves an open camera alone', async (_, before) => {
  const ask = jest.spyOn(permissions, 'requestPermissions');
  const visit = practice.records.appointments.find(({ doctor_id }) => doctor_id === '2001')!;
  Object.assign(visit, { appointment_date: BEGUN.slice(0, 10), start_time: '11:00:00' });
  const appointment = appointmentRecord(practice.records, visit);
  await signedInAs('doctor');
  for (const actual_start_time of [...before, BEGUN]) {
    const reply = { statusCode: 200, token: 'T', actual_start_time };
    practice.faults.add({ operation: START, reply, times: 1 });
  }
  const call = new Call({ appointment, isDoctor: true }, {} as AppNavigation);
  const close = openCall(call);
  await until(() => call.token);
  const questions = ask.mock.calls.length;
  onRoomEvent(call, { type: 'joined', identity: 'patient' });
  await until(() => {
    // Where it waits for its next attempt.
    call.retryStart();
    return call.state.appointment.actual_start_time === BEGUN;
  });
  close();
  expect(calls(START)).toHaveLength(before.length + 1);
  expect(questions).toBeGreaterThan(0);
  expect(ask).toHaveBeenCalledTimes(questions);
});

it('signs a guest out whose place somebody else has been given', async () => {
  const [visit] = practice.records.appointments.all();
  const appointment = appointmentRecord(practice.records, visit);
  await signedInAs('patient');
  const operation = 'POST receiver/get-receiver-consultation-token';
  practice.faults.add({ operation, reply: { statusCode: 200, token: 'T' }, times: 1 });
  practice.faults.add({ operation, reply: { statusCode: 403, message: 'Not any more' } });
  const call = new Call({ appointment, isReceiver: true }, {} as AppNavigation);
  const close = openCall(call);
  const signedOut = jest.fn();
  const listening = AppEventBus.addListener(kLogout, signedOut);
  await until(() => call.token);
  onRoomEvent(call, { type: 'disconnected', isShownOut: true });
  call.retryStart();
  await until(() => signedOut.mock.calls.length > 0);
  listening.remove();
  close();
});
