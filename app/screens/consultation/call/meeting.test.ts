import type { AppNavigation } from '@/core/navigation/navigate';
import * as permissions from '@/platform/permissions';
import { appointmentRecord } from '../../../../backend/views';
import { testPractice, until } from '../../../../tests/testPractice';
import { Call } from './Call';
import { onRoomEvent, openCall } from './meeting';

const { practice, signedInAs, calls } = testPractice();
const START = 'POST user/start-meeting';

it('leaves an open camera alone when the patient arrives', async () => {
  const ask = jest.spyOn(permissions, 'requestPermissions');
  const visit = practice.records.appointments.find(({ doctor_id }) => doctor_id === '2001')!;
  const appointment = appointmentRecord(practice.records, visit);
  await signedInAs('doctor');
  practice.faults.add({
    operation: START,
    reply: { statusCode: 200, token: 'T', actual_start_time: '' },
    times: 1,
  });
  practice.faults.add({
    operation: START,
    reply: { statusCode: 200, token: 'T', actual_start_time: '2026-03-18 11:02:00' },
  });
  const call = new Call({ appointment, isDoctor: true }, {} as AppNavigation);
  const close = openCall(call);
  await until(() => call.token);
  const questions = ask.mock.calls.length;
  onRoomEvent(call, { type: 'joined', identity: 'patient' });
  await until(() => call.state.appointment.actual_start_time);
  close();
  expect(calls(START)).toHaveLength(2);
  expect(questions).toBeGreaterThan(0);
  expect(ask).toHaveBeenCalledTimes(questions);
});
