import { expect, press, test } from './support';

const SCREEN = '**/js/web/MultipleDoctorAccountDashboard-*.js';

test('a screen whose code is lost opens with the next try', async ({ page, enter }) => {
  await page.route(SCREEN, (route) => route.abort());
  await enter('doctor');
  await expect(page.getByText('Something is wrong with network')).toBeVisible();
  await page.unroute(SCREEN);
  await press(page, 'Try Again');
  await expect(page.getByText('Patient Details').first()).toBeVisible();
});
