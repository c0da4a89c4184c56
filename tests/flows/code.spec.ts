import { untilHomeStands } from './home';
import { expect, expectRoute, press, test } from './support';

const SCREEN = '**/js/web/MultipleDoctorAccountDashboard-*.js';

test('a screen whose code is lost opens with the next try', async ({ page, enter }) => {
  await page.route(SCREEN, (route) => route.abort());
  await enter('doctor');
  await expect(page.getByText('Something is wrong with network')).toBeVisible();
  await page.unroute(SCREEN);
  await press(page, 'Try Again');
  await expect(page.getByText('Patient Details').first()).toBeVisible();
});

test('a screen that can’t be loaded can be left', async ({ page, enter }) => {
  await page.route('**/js/web/AddOrEditVitals-*.js', (route) => route.abort());
  await enter('doctor');
  await untilHomeStands(page, 'doctor');
  await page.evaluate(() => window.noverraTour.open('AddOrEditVitals'));
  await press(page, 'Go back');
  await expectRoute(page, 'MultipleDoctorAccountDashboardScreen');
});
