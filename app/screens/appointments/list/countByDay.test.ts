import { Newest } from '@/core/requests/ask';
import { runLoad } from '@/core/requests/load';
import { AppStore } from '@/core/store/store';
import { SET_SELECTED_DOCTOR } from '@/screens/dashboard/slice';
import { dispatch, testPractice } from '../../../../tests/testPractice';
import { countByDay } from './countByDay';

const CLINIC = '610001';
const TODAY = '2026-03-18';

const { practice, signedInAs, calls } = testPractice();

const counted = () => runLoad(new Newest(), (need) => countByDay(need, TODAY.slice(0, 7)));

const bookedToday = () =>
  practice.records.appointments.where(
    ({ appointment_date, clinic_id, status }) =>
      appointment_date === TODAY && clinic_id === CLINIC && status !== 'cancelled',
  );

it("counts the patients of all chosen doctors, or nobody's", async () => {
  await signedInAs('doctor', { clinicId: CLINIC });
  const doctors = AppStore.getState().ClinicModuleReducer.selectedDoctors;
  const booked = bookedToday();
  expect(new Set(booked.map(({ doctor_id }) => doctor_id)).size).toBeGreaterThan(1);
  expect(await counted()).toMatchObject({ ok: true, data: { [TODAY]: booked.length } });

  // Of several doctors there is always one whom nobody sees that month.
  practice.faults.add({
    operation: 'GET api/v1/doctor-total-appointments',
    reply: { statusCode: 404, message: 'No appointments' },
  });
  expect(await counted()).toHaveProperty('data', {});

  practice.journal.clear();
  dispatch(SET_SELECTED_DOCTOR, Array(11).fill(doctors[0]));
  expect(await counted()).toHaveProperty('data', {});
  expect(calls()).toEqual([]);
});

it('counts nobody else for a doctor who sees only their own patients there', async () => {
  const { user_id } = await signedInAs('busyDoctor', { clinicId: CLINIC });
  const own = bookedToday().filter(({ doctor_id }) => doctor_id === user_id);
  expect(own.length).toBeGreaterThan(0);
  expect(await counted()).toMatchObject({ ok: true, data: { [TODAY]: own.length } });
});
