/*
 * Checks which screen the application ends on when it is started, reloaded, opened by a link or a
 * notice, or logged out, and what a session leaves behind. The backend is set back before each
 * test, and errors thrown in the page are gathered and must be none at the end. Where two requests
 * race, a test holds one, waits until it has been reached and releases it later, which fixes an
 * order that would otherwise be luck. Tests also wait for a finished home before they go on, so
 * that its late requests aren't taken for those of the next step.
 */
import type { Page } from '@playwright/test';
import { textPdf } from '../../backend/http/textPdf';
import type { Backend } from '../../backend/server';
import { appointmentRecord } from '../../backend/views';
import { START } from '../clock';
import type { Person } from '../signIn';
import { untilDayStands, untilHomeStands } from './home';
import { expect, expectRoute, type Held, press, test } from './support';

const HOME = 'MultipleDoctorAccountDashboardScreen';
const PATIENT_HOME = 'PatientDashboardScreen';
const INVALID = 'This URL is Invalid. Please check with your doctor for valid URL.';
const EXPIRED = 'Session Expired, please login again';
const CLINIC_LIST = 'GET clinic/get-all-clinic-list';
const UPDATE_CHECK = 'POST public/application-force-update';
const EXPAND = 'POST public/expand-url';
const DAY_LIST = 'POST api/v1/doctor/appointments';

/**
 * Shared by the two hooks: filled while a test runs, and replaced before the next so that no error
 * is counted twice.
 */
let pageErrors: string[] = [];

test.beforeEach(({ backend, page }) => {
  backend.practice.reset({ busyDay: 20, largeClinic: 5 });
  pageErrors = [];
  // Registered before the test opens anything, so errors of the very first load are caught too.
  page.on('pageerror', (error) => pageErrors.push(error.message));
});

test.afterEach(() => {
  // Comparing the list, not its length, puts the messages themselves into the report of a failure.
  expect(pageErrors).toEqual([]);
});

/**
 * Gives whole entries, so callers can look at the body or status. The operation must match
 * exactly, method included.
 */
const calls = ({ practice }: Backend, operation: string) =>
  practice.journal.calls.filter((call) => call.operation === operation);

/** Lets a request through that was held, and waits until the page has its answer. */
async function untilAnswered(page: Page, operation: string, held: Held): Promise<void> {
  // "GET clinic/get-all-clinic-list" becomes "clinic/get-all-clinic-list", the part that a URL
  // contains.
  const path = operation.split(' ')[1];
  // The wait begins before the release; a quick answer could otherwise be over before anybody
  // listens, and the wait would never end well.
  const answered = page.waitForEvent('requestfinished', (sent) => sent.url().includes(path));
  held.release();
  await answered;
}

const follow = (page: Page, link: string) =>
  page.evaluate((url) => window.noverraDevice.openLink(url), link);

/**
 * Needs the start screen, and returns after the press without waiting for a home.
 */
async function logIn(page: Page, phone: string) {
  await press(page, 'Doctor Login');
  await page.getByLabel('Enter Phone Number').last().fill(phone);
  await page.getByRole('textbox', { name: 'Enter Password' }).fill('namaste');
  await press(page, 'Continue');
}

/** Every screen with a logout does the same; this one opens for anybody. */
async function logOut(page: Page) {
  await page.evaluate(() => window.noverraTour.open('PharmacistDashboard'));
  await press(page, 'Logout');
}

/** To an old Safari the whole script is invalid that holds one lookbehind. */
test("an older iPhone's browser starts it, and opens a page in it", async ({ page, enter }) => {
  // Runs before the page's own scripts at every load, so they find neither of the two. A getter
  // such as permissions lives on the prototype, which is why it is deleted there.
  await page.addInitScript(() => {
    Reflect.deleteProperty(URL, 'canParse');
    Reflect.deleteProperty(Navigator.prototype, 'permissions');
  });
  await page.route('**/*.js', async (route) => {
    const response = await route.fetch();
    // Makes each lookbehind invalid: "(?<=a)b" turns into "(?<-a)b", which no engine can parse, so
    // a script that holds one as a literal fails as a whole. Named groups such as "(?<year>" stay
    // as they are, since a letter follows the "<".
    const body = (await response.text()).replace(/\(\?<[=!]/g, '(?<-');
    await route.fulfill({ response, body });
  });
  await enter('patient');
  await untilHomeStands(page, 'patient');
  await page.evaluate(() => window.noverraTour.open('CommonWebView'));
  await expect(page.frameLocator('iframe').getByRole('heading')).toHaveText('Terms of Use');
});

test('a restart leads everybody to their own home', async ({ page, enter }) => {
  const homes: [Person | null, string][] = [
    [null, 'Login'],
    ['doctor', HOME],
    ['onboardingDoctor', HOME],
    ['clinicStaff', HOME],
    ['patient', PATIENT_HOME],
    ['pharmacist', 'PharmacistDashboardScreen'],
  ];
  for (const [person, route] of homes) {
    await enter(person);
    // The person is given as the message, so a failure in the loop names its row; nobody reads
    // "null".
    await expectRoute(page, route, String(person));
  }
});

test('a doctor gets home without a connection, and on one that never answers', async ({
  page,
  backend,
  enter,
  hold,
}) => {
  await enter('doctor');
  // Names no operation and no number of times, so it isn't limited to one request; it stays until
  // it is cleared below.
  backend.practice.faults.add({ drop: true });
  await page.reload();
  await expectRoute(page, HOME);

  // Leaves the first page before the faults go, so that the request awaited below can only come
  // from the new start.
  await page.goto('about:blank');
  backend.practice.faults.clear();
  hold(CLINIC_LIST);
  // Has to come before the page is loaded, or its timers would run on real time and couldn't be
  // moved forward.
  await page.clock.install({ time: backend.practice.clock.now() });
  const asked = page.waitForRequest(/get-all-clinic-list/);
  await page.goto(backend.url);
  // Time is moved only once the request is out. Moved earlier, it could pass before the page had
  // begun to wait.
  await asked;
  // The clinic list is still held and is never released, so the home must give up waiting for it
  // within these ten seconds.
  await page.clock.fastForward(10_000);
  await expectRoute(page, HOME);
});

/** Where a link ends: nobody, a patient, a doctor. */
const roads: [link: string, nobody: string, patient: string, doctor: string][] = [
  ['/doctor/SLUG?utm_source=sms', 'DoctorProfile', 'DoctorProfile', 'PatientLogin'],
  ['/doctor/SLUG?meeting_id=instant-new', 'PatientLogin', 'PatientLogin', 'PatientLogin'],
  ['/patient/login', 'PatientLogin', PATIENT_HOME, 'PatientLogin'],
  ['/doctor/login', 'DoctorLogin', 'DoctorLogin', HOME],
  ['/doctor/5/in-clinic-payment', 'PatientLogin', 'ConfirmBookingScreen', 'PatientLogin'],
  ['/files/invoice-7.pdf', 'PatientLogin', 'FileViewer', 'PatientLogin'],
  ['/rx?appointment_id=4', 'PatientLogin', 'InnerWebviewScreen', 'PatientLogin'],
  ['/patient/account/patienteducation/12', 'PatientLogin', 'ArticleDetails', 'PatientLogin'],
  ['/doctor/account/webinars', 'DoctorLogin', 'DoctorLogin', 'WebinarScreen'],
  ['/doctor/account/webinars/know-more/77', 'DoctorLogin', 'DoctorLogin', 'MainWebinarDetails'],
  ['/clinic/description/med_for_you/3', 'DoctorLogin', 'DoctorLogin', 'NVRMedDetails'],
  ['/patient_feedback/9', 'InnerWebviewScreen', 'InnerWebviewScreen', 'InnerWebviewScreen'],
  ['/receiver/video?appointment_id=4', 'ReceiverLogin', 'ReceiverLogin', 'ReceiverLogin'],
];

/** Each link takes a start of its own. */
const groups = {
  'a doctor’s page and the logins': roads.slice(0, 4),
  'a patient’s records': roads.slice(4, 8),
  'news, feedback and a guest’s call': roads.slice(8),
};

// The position of a person is also the column of the table. For the doctor it is 2, so
// "/patient/login" with its routes PatientLogin, PatientDashboardScreen and PatientLogin has to
// end at the last of them.
for (const [column, person] of ([null, 'patient', 'doctor'] as const).entries()) {
  for (const [group, links] of Object.entries(groups)) {
    test(`links to ${group} lead ${person ?? 'nobody'} where they belong`, async ({
      page,
      backend,
      enter,
    }) => {
      // Up to five links, each with its own start, share one test.
      test.setTimeout(180_000);
      const { short_url_slug } = backend.practice.records.doctors.get('2001')!;
      for (const [link, ...routes] of links) {
        // Signs in anew for each link, because the one before may have led to a login and taken
        // the session with it.
        await enter(person);
        if (person) await untilHomeStands(page, person);
        // Who is at home already can't be seen to get there.
        if ([HOME, PATIENT_HOME].includes(routes[column])) {
          // The detour is awaited as well; otherwise the check below could pass on the home that
          // was there before the link.
          await page.evaluate(() => window.noverraTour.open('Gallery', {}));
          await expectRoute(page, 'Gallery');
        }
        await follow(page, backend.url + link.replace('SLUG', short_url_slug));
        await expectRoute(page, routes[column], link);
      }
    });
  }
}

test('a doctor’s own consultation link opens the call, and a pharmacist keeps the login', async ({
  page,
  backend,
  enter,
}) => {
  const { appointments } = backend.practice.records;
  const visit = appointments.find(
    ({ doctor_id, status, consultation_type }) =>
      doctor_id === '2001' && status === 'confirmed' && consultation_type === 0,
  )!;
  // START is a date and a time with a space between. The visit is moved to that moment, before the
  // doctor enters, so the home already loads it as due at the start of the test.
  const [appointment_date, start_time] = START.split(' ');
  Object.assign(visit, { appointment_date, start_time });
  await enter('doctor');
  await untilDayStands(page);
  await follow(page, `${backend.url}/doctor/consultation?consultation_id=${visit.id}`);
  await expectRoute(page, 'callScreen');

  await enter('pharmacist');
  await expectRoute(page, 'PharmacistDashboardScreen');
  // Leaves the home first, so that finding it again is the work of the link.
  await page.evaluate(() => window.noverraTour.open('Gallery', {}));
  await follow(page, `${backend.url}/doctor/login`);
  await expectRoute(page, 'PharmacistDashboardScreen');
});

test('a logout in one window ends the others, whoever signs in next', async ({
  page,
  context,
  backend,
  enter,
}) => {
  await enter('doctor');
  await untilDayStands(page);
  // A page of the same context shares localStorage with the first, as two windows of one browser
  // do.
  const other = await context.newPage();
  await other.goto(backend.url);
  await untilDayStands(other);
  await logOut(page);
  // Nothing is done in the other window: the logout has to reach it by itself.
  await expectRoute(other, 'Login');
  // The emptied window has left the stores to the next login.
  await logIn(page, '9876500002');
  await untilDayStands(page);
  await page.reload();
  await expectRoute(page, HOME);
});

test('the link that starts the application wins over the way home', async ({
  page,
  backend,
  enter,
  hold,
}) => {
  // The link is encoded as a whole, so that its own "?" and "&" don't become part of the outer
  // address.
  const start = (link: string) =>
    page.goto(`${backend.url}/?link=${encodeURIComponent(backend.url + link)}`);
  const { short_url_slug } = backend.practice.records.doctors.get('2001')!;
  await start(`/doctor/${short_url_slug}`);
  await expectRoute(page, 'DoctorProfile');
  await press(page, 'Go back');
  await expect(page.getByText('Have A Doctor Link?')).toBeVisible();

  await enter('doctor');
  await untilDayStands(page);
  // The way home is begun first, and would end after the page of the link has opened.
  await page.goto('about:blank');
  // Both are held before the start, so that the test alone decides which is answered first.
  const link = hold(EXPAND);
  const clinics = hold(CLINIC_LIST);
  await start('/patient_feedback/9');
  // Proves that the way home has begun before the link is let through.
  await clinics.reached();
  link.release();
  await expectRoute(page, 'InnerWebviewScreen');
  await untilAnswered(page, CLINIC_LIST, clinics);
  // Looked at again after the clinic list has arrived: the way home, ending late, must not replace
  // the page of the link.
  await expectRoute(page, 'InnerWebviewScreen');
});

test('a link to nowhere, or to somebody else’s site, is refused and costs no session', async ({
  page,
  backend,
  enter,
}) => {
  // The short link is on the application's own address, but stands for a path on another host that
  // would be valid here. Only the expanded address can show that it has to be refused.
  const { id } = backend.practice.records.shortLinks.add({
    id: '99999',
    url: 'https://elsewhere.example/patient_feedback/9',
  });
  await enter('doctor');
  await untilDayStands(page);
  await follow(page, `${backend.url}/s/${id}`);
  await expect(page.getByText(INVALID)).toBeVisible();
  await expectRoute(page, HOME);
  // The refusal must not have harmed what is stored: the doctor is still signed in after a reload.
  await page.reload();
  await expectRoute(page, HOME);

  // The same link once more, this time as the one that starts the application.
  await page.goto(`${backend.url}/?link=${encodeURIComponent(`${backend.url}/s/${id}`)}`);
  await expect(page.getByText(INVALID)).toBeVisible();
  await expectRoute(page, HOME);

  await logOut(page);
  await expect(page.getByText('Have A Doctor Link?')).toBeVisible();
  // The refusal belongs to the earlier visit and mustn't show up on the start screen after the
  // logout.
  await expect(page.getByText(INVALID)).toBeHidden();
  await follow(page, `${backend.url}/doctor/gone`);
  await expect(page.getByText(INVALID)).toBeVisible();
  await expectRoute(page, 'Login');
});

for (const link of [
  'https://elsewhere.example/invoice',
  'https://elsewhere.example/news',
  'https://elsewhere.example/receiver/video',
  'nvr://',
]) {
  test(`${link} signs no doctor out, at the start or later`, async ({ page, backend, enter }) => {
    await enter('doctor');
    await untilDayStands(page);
    const expanded = () =>
      page.waitForEvent('requestfinished', (sent) => /expand-url/.test(sent.url()));
    // The listener is set in the same step as the link is opened, so the answer can't slip by.
    // Going on before the answer would test nothing, as the link isn't expanded yet.
    await Promise.all([expanded(), follow(page, link)]);
    // This one ends at the doctor's own page only when the session has outlived the first.
    await follow(page, `${backend.url}/doctor/account/webinars`);
    await expectRoute(page, 'WebinarScreen');

    await Promise.all([expanded(), page.goto(`${backend.url}/?link=${encodeURIComponent(link)}`)]);
    await expectRoute(page, HOME);
    // Being at home once isn't enough: the reload shows that the stored session has survived too.
    await page.reload();
    await expectRoute(page, HOME);
  });
}

test('a dead token ends the session once, however many requests it is refused', async ({
  page,
  backend,
  enter,
  hold,
}) => {
  const { faults, journal, signIn } = backend.practice;
  // Counts what the backend has refused with 403 since the journal was last cleared.
  const refusals = () => journal.calls.filter(({ status }) => status === 403).length;
  const closeAndEndSessions = async () => {
    // Nothing of this home is still on its way that could pass for a request of the next.
    await untilDayStands(page);
    // The update check may come after the day is shown, so it is awaited separately.
    await expect.poll(() => calls(backend, UPDATE_CHECK)).not.toEqual([]);
    // The page is closed before the sessions end, so that the refusal is met by the next start and
    // not by this one. The journal is emptied last.
    await page.goto('about:blank');
    signIn.endSessions();
    journal.clear();
  };
  await enter('doctor');
  await closeAndEndSessions();
  await page.goto(backend.url);
  await expectRoute(page, 'Login');
  await expect(page.getByText(EXPIRED)).toBeVisible();
  // The home has not been open in between.
  expect(calls(backend, DAY_LIST)).toEqual([]);

  await logIn(page, '9876500001');
  await expectRoute(page, HOME);
  await closeAndEndSessions();
  // The home opens this time, and one of its requests is refused only after the next login.
  faults.add({ operation: CLINIC_LIST, times: 1, reply: { statusCode: 200, clinc_list: [] } });
  // Holds a single update check, the one of the ended session; that of the next login passes
  // freely.
  const late = hold(UPDATE_CHECK, { times: 1 });
  await page.goto(backend.url);
  await expect(page.getByText(EXPIRED)).toBeVisible();
  await late.reached();
  // At least three requests have been refused by now, yet they may end the session just once.
  await expect.poll(refusals).toBeGreaterThan(2);
  await logIn(page, '9876500001');
  await expectRoute(page, HOME);
  // The held request still belongs to the old session, so its refusal arrives while the new one is
  // open.
  late.release();
  // Waits until that refusal is in the journal, since checks made earlier would prove nothing
  // about it.
  await expect.poll(() => calls(backend, UPDATE_CHECK).map(({ status }) => status)).toContain(403);
  // Another day can be loaded, which takes longer than a logout would.
  await press(page, 'Next day');
  await untilDayStands(page);
  await expect(page.getByText(EXPIRED)).toBeHidden();
  await expectRoute(page, HOME);
});

test('a logout leaves the clinic selection and nothing else; the next user meets no patient', async ({
  page,
  backend,
  enter,
  hold,
}) => {
  const { records } = backend.practice;
  // Sorted, because localStorage promises no order of its keys and the comparison depends on one.
  const kept = () => page.evaluate(() => Object.keys(localStorage).sort());
  const onlySelection = ['persistent/CUSTOMER_SUPPORT_DETAILS', 'persistent/ClinicModulePersister'];
  await enter('doctor');
  const patientsOf = (doctor: string) =>
    records.appointments
      .where(({ doctor_id }) => doctor_id === doctor)
      .map((visit) => appointmentRecord(records, visit).patient_name as string);
  // Names that doctor 3001 has among the patients too are left out, since meeting those later
  // would be no sign of a leftover.
  const others = patientsOf('3001');
  const names = patientsOf('2001').filter((name) => !others.includes(name));
  // Searches both what the page shows and everything in localStorage, and returns the names it has
  // found.
  const seen = async () => {
    const text = await page.evaluate(
      () => document.body.textContent + JSON.stringify({ ...localStorage }),
    );
    return names.filter((name) => text.includes(name));
  };
  await untilDayStands(page);
  // The names must be found while the doctor is at home; without this the empty results further
  // down would mean nothing.
  await expect.poll(seen).not.toEqual([]);

  // A list that is still on its way must not come back into the emptied stores.
  const day = hold(DAY_LIST);
  // Choosing HOME in the menu makes the day list load again. It is held there while the logout
  // runs.
  await press(page, 'Menu');
  await page.getByRole('menuitem', { name: 'HOME' }).click();
  await day.reached();
  await logOut(page);
  await expect.poll(kept).toEqual(onlySelection);
  await expectRoute(page, 'Login');
  await untilAnswered(page, DAY_LIST, day);
  // Checked a second time because the list has now been answered, after the stores were emptied.
  await expect.poll(kept).toEqual(onlySelection);
  expect(await seen()).toEqual([]);
  await page.reload();
  await expectRoute(page, 'Login');

  await logIn(page, '9876510000');
  await expectRoute(page, HOME);
  await untilDayStands(page);
  expect(await seen()).toEqual([]);
});

test('a notice for another role logs out once; the next login stays in', async ({
  page,
  enter,
}) => {
  await enter(null);
  // Nobody is signed in yet, so the notice waits for the login. A doctor who then comes is the
  // wrong role for it.
  await page.evaluate(() => window.noverraDevice.openPushNotice('nvr://app/patient/home'));
  await logIn(page, '9876500001');
  await expect(page.getByText(EXPIRED)).toBeVisible();
  // The first login has used the notice up, so the same doctor now stays in.
  await logIn(page, '9876500001');
  await expect(page.getByText('Patient Details').first()).toBeVisible();
  await page.evaluate(() => window.noverraDevice.openPushNotice('nvr://app/doctor/home'));
  await expectRoute(page, HOME);

  // One that comes while the home is open is for nobody here: it must not end the day's next home.
  await page.evaluate(() => window.noverraDevice.openPushNotice('nvr://app/patient/home'));
  // Starts the application again within the page. Had the patient's notice been kept, it would end
  // the session here.
  await page.evaluate(() => window.noverraTour.restart());
  await expect(page.getByText('Patient Details').first()).toBeVisible();
  await expect(page.getByText(EXPIRED)).toBeHidden();
  await expectRoute(page, HOME);
});

test('the indicator of an upload goes with it, and takes no other message along', async ({
  page,
  backend,
  enter,
}) => {
  const { id } = backend.practice.records.appointments.find(
    ({ doctor_id }) => doctor_id === '2001',
  )!;
  const indicator = page.getByText('1 File is being uploaded');
  const notice = page.getByText('No Internet Connection');
  // Only a placeholder: the Promise runs its function at once, so from the next statement on,
  // calling fail lets the upload go on to its error.
  let fail = () => {};
  const isTold = new Promise<void>((resolve) => {
    fail = resolve;
  });
  // The upload hangs until the test calls fail and is then answered with a 500, which keeps the
  // indicator on the screen as long as needed.
  await page.route('**/storage/', async (route) => {
    await isTold;
    await route.fulfill({ status: 500 });
  });
  await enter('doctor');
  await untilDayStands(page);
  await page.evaluate((params) => window.noverraTour.open('Gallery', params), {
    appointmentId: id,
    doctorId: '2001',
  });
  await press(page, 'Upload prescription');
  // The wait begins before the press that opens the chooser, which might otherwise be missed.
  const dialog = page.waitForEvent('filechooser');
  await press(page, 'Document');
  const field = (await dialog).element();
  // Safari loses the choice of a field that is on no page.
  expect(await field.evaluate(({ isConnected }) => isConnected)).toBe(true);
  const buffer = Buffer.from(textPdf('Blood report', ['Haemoglobin 13.2 g/dl']));
  await (await dialog).setFiles({ name: 'Report.pdf', mimeType: 'application/pdf', buffer });
  // The file field is needed only for the choice and has to leave the page afterwards.
  await expect(page.locator('input[type="file"]')).toHaveCount(0);
  await press(page, 'Upload');
  await expect(indicator).toBeVisible();

  // Taken before the network goes, so the time measured below is never shorter than the time the
  // notice was up.
  const shownAt = Date.now();
  await page.evaluate(() => window.noverraDevice.setNetwork(false));
  await expect(notice).toBeVisible();
  fail();
  await expect(page.getByText(/^Error uploading file/)).toBeVisible();
  await expect(notice).toBeHidden();
  // The upload fails while the notice is up. More than 1500 ms must pass before the notice is
  // gone, so the error hasn't swept it away at once.
  expect(Date.now() - shownAt, 'long enough to be read').toBeGreaterThan(1500);
  await expect(indicator).toBeHidden();
});

test('a rating is asked for until there is an answer', async ({ page, backend, enter }) => {
  const question = page.getByText('Would you mind giving us a 5 star rating on google play?');
  const answers = () => calls(backend, 'POST doctor/rating_popup_details').map(({ body }) => body);
  const opened = () => page.evaluate(() => window.noverraDevice.record.opened);

  await enter('doctorStaff');
  await expect(question).toBeVisible();
  // A reload without an answer must bring the question back; "Not Now" below counts as one.
  await page.reload();
  await press(page, 'Not Now');
  await expect(question).toBeHidden();
  await expect.poll(answers).toHaveLength(1);
  // Declining must not open the store.
  expect(await opened()).toEqual([]);
  backend.practice.journal.clear();
  await page.reload();
  // Waits until the application has asked the backend about the rating. Checked sooner, the
  // question would be hidden merely because nothing had been decided.
  await expect.poll(() => calls(backend, 'POST doctor/last_appointment_rating').length).toBe(1);
  await expect(page.getByText('Patient Details').first()).toBeVisible();
  await expect(question).toBeHidden();

  // Months later.
  backend.practice.records.userSettings.remove('StoreRating 5003');
  await page.reload();
  await press(page, 'Yes, Sure');
  await expect(question).toBeHidden();
  await expect.poll(opened).toEqual([`${backend.url}/pages/play-store`]);
  // The journal was cleared after the first answer, and toMatchObject compares the length of
  // arrays, so exactly one new answer is expected.
  await expect
    .poll(answers)
    .toMatchObject([{ redirected_for_feedback: '1', user_type: '3', user_id: '5003' }]);
});
