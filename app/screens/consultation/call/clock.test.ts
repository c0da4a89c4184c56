import type { AppNavigation } from '@/core/navigation/navigate';
import { Snackbar } from '@/core/notices/snackbar';
import { MINUTE } from '@/core/time/india';
import { addMinutes, momentOf, msOf } from '../../../../backend/dates';
import type { Appointment } from '../../../../backend/records';
import { actualStart, appointmentRecord } from '../../../../backend/views';
import { testPractice, until } from '../../../../tests/testPractice';
import { forgetSessionEnd, setTimeForExtension } from '../sessionEnd';
import { Call } from './Call';
import { endIfTimeIsUp, startClock } from './clock';
import { started } from './timing';

const END = 'POST doctor/end-meeting';
const DETAILS = 'POST api/v1/patient/appointments/details';
const MAY_EXTEND = 'POST doctor/check-extend';

const { practice, signedInAs, calls } = testPractice();
const room = { connect: jest.fn(), disconnect: jest.fn() };

let call: Call | undefined;
afterEach(() => {
  call?.close();
  forgetSessionEnd();
  jest.restoreAllMocks();
});

/** Of a quarter of an hour, which began five minutes ago. */
function runningVisit(): Appointment {
  const visit = practice.records.appointments.find(
    ({ doctor_id, receiver }) => doctor_id === '2001' && receiver !== null,
  )!;
  const start = momentOf(practice.clock.now() - 5 * MINUTE);
  return Object.assign(visit, {
    appointment_date: start.slice(0, 10),
    start_time: start.slice(11),
    end_time: addMinutes(start, 15).slice(11),
    status: 'in progress',
    journey: [{ action: 'consultation started', at: start, by: 'Dr. Ananya Iyer' }],
  });
}

it.each([
  ['a fast clock of the doctor', 'doctor', 0, 10],
  ['a fast clock of the patient', 'patient', 0, 10],
  ['a doctor who never heard of the extension', 'doctor', 10, 25],
] as const)('%s ends nothing before the time is up', async (_, who, asks, ends) => {
  const visit = runningVisit();
  const now = Date.now();
  await signedInAs(who);
  const appointment = appointmentRecord(practice.records, visit);
  call = new Call({ appointment, isDoctor: who === 'doctor' }, {} as AppNavigation);
  Object.assign(call.room, { current: room });
  call.set({ appointment: started(appointment, actualStart(visit)) });
  // When this device takes the time for up.
  const end = now + 10 * MINUTE;
  call.timeCheckedAt = end;
  visit.extended_end_time = momentOf(now + ends * MINUTE).slice(11);
  const later = jest.spyOn(call, 'later');

  practice.clock.moveBy(asks * MINUTE);
  endIfTimeIsUp(call, end);
  endIfTimeIsUp(call, end + 1000);
  await until(() => later.mock.calls.length > 0);
  expect(calls(END)).toHaveLength(1);
  expect(visit.status).toBe('in progress');
  expect(call.state).toMatchObject({ isThankYouShown: false, isPreviewShown: true });
  expect(room.disconnect).not.toHaveBeenCalled();

  practice.clock.moveBy((ends - asks) * MINUTE);
  const [[, askAgain]] = later.mock.calls;
  askAgain();
  endIfTimeIsUp(call, end + 6000);
  await until(() => call?.isOver);
  expect(visit.status).toBe('completed');
  expect(call.state.isThankYouShown || call.state.prescriptionPrompt).toBeTruthy();
  room.disconnect.mockClear();
});

it('lasts until its booked end, though its doctor was early and has added time', async () => {
  const visit = runningVisit();
  await signedInAs('doctor');
  const appointment = appointmentRecord(practice.records, visit);
  call = new Call({ appointment, isDoctor: true }, {} as AppNavigation);
  const early = addMinutes(actualStart(visit), -20);
  call.set({ appointment: started(appointment, early) });
  const end = msOf(`${visit.appointment_date} ${visit.end_time}`);
  setTimeForExtension(new Date(msOf(early) + 30 * MINUTE), call.id);
  endIfTimeIsUp(call, end - 1000);
  expect(call.isEndAsked).toBe(false);
  endIfTimeIsUp(call, end);
  expect(call.isEndAsked).toBe(true);
});

it('reminds though the clock is wound anew as the reminder falls due', async () => {
  const visit = runningVisit();
  await signedInAs('doctor');
  const appointment = appointmentRecord(practice.records, visit);
  call = new Call({ appointment, isDoctor: true }, {} as AppNavigation);
  call.set({ appointment: started(appointment, actualStart(visit)) });
  startClock(call);
  await until(() => call?.lastTick);
  expect(calls(MAY_EXTEND)).toEqual([]);
  const now = Date.now;
  jest.spyOn(Date, 'now').mockImplementation(() => now() + 5 * MINUTE + 5000);
  startClock(call);
  await until(() => calls(MAY_EXTEND).length > 0);
});

it('tells a doctor, back from the editor, that another device has ended the call', async () => {
  const visit = runningVisit();
  await signedInAs('doctor');
  const appointment = appointmentRecord(practice.records, visit);
  const isFocused = jest.fn(() => false);
  call = new Call({ appointment, isDoctor: true }, { isFocused } as unknown as AppNavigation);
  call.isShownOut = true;
  visit.status = 'completed';
  const untilNextRound = async () => {
    isFocused.mockClear();
    call!.lastTick = 0;
    startClock(call!);
    await until(() => isFocused.mock.calls.length > 0);
  };
  await untilNextRound();
  expect(calls('POST public/check-meeting-status')).toEqual([]);
  isFocused.mockReturnValue(true);
  await untilNextRound();
  await until(() => call?.state.isThankYouShown);
});

it.each([
  ['cancelled', { isThankYouShown: false }, 'Appointment Cancelled', { http: 503, times: 1 }],
  ['completed by telephone', { isThankYouShown: true }, undefined, { http: 503, times: 1 }],
  [
    'over, though its details are refused',
    { isThankYouShown: true },
    undefined,
    { reply: { statusCode: 400 } },
  ],
] as const)('tells who has only waited that the call is %s', async (_, shown, notice, fault) => {
  const visit = runningVisit();
  await signedInAs('patient');
  const appointment = appointmentRecord(practice.records, visit);
  const navigation = { canGoBack: () => true, goBack: jest.fn() };
  call = new Call({ appointment }, navigation as unknown as AppNavigation);
  call.set({ isRunning: false });
  visit.status = notice ? 'cancelled' : 'completed';
  practice.faults.add({ operation: DETAILS, ...fault });
  startClock(call);
  await until(() => call?.isOver);
  expect(call.state).toMatchObject(shown);
  expect(navigation.goBack).toHaveBeenCalledTimes(notice ? 1 : 0);
  expect(Snackbar.current()?.text).toBe(notice);
});
