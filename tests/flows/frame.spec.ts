/*
 * Tests what lies around the screens: the notice shown when drawing throws, the browser's Back,
 * the column in a wide window and the alert of an update. Routes are opened directly through
 * window.noverraTour where the way there does not matter. Going back takes effect some time after
 * the call, so a test waits for the visible result and then for ready before it goes back again.
 */
import type { Page } from '@playwright/test';
import { untilDayStands } from './home';
import { expect, expectRoute, press, test } from './support';

const FAILED = 'This screen could not be shown';
const SCHEDULES = 'POST api/v1/schedules_with_delay';

/**
 * Returns before the browser has moved, so what follows has to wait for the outcome.
 */
const back = (page: Page) => page.evaluate(() => history.back());
/** The application has taken a press and stands ready for the next. */
const ready = (page: Page) => page.waitForFunction(() => history.state?.takesBack);
const card = (page: Page) => page.getByText('Patient Details').first();

// Each test begins with fresh records, without the busy day and the large clinic.
test.beforeEach(({ backend }) => backend.practice.reset({ busyDay: 0, largeClinic: 0 }));

test('a screen that throws says so, and can be tried again', async ({ page, backend, enter }) => {
  const { faults } = backend.practice;
  await enter('doctor');
  await untilDayStands(page);
  // The reply claims success, so the screen accepts it and fails on the null entry while drawing.
  // It counts once, so "Try Again" gets a proper list.
  faults.add({ operation: SCHEDULES, times: 1, reply: { statusCode: 200, schedules: [null] } });
  await press(page, 'Mark Delay');
  await expect(page.getByText(FAILED)).toBeVisible();
  await expect(page.getByRole('dialog')).toHaveCount(0);
  // Nothing offers a way back here, unlike in the next test, where the screen was opened over
  // another.
  await expect(page.getByRole('button', { name: 'Go back' })).toHaveCount(0);
  await press(page, 'Try Again');
  await expect(card(page)).toBeVisible();
});

test('the screen below one that throws is still there', async ({ page, enter }) => {
  await enter('doctor');
  await untilDayStands(page);
  // Without the account that it is to show.
  await page.evaluate(() => window.noverraTour.open('MultiDoctorAccViewDetails'));
  await expect(page.getByText(FAILED)).toBeVisible();
  await press(page, 'Go back');
  await expect(card(page)).toBeVisible();
});

test('after a throw above the screens the application starts again', async ({
  page,
  backend,
  enter,
}) => {
  await page.route('**/auth/*login*', (route) =>
    route.fulfill({ json: { statusCode: 500, message: 'Refused' } }),
  );
  await enter(null);
  // The browser fails to draw the snackbar, which lies above the screens.
  const mend = await page.evaluateHandle(() => {
    // Kept for two uses: passing other texts on, and putting the property back at the end.
    const sound = Object.getOwnPropertyDescriptor(Node.prototype, 'textContent')!;
    // Replaces the setter alone. The property exists already, so the getter and the right to
    // redefine it stay as they are.
    Object.defineProperty(Node.prototype, 'textContent', {
      set(text) {
        if (text === 'Refused') throw new Error('Not drawn');
        // Called with the node itself; the setter is a method and not an arrow function so that
        // "this" is that node.
        sound.set!.call(this, text);
      },
    });
    // A function cannot be sent out of the page, so evaluateHandle leaves it there and gives a
    // handle to it.
    return () => Object.defineProperty(Node.prototype, 'textContent', sound);
  });
  await press(page, 'Doctor Login');
  await page.getByLabel('Enter Phone Number').last().fill('9876500001');
  await page.getByRole('textbox', { name: 'Enter Password' }).fill('namaste');
  await press(page, 'Continue');
  await expect(page.getByText(FAILED)).toBeVisible();
  // Mended before the new start, so that this is drawn by a sound browser.
  await mend.evaluate((restore) => void restore());
  await press(page, 'Try Again');
  await expect(page.getByText('Have A Doctor Link?')).toBeVisible();
  // A link from outside must still be heard after the application has started again.
  await page.evaluate((url) => window.noverraDevice.openLink(url), `${backend.url}/patient/login`);
  await expectRoute(page, 'PatientLogin');
});

test('the browser’s Back closes a sheet, then a screen, then leaves', async ({
  page,
  backend,
  enter,
}) => {
  // Gives the history an entry before the application, to which the last Back must lead.
  await page.goto(`${backend.url}/pages/investors`);
  await enter(null);
  await press(page, 'Doctor Login');
  await expectRoute(page, 'DoctorLogin');
  await page.evaluate(() => window.noverraTour.open('Gallery', {}));

  // A screen's own dialog, and a modal window.
  for (const [opener, role] of [
    ['Dialog', 'alertdialog'],
    ['Date of Birth: 05/03/1990', 'dialog'],
  ] as const) {
    await press(page, opener);
    await expect(page.getByRole(role).first()).toBeVisible();
    await back(page);
    await expect(page.getByRole(role)).toHaveCount(0);
    // Back has closed what lay on top and left the screen itself open.
    await expectRoute(page, 'Gallery');
    await ready(page);
  }
  // In the reverse order of opening: from the gallery to the login of the doctor, then to the
  // first screen.
  for (const route of ['DoctorLogin', 'Login']) {
    await back(page);
    await expectRoute(page, route);
    await ready(page);
  }
  await back(page);
  await expect(page).toHaveURL(/investors$/);
});

/** Nor does the browser of the tests tell it. */
test('a PDF lies under no spinner where its frame never tells that it has loaded', async ({
  page,
  enter,
}) => {
  await enter('doctor');
  await untilDayStands(page);
  await page.evaluate(() =>
    window.noverraTour.open('FileViewer', { isBase64: true, fileData: btoa('%PDF-') }),
  );
  await expect(page.locator('iframe[title="Document"]')).toBeVisible();
  await expect(page.getByRole('progressbar')).toHaveCount(0);
});

test('a wide window shows the application and its modals in a column', async ({ page, enter }) => {
  await page.setViewportSize({ width: 1600, height: 900 });
  await enter('clinicStaff');
  await untilDayStands(page);
  // Set before the tab is opened, so that the queue shows its hint.
  await page.evaluate(() =>
    localStorage.setItem('persistent/isFreshLoginShowQueueGuidance', 'true'),
  );
  await page.getByRole('tab', { name: 'Queue' }).click();
  // The column is 820 wide and centred: (1600 - 820) / 2 leaves 390 on the left.
  const column = { x: 390, y: 0, width: 820, height: 900 };
  expect(await page.locator('#root').boundingBox()).toEqual(column);
  await expect.poll(() => page.locator('[aria-modal]').boundingBox()).toEqual(column);
  // The hint's arrow starts below the button that it has measured.
  const filter = (await page.getByRole('button', { name: 'Filter' }).first().boundingBox())!;
  const arrow = (await page.locator('[aria-modal] svg').last().boundingBox())!;
  // A precision of -1 allows a difference of less than 5 pixels. The point compared lies 10 pixels
  // from the arrow's left edge.
  expect(arrow.x + 10).toBeCloseTo(filter.x + filter.width / 2, -1);
  await press(page, 'OK');

  // This drawer is as wide as the screen that the application believes in.
  await page.evaluate(() => window.noverraTour.open('Gallery', {}));
  await press(page, 'Drawer');
  const widest = () =>
    page.evaluate(() =>
      Math.max(...Array.from(document.querySelectorAll('body div'), (each) => each.clientWidth)),
    );
  // At 700 the window is narrower than the column and is filled entirely; at 1200 the limit of 820
  // holds again. The open drawer must follow both changes.
  for (const [width, shown] of [
    [1600, 820],
    [700, 700],
    [1200, 820],
  ]) {
    await page.setViewportSize({ width, height: 900 });
    await expect.poll(widest).toBe(shown);
  }
});

test('the alert of an update can be skipped, unless it is forced', async ({
  page,
  backend,
  enter,
}) => {
  const alert = page.getByRole('alertdialog', { name: 'App Update Required!' });
  await page.route('**/pages/*-lookup*', (route) =>
    route.fulfill({ json: { results: [{ version: '99.0.0' }] } }),
  );
  await enter('doctor');
  // A list checks number and order too, so there is no third button.
  await expect(alert.getByRole('button')).toHaveText(['Skip', 'Update']);
  // Neither a click beside the alert nor Escape may close it, as "Skip" is still to be pressed
  // below.
  await page.mouse.click(5, 5);
  await page.keyboard.press('Escape');
  await page.keyboard.press('Escape');
  // A Back that came after the alert had gone would leave the application.
  await page.evaluate(
    () =>
      new Promise<void>((taken) => {
        // Listens before going back, so the promise ends only when the Back has reached the page.
        addEventListener('popstate', () => taken(), { once: true });
        history.back();
      }),
  );
  await ready(page);
  await press(page, 'Skip');
  await expect(alert).toHaveCount(0);
  await expect(card(page)).toBeVisible();

  // Lasts beyond one request, so the reloaded application meets it; "Skip" is then no longer
  // offered.
  backend.practice.faults.add({
    operation: 'POST public/application-force-update',
    reply: { statusCode: 200, force_update: 'true' },
  });
  await page.reload();
  await expect(alert.getByRole('button')).toHaveText(['Update']);
  await press(page, 'Update');
  await expect
    .poll(() => page.evaluate(() => window.noverraDevice.record.opened))
    .toEqual([`${backend.url}/pages/play-store`]);
  // Opening the store does not release the application: a forced alert stays.
  await expect(alert).toBeVisible();
});
