/*
 * Drives the medical updates and the webinars through the browser: swiping, listing, searching,
 * sharing, registering and joining. Tests enter as a doctor or as staff, move about by the menu or
 * by address, and check both what is visible and which requests were made. Faults make chosen
 * requests fail, holds keep them unanswered, and a switch in the page takes the network away.
 * Faults with `times: 1` are used up by one request, so their order against the steps matters;
 * those without it last for the rest of the test. The webinar tests also move the clock, because
 * joining depends on the time left.
 */
import type { Page } from '@playwright/test';
import { untilHomeStands } from './home';
import { pressOkay, scrollToFoot } from './screens';
import { expect, expectRoute, losAngeles, press, test } from './support';
import { nextWebinar } from './visits/updates';

const HOME = 'MultipleDoctorAccountDashboardScreen';
const SECTIONS = 'POST api/v1/journals/med_display';
const LISTING = 'POST api/v1/journals/listing_page';
const REACTIONS = 'POST api/v1/journals/reactions';
const SEARCH = 'POST api/v1/journals/search';
const FEVER = 'Fever & rash in the monsoon: the #1 diagnosis we miss';

/**
 * `exact` makes a string match the whole name, so 'Register' misses longer names. It has no effect
 * on a regular expression, which is how /^Monsoon/ finds a button by its beginning.
 */
const button = (page: Page, name: string | RegExp) =>
  page.getByRole('button', { name, exact: true });
/**
 * Ignores hidden matches, such as the same words on a screen that stays in the document beneath
 * the present one.
 */
const shown = (page: Page, text: string | RegExp) => page.getByText(text).filter({ visible: true });
const loaders = (page: Page) => page.getByRole('progressbar', { name: 'Loading' });
const setNetwork = (page: Page, isOn: boolean) =>
  page.evaluate((state) => window.noverraDevice.setNetwork(state), isOn);
const lastOpened = (page: Page) => page.evaluate(() => window.noverraDevice.record.opened.at(-1));

async function fromMenu(page: Page, name: string) {
  await press(page, 'Menu');
  await page.getByRole('menuitem', { name }).click();
}

/** Turns the wheel until this is on the screen; back a little first, for it may stand at an end. */
async function scrollTo(page: Page, text: string) {
  // The wheel acts on whatever lies under the pointer, so the pointer must first stand over the
  // list.
  await page.mouse.move(200, 400);
  await expect(async () => {
    await page.mouse.wheel(0, -50);
    await page.mouse.wheel(0, 1500);
    // The short limit ends a round quickly, so that the wheel turns again at once while the text
    // is still out of sight.
    await expect(shown(page, text)).toBeVisible({ timeout: 200 });
  }).toPass({ intervals: [0], timeout: 60_000 });
}

test('a doctor swipes, filters, pages and likes, in a dark that stays here', async ({
  page,
  enter,
  calls,
  fault,
}) => {
  await enter('doctor');
  await untilHomeStands(page, 'doctor');
  await fromMenu(page, 'NVR MED UPDATES');
  const top = page.getByTestId('top card');
  // `dx` is counted from the point where the card is gripped, 180 from its left edge: 80 ends at
  // 260, and -170 ends at 10, still on the card. The twelve steps give the page a movement to
  // follow instead of one jump.
  const drag = async (dx: number) => {
    await top.hover({ position: { x: 180, y: 100 } });
    const { x, y } = (await top.boundingBox())!;
    await page.mouse.down();
    await page.mouse.move(x + 180 + dx, y + 100, { steps: 12 });
    await page.mouse.up();
  };
  await expect(top).toContainText('Home readings');
  await drag(80);
  await drag(-170);
  await expect(top).toContainText('Metformin');
  await press(page, 'Swipe right');
  await expect(top).toContainText('Dengue');
  await press(page, 'Settings');
  await page.getByRole('radio', { name: 'Dark' }).click();
  await expect(top).toHaveCSS('background-color', 'rgb(42, 44, 61)');
  await press(page, 'View article');
  await expect(page.getByRole('heading', { name: 'Dengue: when to admit' })).toBeVisible();
  await press(page, 'Go back');

  await press(page, 'View More, Med For You');
  await expectRoute(page, 'MedUpdatesListing');
  await expect(page.getByRole('heading', { name: 'Med For You', exact: true })).toBeVisible();
  // The button's name carries its state and its count, so one press turns 'Like, 2' into 'Liked,
  // 3'.
  await button(page, 'Like, 2').first().click();
  await expect(button(page, 'Liked, 3')).toBeVisible();
  await expect.poll(() => calls(REACTIONS).length).toBe(1);
  // Set after the first like has gone through. The refused press that follows must show the
  // message and leave the count at 3.
  fault(REACTIONS, { reply: { statusCode: 500, message: 'Not now' } });
  await press(page, 'Liked, 3');
  await expect(page.getByText('Not now')).toBeVisible();
  await expect(button(page, 'Liked, 3')).toBeVisible();

  // The first page has already arrived, so this failure meets the request for the second.
  fault(LISTING, { http: 503, times: 1 });
  await scrollTo(page, 'The brown-bag review');
  // Three requests so far. Losing the network, getting it back and opening the filter must not add
  // a fourth.
  const asked = calls(LISTING).length;
  // The second page has failed once, and scrolling has asked for it again.
  expect(calls(LISTING).map(({ body }) => Object(body).page_index)).toEqual([1, 2, 2]);
  await setNetwork(page, false);
  await expect(shown(page, 'Something is wrong with network')).toBeVisible();
  await setNetwork(page, true);
  await expect(button(page, 'Liked, 3')).toBeVisible();
  await press(page, 'Filter');
  expect(calls(LISTING)).toHaveLength(asked);

  await page.getByRole('radio', { name: 'Cardiologist' }).click();
  await page.getByRole('tab', { name: 'Journal Type' }).click();
  await page.getByRole('radio', { name: 'Paid' }).click();
  await press(page, 'Apply');
  await expect(button(page, 'Four drugs for heart failure in four weeks')).toBeVisible();
  await expect(button(page, 'Heart attacks before forty')).toHaveCount(0);
  // Two choices on two tabs cost one request, sent by 'Apply': three become four.
  expect(calls(LISTING)).toHaveLength(asked + 1);
  await press(page, 'Filter, set');
  await press(page, 'Reset All');
  await expect(button(page, FEVER)).toBeVisible();
  await press(page, 'Go back');
  // The like was given in the listing, and the screen before it must show the same count.
  await expect(button(page, 'Liked, 3')).toBeVisible();

  await page.goBack();
  await expectRoute(page, HOME);
  await press(page, 'Menu');
  // White letters here would mean that the dark chosen for the updates had spread to the menu on
  // the home screen.
  await expect(page.getByRole('menuitem', { name: 'WEBINAR' }).getByText('WEBINAR')).not.toHaveCSS(
    'color',
    'rgb(255, 255, 255)',
  );
  await page.getByRole('menuitem', { name: 'NVR MED UPDATES' }).click();
  await expect(top).toHaveCSS('background-color', 'rgb(42, 44, 61)');
});

/** No code is agreed for "there is none", and HTTP 204 has no body at all. */
test('a doctor who has nothing yet reads so, whatever code says it', async ({
  page,
  enter,
  fault,
}) => {
  // The refusal's own message is what the screen has to show, in place of a general error.
  const hasNone = (operation: string, message: string) =>
    fault(operation, { reply: { statusCode: 400, message } });
  hasNone('POST doctor/get-upcoming-webinars', 'No webinar is planned');
  fault('POST doctor/get-past-webinars', { reply: '' });
  hasNone(LISTING, 'Nothing for this speciality');
  hasNone('GET doctor/get-content-feeds', 'You have shared nothing');
  const open = (route: string, params?: object) =>
    page.evaluate(([name, given]) => window.noverraTour.open(name, given), [
      route,
      params,
    ] as const);
  await enter('doctor');
  await untilHomeStands(page, 'doctor');
  await open('WebinarScreen');
  await expect(shown(page, 'No webinar is planned')).toBeVisible();
  await page.getByRole('tab', { name: 'Past Webinars' }).click();
  await expect(shown(page, 'No Past Webinars')).toBeVisible();
  await open('MedUpdatesListing', { med_type: 'med_for_you', title: 'Med For You' });
  await expect(shown(page, 'Nothing for this speciality')).toBeVisible();
  await open('PEMScreen');
  await expect(shown(page, 'You have shared nothing')).toBeVisible();
});

test('an article is found and requested, and leads on to another', async ({
  page,
  enter,
  fault,
  calls,
}) => {
  await enter('doctor');
  await untilHomeStands(page, 'doctor');
  await fromMenu(page, 'NVR MED UPDATES');
  await expect(page.getByTestId('top card')).toBeVisible();
  await press(page, 'Search');
  // The first page is refused once; so is the second, which the list may ask for at once.
  for (const met of [{ reply: { statusCode: 500 } }, {}, { http: 503 }]) {
    // The faults are used in this order: a 500 for page one, an ordinary answer for its repeat,
    // then a 503 for page two. That fits the pages asked for below: 1, 1, 2.
    fault(SEARCH, { ...met, times: 1 });
  }
  await page.getByRole('searchbox').fill('in');
  await press(page, 'Try Again');
  await expect(page.getByText('40 Articles')).toBeVisible();
  await scrollToFoot(page, shown(page, 'More articles could not be loaded'));
  // Only the first page was asked for twice: the list does not ask again by itself.
  expect(calls(SEARCH).map(({ body }) => Object(body).page_index)).toEqual([1, 1, 2]);
  await press(page, 'Try Again');
  await scrollTo(page, 'The brown-bag review');
  await page.getByRole('searchbox').fill('hba1c <7');
  // Without `exact` this would also match inside a larger count, such as '21 Articles'.
  await expect(page.getByText('1 Article', { exact: true })).toBeVisible();
  await press(page, 'HbA1c <7% in older adults: is lower still better?');

  // Fails one request, so the first press must show the refusal without the words of success, and
  // the second press succeeds.
  fault('POST api/v1/articles/requests', { reply: { statusCode: 500, message: 'Full' }, times: 1 });
  await press(page, 'Request Full Article');
  // 'Request Full Article' contains the same word, so the match has to be exact.
  await expect(page.getByText('Full', { exact: true })).toBeVisible();
  await expect(page.getByText('placed successfully')).toHaveCount(0);
  await press(page, 'Request Full Article');
  await expect(page.getByText('placed successfully')).toBeVisible();
  await expectRoute(page, 'InnerWebviewScreen');
  await press(page, 'Go back');
  await press(page, FEVER);
  await expect(page.getByRole('heading', { name: FEVER })).toBeVisible();
});

test('an article is shared, and its link opens it elsewhere', async ({
  page,
  backend,
  enter,
  enterBeside,
  fault,
}) => {
  await enter('doctor');
  await untilHomeStands(page, 'doctor');
  await fromMenu(page, 'NVR MED UPDATES');
  await press(page, 'View More, Med For You');
  await expectRoute(page, 'MedUpdatesListing');
  await press(page, FEVER);
  await expect(page.getByRole('heading', { name: FEVER })).toBeVisible();

  await press(page, 'Share Journal');
  const link = await page.getByText(/\/s\/\d+$/).innerText();
  await press(page, 'Copy');
  await expect(page.getByText('Link copied')).toBeVisible();
  // Set on the context, so that it also covers a tab opened by the press. The messenger's page is
  // not loaded, while the address asked for can still be read from the device's record.
  await page.context().route(/\/send\/\?text=/, (messenger) => messenger.abort());
  await press(page, 'WhatsApp');
  await expect.poll(() => lastOpened(page)).toContain(encodeURIComponent(`${link} to read more!`));
  fault('POST api/v1/journals/share_content', {
    reply: { statusCode: 400, message: 'No credit' },
    times: 1,
  });
  await press(page, 'SMS');
  await page.getByLabel('Enter mobile number').fill('+91 98765 00002');
  await press(page, 'Share');
  await expect(page.getByText('No credit')).toBeVisible();
  await press(page, 'Email');
  // The closing comma is typed as a separator and must not become part of the recipient, as the
  // message below shows.
  await page.getByLabel('Enter email id').pressSequentially('a@clinic.in,');
  await press(page, 'Share');
  await expect(page.getByText('The article has been shared.')).toBeVisible();
  // An array here must match in length too, so the refused SMS may not have left a message beside
  // the email.
  expect(backend.practice.signIn.messages).toMatchObject([
    { to: 'a@clinic.in', text: expect.stringContaining('/clinic/description/med_for_you/8') },
  ]);

  const other = await enterBeside('busyDoctor');
  await other.goto(link);
  await other.getByRole('heading', { name: FEVER }).waitFor();
});

test('neither a missing network nor a slow answer locks anybody out', async ({
  page,
  enter,
  fault,
  hold,
}) => {
  await enter('doctor');
  await untilHomeStands(page, 'doctor');
  // The screen's code is at hand, as it always is on a phone.
  await fromMenu(page, 'NVR MED UPDATES');
  await expect(page.getByTestId('top card')).toBeVisible();
  // This search stays unanswered to the end of the test, so leaving the screen and using the home
  // must work without it.
  const search = hold(SEARCH);
  await press(page, 'Search');
  await page.getByRole('searchbox').fill('in');
  await search.reached();
  await page.goBack();
  await fromMenu(page, 'HOME');
  await expectRoute(page, HOME);
  await untilHomeStands(page, 'doctor');

  await setNetwork(page, false);
  await fromMenu(page, 'NVR MED UPDATES');
  await expect(shown(page, 'Refresh The Page')).toBeVisible();
  // Settings must open and close even though the updates behind them have not loaded.
  await press(page, 'Settings');
  await press(page, 'Close');
  // Must be in place before the network returns, because the screen then asks again by itself. An
  // answer without data has to read as an empty list.
  fault(SECTIONS, { reply: { statusCode: 200, data: null }, times: 1 });
  await setNetwork(page, true);
  await expect(shown(page, 'No Med Updates')).toBeVisible();

  fault(SECTIONS, { http: 503, times: 1 });
  await press(page, 'Filter');
  await press(page, 'Apply');
  await expect(shown(page, 'The updates could not be loaded')).toBeVisible();
  // Keeps the retry waiting, so the loader is sure to be seen and the way back is tried while it
  // turns.
  const sections = hold(SECTIONS);
  await press(page, 'Try Again');
  await sections.reached();
  await expect(loaders(page)).toBeVisible();
  await page.goBack();
  await expectRoute(page, HOME);
  await fromMenu(page, 'WEBINAR');
  await expect(button(page, /^Monsoon/)).toBeVisible();

  // The updates still wait for their sections, beneath the webinars.
  await setNetwork(page, false);
  await fromMenu(page, 'NVR MED UPDATES');
  await fromMenu(page, 'WEBINAR');
  await setNetwork(page, true);
  // `from` is measured inside the button, but `to` is a position on the page. The first call drags
  // to the right and the second to the left, which must end at the past webinars.
  const swipe = async (from: number, to: number) => {
    await button(page, /, Know More$/)
      .first()
      .hover({ position: { x: from, y: 30 } });
    await page.mouse.down();
    await page.mouse.move(to, 160, { steps: 8 });
    await page.mouse.up();
  };
  await swipe(40, 300);
  await swipe(280, 60);
  await expect(button(page, 'View Webinar')).toBeVisible();
});

test.describe(() => {
  // Inside this group the setting applies to the one test below and leaves the others in their
  // usual time zone.
  test.use(losAngeles);

  test('a doctor abroad registers, waits in the lobby and joins when the door opens', async ({
    page,
    backend,
    enter,
    clock,
    fault,
  }) => {
    await enter('doctor');
    await untilHomeStands(page, 'doctor');
    await fromMenu(page, 'WEBINAR');
    await expect(page.getByText(/^Starts in 00: \d\d : \d\d/)).toBeVisible();
    // The start that the test clock calls 11:13 is 12 hours 30 minutes earlier on this doctor's
    // clock: 10:43 PM on the evening before.
    await expect(page.getByText('10:43 PM - 11:43 PM')).toBeVisible();
    fault('POST doctor/webinar-registration', {
      reply: { statusCode: 500, message: 'No seats left' },
      times: 1,
    });
    await button(page, 'Register').first().click();
    // The button stands beside the alert and not within it, so the search goes up to the parent
    // they share.
    const snackbar = page.getByRole('alert').filter({ hasText: 'No seats left' }).locator('..');
    await expect(snackbar.getByRole('button', { name: 'Okay' })).toBeVisible();
    await button(page, 'Register').first().click();
    await expect(page.getByText(/Thank you for registering.*Insulin made simple/)).toBeVisible();
    await pressOkay(page);
    await expect(page.getByText('Starts in 09 days')).toBeVisible();

    await page.getByRole('tab', { name: 'Past Webinars' }).click();
    await press(page, 'View Webinar');
    await expect(button(page, 'Speakers')).toBeVisible();
    await expect(button(page, 'Join Now')).toHaveCount(0);
    await press(page, 'Open Reading the ECG');
    await expectRoute(page, 'FileViewer');

    await page.goto(`${backend.url}/doctor/account/webinars/know-more/${nextWebinar(backend).id}`);
    await press(page, 'Speakers');
    await expect(page.getByText('Dr. Farah Siddiqui')).toBeVisible();
    // Two quick presses must open one lobby. At the end a single 'Go back' has to reach the page
    // with 'Join Now', which a second lobby would cover.
    await button(page, 'Join Now').dblclick();
    await expect(page.getByRole('timer')).toHaveText(/in 00 Hours: \d\d Minutes : \d\d Seconds/);
    await expect(button(page, 'Join Webinar')).toBeDisabled();
    // Nothing is pressed here: the testimonials must move on by themselves within the time
    // allowed.
    await expect(page.getByRole('radio', { name: 'Testimonial 2 of 3' })).toBeChecked({
      timeout: 15_000,
    });
    await press(page, 'Lobby menu');
    await press(page, 'Panelists');
    await expect(shown(page, 'About The Panelist')).toBeVisible();
    // Leaves 4 minutes 59 seconds until 11:13:00, and the button that was disabled before can now
    // be pressed.
    await clock.moveTo('2026-03-18 11:08:01');
    await press(page, 'Join Webinar');
    await expect.poll(() => lastOpened(page)).toContain(`meeting=${nextWebinar(backend).id}`);
    await page.bringToFront();

    await press(page, 'Go back');
    await press(page, 'Close');
    await clock.moveTo('2026-03-18 11:13:00');
    await expect(page.getByRole('timer')).toHaveText('Webinar Started');
    await press(page, 'Go back');
    await expect(button(page, 'Join Now')).toBeVisible();
  });
});

test('staff read of a webinar, and register and join only with the rights', async ({
  page,
  backend,
  enter,
  enterBeside,
  clock,
  fault,
  hold,
}) => {
  await enter('staff');
  // One minute before the start the hour no longer prevents joining, so the disabled buttons below
  // come from the missing rights.
  await clock.moveTo('2026-03-18 11:12:00');
  await page.goto(`${backend.url}/doctor/account/webinars`);
  await button(page, /^Monsoon/).waitFor();
  await expect(button(page, 'Register').first()).toBeDisabled();
  fault('POST doctor/get-webinar', { http: 503, times: 1 });
  await button(page, /^Monsoon/).click();
  await expect(shown(page, 'The webinar could not be loaded')).toBeVisible();
  // Going offline and back must load the webinar again without a press on any button.
  await setNetwork(page, false);
  await setNetwork(page, true);
  await expect(button(page, 'Speakers')).toBeVisible();
  await expect(button(page, 'Join Now')).toHaveCount(0);
  await press(page, 'Go back');
  await button(page, 'Go to webinar').first().click();
  await expect(page.getByRole('timer')).toBeVisible();
  await expect(button(page, 'Join Webinar')).toBeDisabled();

  // Granted before the second session begins, so that it has the rights from its start.
  backend.practice.records.staff.get('5001')!.permission = {
    register_for_upcoming_webinar_allow: true,
    join_webinar_allow: true,
  };
  const entitled = await enterBeside('staff');
  await entitled.goto(`${backend.url}/doctor/account/webinars`);
  await button(entitled, 'Register').first().click();
  await pressOkay(entitled);
  // Set before the webinar is opened, so the request for the meeting's link is caught whichever
  // screen sends it.
  const meeting = hold('POST doctor/get-webinar-meeting-details');
  await button(entitled, /^Monsoon/).click();
  await press(entitled, 'Join Now');
  // The door is open, but a press would lead nowhere before the link has come.
  await expect(entitled.getByRole('timer')).toHaveText(/Minutes|Started/);
  // The rights and the hour both allow joining now, which leaves the held answer as the reason;
  // releasing it makes the next press work.
  await expect(button(entitled, 'Join Webinar')).toBeDisabled();
  meeting.release();
  await press(entitled, 'Join Webinar');
  await expect.poll(() => lastOpened(entitled)).toContain(`meeting=${nextWebinar(backend).id}`);
});
