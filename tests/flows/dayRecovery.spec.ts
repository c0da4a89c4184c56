import type { Page } from '@playwright/test';
import { momentOf } from '../../backend/dates';
import { chooseClinic, untilDayStands, untilListening } from './home';
import { expect, press, test } from './support';

const DOCTORS = 'GET clinic/get-clinic-doctors';
const CLINICS_OF_STAFF = 'GET clinic/get-all-clinic-list-staff';
const DAY = 'POST api/v1/doctor/appointments';

test.beforeEach(({ backend }) => {
  backend.practice.reset({ busyDay: 20, largeClinic: 5 });
});

const sanjeevani = (page: Page) =>
  page.getByRole('button', { name: 'Sanjeevani Clinic, change clinic' });
/** Only the clinic gives its patients such ids. */
const clinicPatient = (page: Page) => page.getByText(/^UHID: SNJ/).first();
const failure = (page: Page) => page.getByText('Something is wrong with network');

async function expectNoFreeDay(page: Page) {
  await expect(failure(page)).toBeVisible();
  await expect(page.getByText('No Appointments')).toHaveCount(0);
  await expect(page.getByRole('radio', { name: 'Total Appts 0' })).toHaveCount(0);
}

test('a switch to a clinic whose doctors fail at once asks for nobody’s day', async ({
  page,
  backend,
  enter,
}) => {
  const { faults, journal } = backend.practice;
  await enter('doctor');
  await untilDayStands(page);
  faults.add({ operation: DOCTORS, reply: { statusCode: 500 } });
  await press(page, 'Iyer Family Clinic, change clinic');
  await page.getByRole('radio', { name: /^Sanjeevani Clinic/ }).click();
  await untilListening(backend, 'clinic-610001');
  await expectNoFreeDay(page);

  faults.clear();
  await press(page, 'Try Again');
  await expect(clinicPatient(page)).toBeVisible();
  const days = journal.calls.filter(({ operation }) => operation === DAY);
  expect(days.map(({ body }) => body)).not.toContainEqual(
    expect.objectContaining({ doctor_ids: [] }),
  );
});

for (const operation of [DOCTORS, CLINICS_OF_STAFF]) {
  test(`clinic staff whose first start fails at ${operation} see no free day`, async ({
    page,
    backend,
    enter,
  }) => {
    backend.practice.faults.add({ operation, reply: { statusCode: 500 } });
    await enter('clinicStaff');
    await expectNoFreeDay(page);
    backend.practice.faults.clear();
    await press(page, 'Try Again');
    await expect(sanjeevani(page)).toBeVisible();
    await expect(clinicPatient(page)).toBeVisible();
  });
}

for (const person of ['clinicStaff', 'doctor'] as const) {
  test(`${person}: a start without a network goes on in the clinic, and catches up`, async ({
    page,
    backend,
    enter,
  }) => {
    const { records, gateway } = backend.practice;
    await enter(person);
    if (person === 'doctor') await chooseClinic(page, 'Sanjeevani');
    await expect(clinicPatient(page)).toBeVisible();
    await page.route('**/api/**', (route) => route.abort());
    await page.reload();
    await expect(page.getByText('Network Error')).toBeVisible();
    await expect(sanjeevani(page)).toBeVisible();
    await expect(clinicPatient(page)).toBeVisible();

    records.clinics.get('610001')!.clinic_name = 'Sanjeevani Hospital';
    await page.unroute('**/api/**');
    await untilListening(backend, 'clinic-610001');
    gateway.announce(records.appointments.find(({ clinic_id }) => clinic_id === '610001')!);
    await expect(page.getByRole('button', { name: /^Sanjeevani Hospital/ })).toBeVisible();
    await expect(clinicPatient(page)).toBeVisible();
  });
}

test('the day that is left and taken back at once is loaded', async ({ page, backend, enter }) => {
  const { journal } = backend.practice;
  await enter('doctor');
  const total = page.getByRole('radio', { name: /^Total Appts \d/ });
  await expect(total).toBeVisible();
  journal.clear();
  await press(page, 'Next day');
  await expect.poll(() => journal.calls.map(({ operation }) => operation)).toContain(DAY);
  await expect(total).toBeVisible();
  await press(page, 'Next day');
  await press(page, 'Previous day');
  await expect(total).toBeVisible();
});

test('a day arrow during the slide to the queue shows that day’s list', async ({ page, enter }) => {
  await enter('clinicStaff');
  await expect(clinicPatient(page)).toBeVisible();
  await page.getByRole('tab', { name: 'Queue' }).click();
  await page.getByRole('button', { name: 'Next day' }).dispatchEvent('click');
  await expect(page.getByRole('radio', { name: /^Total Appts \d/ })).toBeVisible();
  await expect(page.getByRole('radio', { name: /^Completed/ })).toBeVisible();
});

test('a call that could not be ended says why', async ({ page, backend, enter }) => {
  const { records, faults, clock } = backend.practice;
  records.appointments.find(
    (visit) =>
      visit.doctor_id === '2001' &&
      !visit.clinic_id &&
      visit.status === 'in progress' &&
      visit.appointment_date === momentOf(clock.now()).slice(0, 10),
  )!.consultation_type = 0;
  const message = 'The meeting could not be ended';
  faults.add({ operation: 'POST doctor/end-meeting', reply: { statusCode: 500, message } });
  await enter('doctor');
  await press(page, 'End Call');
  await press(page, 'Yes');
  await expect(page.getByText(message)).toBeVisible();
});
