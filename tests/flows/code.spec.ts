import { expect, press, test } from './support';

const SHARED = '**/js/web/shared-*.js';

test('"Login" comes with one script, and the day without the calendar', async ({
  page,
  backend,
  enter,
}) => {
  const scripts: string[] = [];
  page.on('request', (request) => {
    // The remote log signs its records whenever it has some.
    if (/\/js\/web\/(?!cloudLogSigner)/.test(request.url())) scripts.push(request.url());
  });
  await page.goto(backend.url);
  await expect(page.getByText('Have A Doctor Link?')).toBeVisible();
  expect(scripts).toHaveLength(1);

  await enter('doctor');
  await expect(page.getByText('Patient Details').first()).toBeVisible();
  const code = await Promise.all(
    [...new Set(scripts)].map(async (url) => (await page.request.get(url)).text()),
  );
  expect(code.join().includes('enableSwipeMonths')).toBe(false);
});

test('a screen of whose code a part is lost opens with the next try', async ({ page, enter }) => {
  await page.route(SHARED, (route) => route.abort());
  await enter('doctor');
  await expect(page.getByText('Something is wrong with network')).toBeVisible();
  await page.unroute(SHARED);
  await press(page, 'Try Again');
  await expect(page.getByText('Patient Details').first()).toBeVisible();
});
