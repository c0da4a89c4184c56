import type { Page } from '@playwright/test';
import { addDays, momentOf } from '../../backend/dates';
import type { Backend } from '../../backend/server';
import { appointmentRecord } from '../../backend/views';
import { START } from '../clock';
import type { Person } from '../signIn';
import { chooseClinic, openFromMenu, scrollToCard, untilDayStands, untilListening } from './home';
import { cardOf, expect, expectRoute, press, test } from './support';

const ANANYA = '2001';
const SANJEEVANI = '610001';

test.beforeEach(({ backend }) => {
  backend.practice.reset({ busyDay: 20, largeClinic: 5 });
});

const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });
const chip = (page: Page, name: string | RegExp) => page.getByRole('radio', { name });
const clinicName = (page: Page, name: string) => button(page, `${name}, change clinic`);

/** Today in India, as the records write it. */
const today = () => START.slice(0, 10);

/** The doctor's patients who come to the practice, or to a clinic, on a day. */
const visits = ({ practice }: Backend, day: string, clinicId = '') =>
  practice.records.appointments
    .where(
      ({ doctor_id, clinic_id, appointment_date, consultation_type }) =>
        doctor_id === ANANYA &&
        clinic_id === clinicId &&
        appointment_date === day &&
        consultation_type > 2,
    )
    .sort((one, other) => one.start_time.localeCompare(other.start_time));

const nameOf = ({ practice }: Backend, visit: ReturnType<typeof visits>[number]) =>
  appointmentRecord(practice.records, visit).patient_name;

const homes: [who: string, person: Person, header: string, tab: string, books: boolean][] = [
  ['a doctor', 'doctor', 'Iyer Family Clinic', "Doctor's Info", true],
  ['staff of two doctors', 'staff', 'My Clinic', 'Doctor Accounts', false],
  ['staff of a clinic', 'clinicStaff', 'Sanjeevani Clinic', 'Doctor Accounts', false],
];

for (const [who, person, header, tab, books] of homes) {
  test(`${who}: the home that is meant for them`, async ({ page, enter }) => {
    await enter(person);
    await expect(clinicName(page, header)).toBeVisible();
    await expect(page.getByRole('tab', { name: tab })).toBeVisible();
    await expect(page.getByText('Patient Details').first()).toBeVisible();
    await expect(button(page, 'Book Appointment')).toHaveCount(books ? 1 : 0);
  });
}

test('staff without a clinic are greeted by name, and rate the application once', async ({
  page,
  enter,
}) => {
  await enter('doctorStaff');
  await press(page, 'Not Now');
  await expect(page.getByText('Priya Menon')).toBeVisible();
  await expect(page.getByRole('tab', { name: 'Doctor Accounts' })).toBeVisible();
});

test('a doctor in onboarding sees webinars, the way to the rest, and then that', async ({
  page,
  backend,
  enter,
}) => {
  await enter('onboardingDoctor');
  await expect(page.getByText('Hypertension in the young')).toBeVisible();
  await expect(page.getByRole('tab', { name: 'Webinars (1)' })).toBeVisible();
  await press(page, 'Complete Now');
  await expectRoute(page, 'DoctorOnBoardingWebViewScreen');
  await press(page, 'Go back');

  const { doctors } = backend.practice.records;
  doctors.find(({ is_partial }) => is_partial)!.is_partial = false;
  await openFromMenu(page, 'HOME');
  await expect(button(page, 'Book Appointment')).toBeVisible();
  await expect(page.getByRole('tab', { name: 'Appointments' })).toBeVisible();
  await expect(button(page, 'Complete Now')).toHaveCount(0);
});

test('a doctor runs one clinic and consults in another, and goes on there after a restart', async ({
  page,
  enter,
}) => {
  await enter('doctor');
  await chooseClinic(page, 'Sanjeevani');
  await expect(page.getByRole('tab', { name: 'Doctor Accounts' })).toBeVisible();
  await expect(page.getByText(/^UHID: SNJ/).first()).toBeVisible();
  await page.reload();
  await expect(clinicName(page, 'Sanjeevani Clinic')).toBeVisible();
  await expect(page.getByText(/^UHID: SNJ/).first()).toBeVisible();

  await chooseClinic(page, 'Lotus');
  await expect(page.getByRole('tab', { name: "Doctor's Info" })).toBeVisible();
  await page.reload();
  await expect(clinicName(page, 'Lotus Mother and Child Centre')).toBeVisible();
});

test('staff go on with the doctors they chose', async ({ page, enter }) => {
  await enter('staff');
  await untilDayStands(page);
  await button(page, 'Select doctor accounts, 2 of 2 selected').click();
  await page.getByRole('checkbox', { name: 'Dr. Rohan Deshpande' }).click();
  await press(page, 'Select');
  const chosen = button(page, 'Select doctor accounts, 1 of 2 selected');
  await expect(chosen).toBeVisible();
  await expect(page.getByText('Dr. Ananya Iyer').first()).toBeVisible();
  await page.reload();
  await expect(chosen).toBeVisible();
  await expect(page.getByText('Dr. Ananya Iyer').first()).toBeVisible();
  await expect(page.getByText('Dr. Rohan Deshpande')).toHaveCount(0);
});

test('a patient who arrives at the desk shows on the doctor’s home within two seconds', async ({
  page,
  backend,
  clock,
  enter,
  enterBeside,
}) => {
  await enter('clinicStaff');
  await untilDayStands(page);
  const doctor = await enterBeside('doctor');
  const line = await doctor.evaluateHandle(() => {
    const seen = { messages: 0 };
    window.WebSocket = class extends WebSocket {
      constructor(url: string | URL) {
        super(url);
        this.addEventListener('message', () => seen.messages++);
      }
    };
    return seen;
  });
  await chooseClinic(doctor, 'Sanjeevani');
  await expect(doctor.getByText('Patient Details').first()).toBeVisible();

  const arrived = ({ practice }: Backend) =>
    practice.records.appointments.where(
      ({ clinic_id, status, appointment_date }) =>
        clinic_id === SANJEEVANI && status === 'checked in' && appointment_date === today(),
    ).length;
  const before = arrived(backend);
  await expect(chip(doctor, `Checked In ${before}`)).toBeVisible();
  await chip(page, /^Confirmed/).click();
  await untilListening(backend, `clinic-${SANJEEVANI}`, 2);

  // The seconds are those of her device, which stands still otherwise: a busy machine takes none.
  await doctor.clock.install({ time: clock.now() });
  await doctor.clock.pauseAt(clock.now() + 60_000);
  await button(page, 'Mark Check In').first().click();
  await expect.poll(() => arrived(backend)).toBe(before + 1);
  await expect.poll(() => line.evaluate(({ messages }) => messages)).toBeGreaterThan(0);
  await doctor.clock.runFor(2000);
  await expect(chip(doctor, `Checked In ${before + 1}`)).toBeVisible();
  await expect(chip(page, `Checked In ${before + 1}`)).toBeVisible();
  await doctor.close();
});

test('the call that ends is the one that was asked about', async ({ page, backend, enter }) => {
  const { practice } = backend;
  const running = visits(backend, today()).find(({ status }) => status === 'in progress')!;
  running.consultation_type = 0;
  await enter('doctor');
  await press(page, 'End Call');
  await expect(page.getByText('Once ended, you cannot rejoin the call')).toBeVisible();

  await untilListening(backend, `doctor-${ANANYA}`);
  // Meanwhile the consultation is ended elsewhere, and the card shows the next patient.
  running.status = 'completed';
  running.changed_at = momentOf(practice.clock.now());
  practice.gateway.announce(running);
  await expect(button(page, 'Join Video')).toBeAttached();
  await press(page, 'Yes');
  await expectRoute(page, 'AddNVRContent');
  const ended = practice.journal.calls.filter(
    ({ operation }) => operation === 'POST doctor/end-meeting',
  );
  expect(ended.map(({ body }) => body)).toEqual([{ appointment_id: running.id }]);
});

test('without a network the day stays on the screen, also after a restart', async ({
  page,
  backend,
  enter,
}) => {
  const name = nameOf(backend, visits(backend, today())[0]);
  await enter('doctor');
  await untilDayStands(page);
  await expect(page.getByText(name).first()).toBeVisible();
  await page.route('**/api/**', (route) => route.abort());
  await press(page, 'Menu');
  await page.getByRole('menuitem', { name: 'HOME' }).click();
  await expect(page.getByText('Network Error')).toBeVisible();
  await expect(page.getByText(name).first()).toBeVisible();
  await page.reload();
  await untilDayStands(page);
  await expect(page.getByText(name).first()).toBeVisible();

  await press(page, 'Next day');
  await expect(page.getByText('Something is wrong with network')).toBeVisible();
  await expect(page.getByText('No Appointments')).toHaveCount(0);
  await page.unroute('**/api/**');
  await press(page, 'Try Again');
  await expect(page.getByText('Something is wrong with network')).toHaveCount(0);
});

test('a clinic whose doctors could not be loaded has no free day, and they come when asked again', async ({
  page,
  enter,
  hold,
}) => {
  await enter('doctor');
  await untilDayStands(page);
  const doctors = hold('GET clinic/get-clinic-doctors', { times: 1, reply: { statusCode: 500 } });
  await clinicName(page, 'Iyer Family Clinic').click();
  await chip(page, /^Sanjeevani Clinic/).click();
  await doctors.reached();
  await expect(page.getByLabel('Loading appointments')).toBeVisible();
  await expect(chip(page, 'Total Appts 0')).toHaveCount(0);
  doctors.release();
  await expect(page.getByText('Something is wrong with network')).toBeVisible();
  await press(page, 'Try Again');
  await expect(clinicName(page, 'Sanjeevani Clinic')).toBeVisible();
  await expect(page.getByText('Patient Details').first()).toBeVisible();
});

test('without the clinic list a doctor goes on in the clinic, also once the list has come', async ({
  page,
  enter,
}) => {
  await enter('doctor');
  await chooseClinic(page, 'Sanjeevani');
  await expect(page.getByText('Patient Details').first()).toBeVisible();
  await page.route('**/get-all-clinic-list*', (route) => route.abort());
  await page.reload();
  await expect(clinicName(page, 'Sanjeevani Clinic')).toBeVisible();
  await expect(page.getByText('Welcome')).toHaveCount(0);
  await expect(page.getByText('Patient Details').first()).toBeVisible();
  await page.unroute('**/get-all-clinic-list*');
  // These are asked for when the list has come.
  const doctors = page.waitForResponse(/get-clinic-doctors/);
  await press(page, 'Menu');
  await page.getByRole('menuitem', { name: 'HOME' }).click();
  await doctors;
  await expect(clinicName(page, 'Sanjeevani Clinic')).toBeVisible();
});

test('the sheet that opens a booking leaves nothing over it', async ({ page, enter }) => {
  await enter('doctor');
  await untilDayStands(page);
  await press(page, 'Book Appointment');
  await press(page, 'In-Clinic Consultation');
  await expectRoute(page, 'PhysicalConsultationScreen');
  await expect(page.getByRole('dialog')).toHaveCount(0);
});

test('a quick second change of the date ends with that day’s patients', async ({
  page,
  backend,
  enter,
}) => {
  // Whatever weekday it is, somebody comes on each of the next two days.
  const [first, second] = visits(backend, today());
  Object.assign(first, { appointment_date: addDays(today(), 1), start_time: '00:10:00' });
  Object.assign(second, { appointment_date: addDays(today(), 2), start_time: '00:10:00' });
  await enter('doctor');
  await expect(page.getByText('Patient Details').first()).toBeVisible();
  await press(page, 'Next day');
  await expect(page.getByText(nameOf(backend, first)).first()).toBeVisible();
  await press(page, 'Next day');
  await expect(page.getByText(nameOf(backend, second)).first()).toBeVisible();
  const total = visits(backend, addDays(today(), 2)).length;
  await expect(chip(page, `Total Appts ${total}`)).toBeVisible();
});

test('what somebody reads stays where it is when a patient above is moved away', async ({
  page,
  backend,
  enter,
}) => {
  const day = today();
  const [, moved, ...others] = visits(backend, day);
  await enter('doctor');
  await untilListening(backend, `doctor-${ANANYA}`);
  // The running consultation comes last, and pushes the list down.
  await expect(page.getByText(/^Today, \d/)).toBeVisible();
  const read = page.getByText(nameOf(backend, others[2]), { exact: true });
  await scrollToCard(page, nameOf(backend, others[2]));
  // The card that will go is out of sight.
  await read.evaluate((name) => name.scrollIntoView({ block: 'center' }));
  const place = () =>
    read.evaluate(async (name) => {
      for (const _ of ['measured', 'drawn']) await new Promise(requestAnimationFrame);
      return Math.round(name.getBoundingClientRect().y);
    });
  let before = 0;
  await expect
    .poll(async () => {
      const last = before;
      before = await place();
      return before === last;
    })
    .toBe(true);

  moved.former_dates.push(day);
  moved.appointment_date = addDays(day, 5);
  moved.changed_at = momentOf(backend.practice.clock.now());
  backend.practice.gateway.announce(moved);
  await expect(chip(page, `Total Appts ${others.length + 1}`)).toBeAttached();
  await expect.poll(place).toBe(before);
});

test('a look at another screen leaves the home as it was', async ({ page, backend, enter }) => {
  const lookAway = async () => {
    await press(page, 'Search');
    await expectRoute(page, 'DocAccUpcomingAppointmentSearch');
    await page.goBack();
    await expectRoute(page, 'MultipleDoctorAccountDashboardScreen');
  };
  await enter('doctor');
  const patient = nameOf(backend, visits(backend, today()).at(-1)!);
  await scrollToCard(page, patient);
  await lookAway();
  await expect(cardOf(page, patient)).toBeInViewport();

  // This tab has no rows, which is no reason to begin anew either.
  const info = page.getByRole('tab', { name: "Doctor's Info" });
  await info.click();
  await lookAway();
  await expect(info).toHaveAttribute('aria-selected', 'true');
});

test('staff are shown where the doctors of the queue are chosen, once', async ({ page, enter }) => {
  await enter('clinicStaff');
  await untilDayStands(page);
  await page.evaluate(() =>
    localStorage.setItem('persistent/isFreshLoginShowQueueGuidance', 'true'),
  );
  await page.getByRole('tab', { name: 'Queue' }).click();
  await expect(page.getByText('You have to select Doctor to load the appointments.')).toBeVisible();
  await press(page, 'OK');
  await expect(page.getByText('You can select doctor to load appointments')).toBeVisible();
  await press(page, 'Filter');
  await page.getByRole('checkbox', { name: 'Dr. Ananya Iyer' }).click();
  await press(page, 'Apply');
  await expect(page.getByText('Dr. Ananya Iyer').first()).toBeVisible();
  await expect(chip(page, /^Completed/)).toHaveCount(0);

  await page.getByRole('tab', { name: 'List' }).click();
  await expect(chip(page, /^Completed/)).toBeVisible();
  await page.getByRole('tab', { name: 'Queue' }).click();
  await expect(chip(page, /^Completed/)).toHaveCount(0);
  await expect(page.getByText('You have to select Doctor to load the appointments.')).toHaveCount(
    0,
  );
});

test('the day’s list is saved as a file', async ({ page, enter }) => {
  await enter('doctor');
  await untilDayStands(page);
  await press(page, 'Download list');
  const download = page.waitForEvent('download');
  await press(page, 'Download');
  expect((await download).suggestedFilename()).toMatch(/^appointment.*\.csv$/);
  await expect(page.getByText('Appointment list downloaded successfully')).toBeVisible();
});
