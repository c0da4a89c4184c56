/*
 * Drives the education library, the composer, the post feed and the search in a real browser,
 * against a backend whose stored records the tests can also read. The helpers at the top look for
 * visible text, buttons and posts, so that a test reads as a list of presses. A test first signs
 * in, then makes requests fail with fault or keeps a reply back with hold, and at the end compares
 * what was sent through calls. The order matters: a fault or hold is set before the press whose
 * request it is to catch, and a refusal that counts once is used up by the first request that
 * meets it.
 */
import type { Page } from '@playwright/test';
import { appointmentRecord } from '../../backend/views';
import { openFromMenu, untilHomeStands } from './home';
import { openOverHome, pressOkay, searchFor } from './screens';
import { expect, expectRoute, losAngeles, press, test } from './support';

/**
 * Method and path together name an operation, in the form that fault, hold and calls take.
 */
const SHARE = 'POST doctor/share-pem-content';
const UPLOAD = 'POST pem/upload-pem-media';
const DIABETES = 'Living well with type 2 diabetes';
const DENGUE = 'Dengue: warning signs that need a doctor today';
const SALT = 'Less salt without less taste';
/**
 * Counts once, so the same press repeated goes through. That is how the tests show that nothing
 * typed was lost: they press again without filling in again. The screens show the message word for
 * word.
 */
const refusal = { times: 1, reply: { statusCode: 500, message: 'Not now' } };

/**
 * The arguments cross into the page as one serialised value, hence the tuple; "as const" keeps the
 * type of each place, so that the name stays a string.
 */
const open = (page: Page, route: string, params?: Record<string, unknown>) =>
  page.evaluate(([name, given]) => window.noverraTour.open(name, given), [route, params] as const);

/**
 * With a string the whole text must match, while a regular expression matches any part of it. The
 * filter drops elements that are in the document but hidden.
 */
const shown = (page: Page, text: string | RegExp) =>
  page.getByText(text, { exact: true }).filter({ visible: true });
const sees = (page: Page, text: string | RegExp) => expect(shown(page, text).first()).toBeVisible();
/**
 * Takes the page or a locator, so a search can be kept to one post. The exact name matters:
 * without it "Like" would also find "Liked", and the tests of a withdrawn like would prove
 * nothing.
 */
const button = (within: Pick<Page, 'getByRole'>, name: string | RegExp) =>
  within.getByRole('button', { name, exact: true });
const choose = (page: Page, name: string) => page.getByRole('menuitem', { name }).click();
/**
 * A part of the name is enough here, unlike in button, so a title finds its row even when the
 * row's name says more.
 */
const tick = (page: Page, name: string) => page.getByRole('checkbox', { name }).first().click();
/**
 * The locator is looked up anew at each use. A constant made from it therefore follows the post
 * through edits, and a count of 0 means that no post with this text is left.
 */
const postOf = (page: Page, text: string) =>
  page.getByRole('article').filter({ hasText: text }).first();

/**
 * For lists that load more as they are scrolled. It has no limit of its own: a text that never
 * comes ends with the timeout of the test.
 */
async function scrollUntil(page: Page, text: string | RegExp): Promise<void> {
  // The wheel turns whatever lies under the pointer, so the pointer must first stand over the
  // list.
  await page.mouse.move(195, 500);
  await expect(async () => {
    // Turns the wheel only while the text is missing, so that the list does not run on past it.
    if ((await shown(page, text).count()) === 0) await page.mouse.wheel(0, 500);
    // The short wait gives a page that is just loading time to draw before the next turn of the
    // wheel.
    await expect(shown(page, text).first()).toBeVisible({ timeout: 300 });
  }).toPass({ intervals: [50] });
}

/** Until the player of the open viewer has moved. */
const plays = (page: Page) =>
  expect
    .poll(() =>
      page
        .getByRole('dialog')
        .getByLabel(/ player$/)
        .evaluate((player: HTMLMediaElement) => player.currentTime),
    )
    .toBeGreaterThan(0);

/**
 * Ends with the finished recording still open. The caller decides: "Continue" takes it over,
 * "Close" drops it.
 */
async function record(page: Page, kind: 'Audio' | 'Video'): Promise<void> {
  await press(page, 'Record');
  await press(page, `Record ${kind}`);
  await press(page, 'Start recording');
  await press(page, 'Stop recording');
  await button(page, 'Record Again').waitFor();
}

/**
 * Returns once the file is chosen, not once it has arrived, so callers wait for its "Open" button.
 * The path is relative to the directory in which the tests are run.
 */
async function upload(page: Page, name: string): Promise<void> {
  // Listens before the press; a chooser that opened earlier would be missed.
  const chooser = page.waitForEvent('filechooser');
  await press(page, 'Upload');
  await (await chooser).setFiles(`backend/assets/education/${name}`);
}

test('the library follows a specialisation that comes late, and an article is saved', async ({
  page,
  enter,
  hold,
}) => {
  // Set before signing in, so that the profile cannot arrive before the library is drawn.
  const profile = hold('POST doctor/get-doctor-profile');
  await enter('doctor');
  await untilHomeStands(page, 'doctor');
  await openFromMenu(page, 'PATIENT EDUCATION');
  await page.getByRole('tab', { name: 'NVR Content' }).click();
  // One diet article is listed while the profile is still held back. After the release the same
  // filter counts two, which shows that the open library took the profile in.
  await sees(page, 'Diet (01)');
  profile.release();
  await press(page, 'View All Trending Patient Content');
  await page.getByRole('radio', { name: 'Diet (02)' }).click();
  await expect(button(page, DENGUE)).toHaveCount(0);
  await press(page, `Save ${SALT}`);
  await sees(page, 'Article saved successfully');
  await expect(button(page, `Remove ${SALT} from saved`)).toBeVisible();
  await press(page, 'Go back');
  await expectRoute(page, 'PEMScreen');
});

test('a doctor picks, records and shares; the patient watches, likes, saves and books', async ({
  page,
  enter,
  enterBeside,
  calls,
}) => {
  // Triples the timeout: two people sign in, and a video is recorded and played.
  test.slow();
  await enter('doctor');
  await untilHomeStands(page, 'doctor');
  await openFromMenu(page, 'PATIENT EDUCATION');
  await press(page, 'Add NVR Content');
  await press(page, 'Search');
  await page.getByRole('searchbox').fill('sleep');
  await sees(page, 'Results (01)');
  await tick(page, 'Sleep better');
  await press(page, 'Continue');
  // Patients can be found by phone number too. "Select All" then ticks just the rows found.
  await page.getByRole('searchbox', { name: /Patient Name/ }).fill('9845023817');
  await tick(page, 'Select All');
  await page.getByRole('searchbox', { name: /Patient Name/ }).fill('');
  // With the search cleared, more patients are listed than are ticked, so "Select All" must go
  // off. The patient found before stays ticked: the request below carries the id 4001.
  await expect(page.getByRole('checkbox', { name: 'Select All' })).not.toBeChecked();
  await press(page, 'Continue');
  await page.getByRole('textbox').fill(' Before bed. ');
  await record(page, 'Video');
  await press(page, 'Continue');
  await sees(page, 'Video Recording');
  // The way over the picker closes the composer and opens a new one.
  await press(page, 'Add NVR Content');
  await press(page, 'Continue');
  await expectRoute(page, 'AddPatientShareContent');
  await press(page, 'Continue');
  // The second click must not send the post twice.
  await button(page, 'Share').dblclick();
  await pressOkay(page);
  await expect(postOf(page, 'Before bed.')).toContainText('You shared with Sunita Kulkarni');
  // An array given to toMatchObject must also agree in length, so this proves a single request.
  // The text has lost the blanks typed around it, and the recording, the text and the patient have
  // outlived the closed composer.
  expect(calls(SHARE)).toMatchObject([
    {
      body: {
        is_recorded: true,
        is_media: false,
        patient_ids: ['4001'],
        shared_text: 'Before bed.',
      },
    },
  ]);

  const patient = await enterBeside('patient', losAngeles);
  await untilHomeStands(patient, 'patient');
  await openFromMenu(patient, 'PATIENT CARE CONTENT');
  const article = postOf(patient, 'Sleep better');
  // The post is moments old. An age in hours would mean that the two pages disagree about the
  // time.
  await expect(article).toContainText(/Just now|(seconds|minutes) ago/);
  await button(article, /^Before bed/).click();
  await press(patient, 'Like');
  await sees(patient, 'Liked Successsfully');
  await press(patient, 'Save Sleep better in four steps');
  await sees(patient, 'Article saved successfully');
  await press(patient, 'Go back');
  // The like was given on the opened post, and the feed below must have taken it over without
  // being loaded again by hand.
  await expect(article).toContainText('1 Like(s)');
  await expect(button(article, 'Liked')).toBeDisabled();
  await press(patient, 'Content Saved By You');
  await press(patient, 'Remove Sleep better in four steps from saved');
  await expect(button(patient, 'Sleep better in four steps')).toHaveCount(0);
  await press(patient, 'Go back');
  // Removing the article from the saved list must reach the feed as well, which offers to save it
  // again.
  await expect(button(article, /^Save Sleep/)).toBeVisible();
  await scrollUntil(patient, 'Book Follow-up');
  await button(patient, 'Before bed.').click();
  await button(patient, /^Open Recorded_Video/).click();
  await plays(patient);
  await press(patient, 'Close');
  await press(patient, 'Go back');
  await press(patient, 'Book Follow-up with Dr. Ananya Iyer');
  await expectRoute(patient, 'DoctorProfile');
});

test('after a call no file or draft is lost to a failure, and the rating follows', async ({
  page,
  backend,
  enter,
  fault,
  calls,
}) => {
  const { records } = backend.practice;
  const visit = records.appointments.find(({ patient_account_id: id }) => id === '40011')!;
  await enter('doctor');
  await openOverHome(page, 'doctor', 'AddNVRContent', {
    isFromAfterConsultation: true,
    isOnHold: true,
    patient_id: '4001',
    appointment: appointmentRecord(records, visit),
  });
  await press(page, 'Write Patient Education Content');
  await upload(page, 'knee.png');
  await expect(button(page, 'Open knee.png')).toBeVisible();

  // Set only after the picture stands, as its upload would otherwise use up the one refusal.
  fault(UPLOAD, refusal);
  await record(page, 'Audio');
  await press(page, 'Continue');
  await sees(page, /could not be uploaded$/);
  await expect(button(page, 'Open knee.png')).toBeVisible();
  // Sends the recording that is already there; nothing is recorded anew.
  await press(page, 'Try Again');
  await sees(page, 'Audio Recording');
  await record(page, 'Audio');
  // Closed without "Continue", this second recording is dropped, and the first one must still be
  // attached and play.
  await press(page, 'Close');
  await button(page, /^Open Recorded_Audio/).click();
  await plays(page);
  await press(page, 'Close');

  fault(SHARE, { times: 1, reply: { statusCode: 500, message: 'Not shared' } });
  await press(page, 'Share');
  await sees(page, 'Not shared');
  // Refused requests are counted as well, so this is the failed attempt alone.
  expect(calls(SHARE)).toHaveLength(1);
  await press(page, 'Share');
  await pressOkay(page);
  await expectRoute(page, 'rateScreen');
  // The picture, the refused recording and its second attempt make three. The recording that was
  // closed adds none.
  expect(calls(UPLOAD)).toHaveLength(3);
  expect(records.sharedPosts.all().at(-1)).toMatchObject({
    patient_ids: ['4001'],
    file: { is_recorded: true, type: 'audio/mpeg' },
  });
});

test('a share for one patient leads back to where the doctor was', async ({
  page,
  enter,
  calls,
}) => {
  // The entry says from where the composer is opened, and with that where "Okay" leads afterwards.
  const share = async (entry: Record<string, unknown>) => {
    await open(page, 'AddNVRContent', { isFromApptHistory: true, ...entry });
    const row = (name: string) => page.getByRole('checkbox', { name });
    // The keywords scroll by themselves, and a press on them is one on the row.
    await row(SALT).getByText(' • ').click();
    await expect(row(SALT)).toBeChecked();
    // What is ticked next must not have moved under the finger.
    const [picked, next] = [await row(SALT).boundingBox(), await row(DIABETES).boundingBox()];
    // The picked row still lies below the other one. Had ticking moved it to the top of the list,
    // its y would now be the smaller.
    expect(picked!.y).toBeGreaterThan(next!.y);
    await press(page, 'Preview');
    await press(page, 'Share');
    await sees(page, 'Patient Education Content Shared!');
  };
  await enter('doctor');
  await untilHomeStands(page, 'doctor');
  await share({ patient_id: '4002' });
  await pressOkay(page);
  await expectRoute(page, 'MultipleDoctorAccountDashboardScreen');

  await untilHomeStands(page, 'doctor');
  await openFromMenu(page, 'MY PATIENTS');
  await press(page, 'Search');
  await searchFor(page, 'Sunita');
  await page.getByRole('button', { name: /^Sunita Kulkarni, / }).click();
  await sees(page, 'Personal Detail');
  await share({ patient_id: '4001', isFromPatientDetails: true });
  // The back key is another "Okay": it shows no post as if it were still to be sent.
  await page.goBack();
  await expectRoute(page, 'MyPatientsDetailScreen');
  await sees(page, /Sunita Kulkarni/);
  await press(page, 'Go back');
  await expectRoute(page, 'MyPatientsScreen');
  expect(calls(SHARE)).toMatchObject([
    { body: { patient_ids: ['4002'] } },
    { body: { patient_ids: ['4001'] } },
  ]);
});

test('a doctor comments, edits, shares again and deletes, and the feed keeps step', async ({
  page,
  backend,
  enter,
  fault,
  hold,
  calls,
}) => {
  const DELETE = 'POST doctor/delete-shared-content';
  // Read before anything is deleted, since its id is needed at the end to show that the record is
  // gone.
  const [stored] = backend.practice.records.sharedPosts.all();
  await enter('doctor');
  await untilHomeStands(page, 'doctor');
  await openFromMenu(page, 'PATIENT EDUCATION');
  const post = postOf(page, DIABETES);
  await button(post, '2 Like(s)').click();
  await sees(page, '+91 9845011246');
  await press(page, 'Close');
  await button(post, '3 Comment(s)').click();

  await press(page, 'Like');
  await sees(page, 'Liked Successsfully');
  fault('POST doctor/add-content-comment', refusal);
  await press(page, 'Comment');
  await page.getByRole('textbox').fill('Fasting, please.');
  await press(page, 'Send');
  await sees(page, 'Not now');
  // A refused comment stays in the box, so the next press sends it without typing.
  await expect(page.getByRole('textbox')).toHaveValue('Fasting, please.');
  await press(page, 'Send');
  await press(page, 'Options of the comment Fasting, please.');
  // A touch beside a menu closes it.
  await page.mouse.click(4, 400);
  await expect(page.getByRole('menu')).toHaveCount(0);
  await press(page, 'Options of the comment Fasting, please.');
  await choose(page, 'Edit Comment');
  await expect(page.getByRole('textbox')).toBeFocused();
  await page.getByRole('textbox').fill('Come fasting.');
  fault('PUT doctor/edit-content-comment', refusal);
  await press(page, 'Post');
  await sees(page, 'Not now');
  await press(page, 'Post');
  await sees(page, 'Comment Edited Successfully');
  await press(page, 'Post options');
  await choose(page, 'Edit');
  await expect(page.getByRole('textbox')).toBeFocused();
  await page.getByRole('textbox').fill('Read it twice.');
  fault('PUT doctor/update-shared-content', refusal);
  await press(page, 'Save');
  await sees(page, 'Not now');
  await expect(page.getByRole('textbox')).toHaveValue('Read it twice.');
  await press(page, 'Save');
  await sees(page, 'Content Edited Successfully');
  await press(page, 'Go back');
  // One like and one comment were added, so 2 and 3 have become 3 and 4; the refused attempts
  // count for nothing. The parts must stand in this order in the post.
  await expect(post).toContainText(
    /Read it twice.*3 Like\(s\).*4 Comment\(s\).*Edited.*Come fasting/,
  );

  await button(post, 'Share again').click();
  // nth counts from zero, so this ticks the second checkbox.
  await page.getByRole('checkbox').nth(1).click();
  await press(page, 'Continue');
  await pressOkay(page);
  await button(post, '4 Share(s)').waitFor();
  await button(post, /^Read it twice/).click();
  await press(page, 'Post options');
  // Keeps the first deletion unanswered while the second click falls. A second request would not
  // be held, but it would show in the count at the end.
  const deletion = hold(DELETE, { times: 1 });
  await page.getByRole('menuitem', { name: 'Delete' }).dblclick();
  await deletion.reached();
  deletion.release();
  await sees(page, 'Content Deleted Successfully');
  await sees(page, /^Drink enough water/);
  await expect(post).toHaveCount(0);
  expect(backend.practice.records.sharedPosts.get(stored.id)).toBeUndefined();
  await scrollUntil(page, /^This is why I did not prescribe/);
  expect(calls(DELETE)).toHaveLength(1);
});

test('a like that is refused late goes back on the page that was opened meanwhile', async ({
  page,
  enter,
  hold,
}) => {
  await enter('doctor');
  await untilHomeStands(page, 'doctor');
  await openFromMenu(page, 'PATIENT EDUCATION');
  const post = postOf(page, DIABETES);
  // Held and refused: the page shows the like at once, and the refusal comes when the test
  // releases it.
  const like = hold('POST doctor/add-content-like', refusal);
  await button(post, 'Like').click();
  // The request must be on its way before the post is opened, or the late answer would not meet
  // another page.
  await like.reached();
  await button(post, '3 Comment(s)').click();
  await expectRoute(page, 'FeedDetailsScreen');
  // The feed below has a button of the same name, and that of the opened page comes last in the
  // document.
  await expect(button(page, 'Liked').last()).toBeVisible();
  like.release();
  await sees(page, 'Not now');
  await expect(button(page, 'Like').last()).toBeVisible();
});

test('a patient’s feed survives a refused page and like, and only the newest search counts', async ({
  page,
  backend,
  enter,
  fault,
  hold,
  calls,
}) => {
  const [FEED, SEARCH] = ['GET patient/get-content-feeds', 'GET search/patient-articles'];
  await enter('patient');
  await untilHomeStands(page, 'patient');
  await openFromMenu(page, 'PATIENT CARE CONTENT');
  await expect(button(postOf(page, DIABETES), 'Liked')).toBeVisible();
  // Without a number of times this lasts until the faults are cleared. The first page is already
  // loaded, so it strikes the later ones.
  fault(FEED, { reply: { statusCode: 400, message: 'No page' } });
  fault('POST patient/add-content-like', refusal);
  await scrollUntil(page, /^Drink enough water/);
  await button(postOf(page, 'Drink enough water'), 'Like').click();
  await sees(page, 'Not now');
  await expect(postOf(page, 'Drink enough water')).toContainText('0 Like(s)');
  await scrollUntil(page, 'More posts could not be loaded');
  await button(page, 'Try Again').hover();
  await sees(page, 'More posts could not be loaded');
  // The posts that were loaded before the failure are still there.
  await sees(page, /^Slowly, and never/);
  backend.practice.faults.clear();
  // A post's likes or comments that come only now make the list ask again by itself.
  await expect(async () => {
    const retry = button(page, 'Try Again');
    // The button may vanish between the look and the click. The short timeout lets the block start
    // over instead of waiting for a button that is gone.
    if (await retry.isVisible()) await retry.click({ timeout: 5000 });
    await expect(retry).toBeHidden();
  }).toPass();
  await scrollUntil(page, /^This is why I did not prescribe/);
  // The set drops repeats, as the second page was asked for more than once. No page was skipped
  // and none beyond the second was asked for.
  expect(new Set(calls(FEED).map(({ query }) => query.page_number))).toEqual(new Set(['1', '2']));

  await press(page, 'Search');
  // Holds the first search alone, so the one for "dengue" overtakes it.
  const slow = hold(SEARCH, { times: 1 });
  await page.getByRole('searchbox').fill('salt');
  await slow.reached();
  await page.getByRole('searchbox').fill('dengue');
  await expect(button(page, DENGUE)).toBeVisible();
  // Starts waiting before the release, so that the late answer has surely arrived when the list is
  // checked. It must not replace the newer results.
  await Promise.all([page.waitForResponse(/query=salt/), slow.release()]);
  expect(calls(SEARCH)).toHaveLength(2);
  await press(page, DENGUE);
  await expect(button(page, 'Open dengue.png')).toBeVisible();
  await press(page, 'Go back');
  await expect(button(page, DENGUE)).toBeVisible();
  await expect(button(page, SALT)).toHaveCount(0);
});

test('something to read goes to a patient who is still paying', async ({
  page,
  backend,
  enter,
  fault,
}) => {
  const { records } = backend.practice;
  // Changed before the screen is opened, so that its first request already finds the patient and
  // the step.
  Object.assign(records.instantLinks.get('instant-new')!, { patient_id: '4002', steps_done: 1 });
  await enter('doctor');
  await untilHomeStands(page, 'doctor');
  // Waits from before the screen opens, as the answer could otherwise pass unnoticed.
  const tracked = page.waitForResponse(/patient_consult_tracking/);
  await open(page, 'InstantConsultationWaitingProcessScreen', { instantConsultId: 'instant-new' });
  await tracked;
  await press(page, 'View Patient Education');
  await tick(page, DIABETES);
  await press(page, 'Preview');
  // Fails the request itself and gives no message, so the screen must use its own words. The
  // refusals above came with a text to show.
  fault(SHARE, { times: 1, http: 500 });
  await press(page, 'Share');
  await sees(page, 'Sharing failed, please try again.');
  await press(page, 'Share');
  await sees(page, 'Suggested Keywords');
  expect(records.sharedPosts.all().at(-1)).toMatchObject({
    patient_ids: ['4002'],
    article_id: records.articles.all()[0].id,
  });
});
