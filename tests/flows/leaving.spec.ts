import type { Page } from '@playwright/test';
import { untilDayStands } from './home';
import { openOverHome, pressOkay, untilUnveiled } from './screens';
import { expect, expectRoute, press, test } from './support';

const HOME = 'MultipleDoctorAccountDashboardScreen';

/** Somebody who waits under the loader, and presses the back key. */

const covered = (page: Page) =>
  expect(page.getByRole('progressbar', { name: 'Loading', exact: true })).toBeVisible();

test('the back key waits for a change on its way, but not for ever', async ({
  page,
  backend,
  enter,
  hold,
  clock,
}) => {
  const save = 'POST api/v1/doctor/add-edit-vitals';
  const [visit] = backend.practice.records.appointments.where(
    ({ doctor_id }) => doctor_id === '2001',
  );
  const addWeight = async (weight: string) => {
    await openOverHome(page, 'doctor', 'AddOrEditVitals', { appointmentId: visit.id });
    await page.getByRole('textbox', { name: 'Weight' }).fill(weight);
    await press(page, 'Save');
  };
  await enter('doctor');
  const saving = hold(save, { times: 1 });
  await addWeight('70');
  // The loader came up before; the home's answers below may lift it at any time.
  await saving.reached();
  await page.goBack();
  await expectRoute(page, 'AddOrEditVitals');
  saving.release();
  await pressOkay(page);
  await expectRoute(page, HOME);

  const lost = hold(save, { times: 1 });
  await addWeight('71');
  await lost.reached();
  await clock.moveBy(31_000);
  await page.goBack();
  await expectRoute(page, HOME);
  await untilDayStands(page);
  lost.release();
});

test('who goes back from an upload takes the loader along', async ({ page, enter }) => {
  const requests: string[] = [];
  page.on('requestfailed', (request) => requests.push(request.url()));
  await page.route('**/storage/', () => {});
  await enter('doctor');
  await openOverHome(page, 'doctor', 'AddShareContent');
  const chooser = page.waitForEvent('filechooser');
  await press(page, 'Upload');
  const uploading = page.waitForRequest('**/storage/');
  await (await chooser).setFiles('backend/assets/education/knee.png');
  await uploading;
  await covered(page);
  await page.goBack();
  await expectRoute(page, HOME);
  await untilDayStands(page);
  expect(requests).toMatchObject([/storage/]);
});

test('a press reaches neither what the loader covers nor a screen that gives way to another', async ({
  page,
  enter,
  hold,
  calls,
}) => {
  const register = 'POST doctor/webinar-registration';
  await enter('doctor');
  await openOverHome(page, 'doctor', 'WebinarScreen');
  const button = page.getByRole('button', { name: 'Register', exact: true }).first();
  await untilUnveiled(page);
  const registering = hold(register, { times: 1 });
  await button.press('Enter');
  await registering.reached();
  await button.press('Enter');
  registering.release();
  await pressOkay(page);
  expect(calls(register)).toHaveLength(1);
  await page.goBack();
  await expectRoute(page, HOME);

  const more = 'More Med For You';
  await openOverHome(page, 'doctor', 'NVRMedDetails', {
    journal_id: 7,
    med_type: 'med_for_you',
    viewMoreTitle: more,
  });
  const next = page
    .getByRole('heading', { name: more })
    .locator('xpath=following::*[@role="button"]')
    .first();
  const title = (await next.getAttribute('aria-label'))!;
  // A slow phone hears the second press before the first has changed the screen.
  await next.evaluate((card: HTMLElement) => {
    card.click();
    card.click();
  });
  const opened = page.getByRole('heading', { name: title });
  await expect(opened).toBeVisible();
  await page.goBack();
  await expect(opened).toHaveCount(0);
});
