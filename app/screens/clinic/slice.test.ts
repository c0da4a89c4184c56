import {
  RESET_PHYSICAL_CONSULT,
  PhysicalConsultReducer as reduce,
  SET_COMPLETE_DATE,
  SET_PATIENT_DETAILS_PC,
  SET_PROCEDURE_TIMES,
  SET_SLOT_TIMES_SLOT_ID,
  SET_TIME_SLOTS,
} from './slice';

const run = (...actions: { type: string; payload?: unknown }[]) =>
  actions.reduce(reduce, reduce(undefined, { type: 'start' }));

test('a reset keeps the day that the dashboard chose and nothing of the patient', () => {
  const state = run(
    { type: SET_COMPLETE_DATE, payload: '2024-03-09' },
    { type: SET_PATIENT_DETAILS_PC, payload: { name: 'Asha' } },
    { type: RESET_PHYSICAL_CONSULT },
  );
  expect(state.completeDate).toBe('2024-03-09');
  expect(state.patientDetails).toEqual({});
});

test('the latest customised time is kept by its instant', () => {
  const state = run(
    { type: SET_TIME_SLOTS, payload: { date: '2024-03-09', time: '10:00' } },
    { type: SET_TIME_SLOTS, payload: { date: '2024-03-08', time: '18:00' } },
  );
  expect(state.timeSlots).toEqual({ '2024-03-09': '10:00', '2024-03-08': '18:00' });
  expect([state.latestDate, state.latestTimeSlot]).toEqual(['2024-03-09', '10:00']);
});

test('times of one slot stay in order, times of a procedure keep the later of each', () => {
  const slot = (start_time: string, end_time: string) => ({
    type: SET_SLOT_TIMES_SLOT_ID,
    payload: { slot_id: 's', date: 'd', start_time, end_time },
  });
  expect(run(slot('10:30', '10:45'), slot('10:00', '10:15')).slotTimes.s?.start_times).toEqual([
    '10:30',
    '10:00',
  ]);

  const procedure = (start_time: string, end_time: string) => ({
    type: SET_PROCEDURE_TIMES,
    payload: { procedure_settings_id: 'p', date: '2024-03-09', start_time, end_time },
  });
  expect(run(procedure('11:00', '11:15'), procedure('10:00', '12:00')).procedureTimes.p).toEqual({
    latest_start_time: '11:00',
    latest_end_time: '12:00',
    date: '2024-03-09',
    isPremiumSlot: true,
  });
});
