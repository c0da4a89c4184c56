import type { Page } from '@playwright/test';
import { chooseClinic, openClinics, openFromMenu } from './home';
import { expect, expectRoute, test } from './support';

const ACCOUNTS = 'POST api/v1/doctor/accounts';
const SETTINGS = 'POST api/v1/clinic/user_settings';
const ROOM = 'POST doctor/update-room-status';

async function openAccounts(page: Page) {
  await page.getByRole('tab', { name: 'Doctor Accounts' }).click();
  await expect(page.getByLabel('Book Online').first()).toBeVisible();
}

const searchField = (page: Page) => page.getByPlaceholder('Search by doctor name');
const room = (page: Page, name: string) => page.getByRole('switch', { name: `${name} is in` });

test('a hospital of 300 accounts is scrolled through, and searched by name', async ({
  page,
  backend,
  enter,
}) => {
  const [, , , farther] = backend.practice.records.doctors
    .where(({ id }) => Number(id) > 3000)
    .sort((one, other) => one.first_name.localeCompare(other.first_name))
    .filter((_, index) => index % 15 === 0);
  await enter('hospitalDoctor');
  await chooseClinic(page, 'Aarogya');
  await openAccounts(page);
  await expect(page.getByText('Doctor Accounts (300)')).toBeVisible();
  await page.mouse.move(200, 600);
  await expect(async () => {
    // Less than a screen, so that no card is passed unseen.
    await page.mouse.wheel(0, 700);
    const name = `${farther.first_name} ${farther.last_name}`;
    await expect(page.getByText(name).first()).toBeVisible({ timeout: 200 });
  }).toPass({ intervals: [0] });
  // However far it is scrolled, only what is near the screen is drawn.
  expect(await page.getByLabel('Book Online').count()).toBeLessThan(25);

  await page.getByRole('button', { name: 'Search', exact: true }).click();
  const field = searchField(page);
  backend.practice.faults.add({ operation: ACCOUNTS, times: 2, delay: 700 });
  await field.pressSequentially('Farhan');
  await expect(room(page, 'Dr. Farhan Sheikh').last()).toBeVisible();
  await field.fill('nobody of this name');
  await expect(page.getByText('No Accounts', { exact: true })).toBeVisible();
  await page.getByLabel('Clear search').click();
  await expect(page.getByText('No Accounts', { exact: true })).toBeHidden();
  await expect(page.getByLabel('Book Online').last()).toBeVisible();
});

test('a room changes for everybody, or goes back when that is refused', async ({
  page,
  backend,
  enter,
  hold,
}) => {
  const kept = () => backend.practice.records.doctors.get('2001')?.rooms['610001'];
  await enter('clinicStaff');
  await openAccounts(page);
  const ananya = room(page, 'Dr. Ananya Iyer');
  await expect(ananya).not.toBeChecked();
  const refusal = { statusCode: 500, message: 'Rooms are closed' };
  const change = hold(ROOM, { times: 1, reply: refusal });
  await ananya.click();
  await expect(ananya).toBeChecked();
  change.release();
  await expect(page.getByText('Rooms are closed')).toBeVisible();
  await expect(ananya).not.toBeChecked();

  await ananya.click();
  await page.getByRole('button', { name: 'Edit room' }).first().click();
  await page.getByLabel('Room name').fill('B12');
  await page.getByRole('button', { name: 'Done' }).click();
  await expect.poll(kept).toEqual({ room_name: 'B12', room_status: 'in' });

  // The search shows the same, and what is changed there is seen here.
  await page.getByRole('button', { name: 'Search', exact: true }).click();
  await expect(searchField(page)).toBeVisible();
  await expect(page.getByText('B12').last()).toBeVisible();
  await ananya.last().click();
  await expect.poll(kept).toMatchObject({ room_status: 'out' });
  await page.getByRole('button', { name: 'Go back' }).last().click();
  await expect(searchField(page)).toHaveCount(0);
  await expect(ananya).not.toBeChecked();
});

test('a covered home follows the menu, and a clinic that is chosen elsewhere', async ({
  page,
  enter,
  calls,
}) => {
  await enter('hospitalDoctor');
  await chooseClinic(page, 'Aarogya');
  await openAccounts(page);
  await page.mouse.move(200, 600);
  await page.mouse.wheel(0, 3000);
  const tab = page.getByRole('tab', { name: 'Doctor Accounts' });
  await expect(tab).not.toBeInViewport();

  await openFromMenu(page, 'MY PATIENTS');
  await expectRoute(page, 'MyPatientsScreen');
  // Out of sight it draws no more than before.
  expect(await page.getByLabel('Book Online').count()).toBeLessThan(25);
  const loaded = calls(ACCOUNTS).length;
  await openFromMenu(page, 'HOME');
  await expect(tab).toBeInViewport();
  await expect.poll(() => calls(ACCOUNTS).length).toBeGreaterThan(loaded);

  await openFromMenu(page, 'MY PATIENTS');
  await expectRoute(page, 'MyPatientsScreen');
  await openClinics(page);
  await page.getByRole('radio', { name: /^Sheikh Clinic/ }).click();
  await page.goBack();
  await expect(page.getByRole('tab', { name: 'Appointments' })).toHaveAttribute(
    'aria-selected',
    'true',
  );
});

test('a desk that is never closed knows in the morning who has joined, and loses nothing else', async ({
  page,
  backend,
  enter,
  clock,
  calls,
}) => {
  const { members } = backend.practice.records.clinics.get('610001')!;
  const [joining] = members.splice(0, 1);
  const looks = () => calls('GET clinic/get-clinic-doctors').length;
  await enter('clinicStaff');
  await openAccounts(page);
  await page.getByRole('button', { name: 'Edit room' }).first().click();
  await page.getByLabel('Room name').fill('B12');
  const before = looks();
  await clock.moveTo('2026-03-19 07:30:00');
  await expect.poll(looks).toBe(before + 1);
  await page.getByRole('button', { name: 'Done' }).click();
  await expect(page.getByText('B12')).toBeVisible();

  members.unshift(joining);
  await clock.moveTo('2026-03-20 07:30:00');
  const count = members.length;
  const chosen = `Select doctor accounts, ${count} of ${count} selected`;
  await expect(page.getByRole('button', { name: chosen })).toBeVisible();
});

test('the accounts stay in front when they are opened before the clinic is known', async ({
  page,
  enter,
  hold,
}) => {
  const clinics = hold('GET clinic/get-all-clinic-list-staff');
  await enter('clinicStaff');
  await clinics.reached();
  await page.getByRole('tab', { name: 'Doctor Accounts' }).click();
  await expect(page.getByRole('button', { name: 'Next day' })).toHaveCount(0);
  clinics.release();
  await expect(room(page, 'Dr. Ananya Iyer')).toBeVisible();
});

test('the filters are found as they were left', async ({ page, enter, calls }) => {
  const untilKept = (choices: number) => expect.poll(() => calls(SETTINGS)).toHaveLength(choices);
  await enter('clinicStaff');
  await openAccounts(page);
  await page.getByRole('button', { name: 'Filter' }).click();
  await page.getByRole('checkbox', { name: 'Show Doctors' }).click();
  await page.getByRole('tab', { name: 'Sort By' }).click();
  await page.getByRole('radio', { name: 'Account Name (Z-A)' }).click();
  await page.getByRole('button', { name: 'Apply' }).click();
  await expect(page.getByText('Doctor Accounts (04)')).toBeVisible();
  await untilKept(1);
  await page.getByRole('radio', { name: 'Leave' }).click();
  await expect(page.getByText('Doctor Accounts (01)')).toBeVisible();
  await expect(page.getByText('On Vacation')).toBeVisible();
  await untilKept(2);
  await page.getByRole('radio', { name: 'Out' }).click();
  await expect(page.getByText('Doctor Accounts (04)')).toBeVisible();
  await untilKept(3);

  await page.reload();
  await openAccounts(page);
  await expect(page.getByText('Doctor Accounts (04)')).toBeVisible();
  await expect(page.getByRole('switch').first()).toHaveAccessibleName('Dr. Rohan Deshpande is in');
  await expect(page.getByRole('button', { name: 'Filter, set' })).toBeVisible();
});

test('nothing that fails is lost or looks like a result', async ({ page, backend, enter }) => {
  const { faults } = backend.practice;
  const refusal = { statusCode: 500, message: 'Not now' };
  await enter('clinicStaff');
  await openAccounts(page);

  faults.add({ operation: ROOM, times: 1, reply: refusal });
  await page.getByRole('button', { name: 'Edit room' }).first().click();
  await page.getByLabel('Room name').fill('C7');
  await page.getByRole('button', { name: 'Done' }).click();
  await expect(page.getByText('Not now')).toBeVisible();
  await expect(page.getByLabel('Room name')).toHaveValue('C7');

  faults.add({ operation: 'GET api/v1/doctor-appointment-day-count', times: 1, reply: refusal });
  await page
    .getByRole('button', { name: /^Appointments of/ })
    .first()
    .click();
  await expect(page.getByText('The appointments could not be counted')).toBeVisible();
  await page.getByRole('button', { name: 'Try Again' }).click();
  await expect(page.getByText(/^\d+ Appointments Booked/)).toBeVisible();
  await page.keyboard.press('Escape');

  await page.getByRole('button', { name: 'Search', exact: true }).click();
  const field = searchField(page);
  await field.fill('nobody');
  await expect(page.getByText('No Accounts', { exact: true })).toBeVisible();
  await field.fill('');
  await field.fill('n');
  await page.getByLabel('Clear search').click();
  await expect(room(page, 'Dr. Ananya Iyer')).toBeVisible();

  faults.add({ operation: ACCOUNTS, reply: refusal });
  await field.fill('Rohan');
  await expect(page.getByText('The accounts could not be loaded')).toBeVisible();
  faults.clear();
  await page.getByRole('button', { name: 'Try Again' }).click();
  await expect(room(page, 'Dr. Rohan Deshpande')).toBeVisible();
});
