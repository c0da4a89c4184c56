import { people } from '../signIn';
import { untilDayStands } from './home';
import { press, test } from './support';

/** The application on a laptop. */

test.use({ hasTouch: false, viewport: { width: 1280, height: 720 } });

test('number, Tab, password, Enter: signed in, whoever moved the focus', async ({
  page,
  backend,
}) => {
  await page.goto(backend.url);
  await press(page, 'Doctor Login');
  await page.getByLabel('Enter Phone Number').last().click();
  await page.keyboard.type(people.doctor[1], { delay: 20 });
  await page.keyboard.press('Tab');
  await page.keyboard.type('namaste', { delay: 20 });
  await page.keyboard.press('Enter');
  await untilDayStands(page);
});
