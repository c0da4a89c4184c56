/*
 * Drives the sign-in screens in a browser against a test backend whose records, journal, faults
 * and sent messages the tests reach directly. Each test begins with enter(null), so nobody is
 * signed in, then types numbers, passwords and codes through typeInto and reads from the route or
 * from a message where the attempt has ended. Codes come from the messages that the backend has
 * kept, so one may be read only after the page shows that it was sent. Faults and holds must be in
 * place before the press that sends the request they are meant for.
 */
import type { Page } from '@playwright/test';
import type { Backend } from '../../backend/server';
import { untilHomeStands } from './home';
import { expect, expectRoute, press, test } from './support';
import { typeInto, untilUncovered } from './typing';

const PASSWORD = 'namaste';
const HOME = 'MultipleDoctorAccountDashboardScreen';

/**
 * A string name matches as a part and without regard to case, so a label that carries more words
 * is found too. Two visible fields whose names both contain it would make the locator fail.
 */
const field = (page: Page, name: string) => page.getByRole('textbox', { name });
/**
 * The ordinary logins get the bare ten digits, while the guest's screen and the older way in get
 * the number with "+91 " in front.
 */
const typePhone = (page: Page, phone: string) => typeInto(field(page, 'Enter Phone Number'), phone);
const typePassword = (page: Page, text: string) => typeInto(field(page, 'Enter Password'), text);
const codeField = (page: Page) => field(page, 'One-time code, 6 digits');

/**
 * Compares the end only, so "9876500001" also finds a recipient written with a country code, and a
 * whole e-mail address works as well. The newest message wins, because one number may be sent
 * several codes in a test. It is undefined when nothing was sent.
 */
const lastMessage = ({ practice }: Backend, phone: string) =>
  practice.signIn.messages.findLast(({ to }) => to.endsWith(phone));

/** Enters the code that the number has just been sent. */
async function enterCode(page: Page, backend: Backend, phone: string) {
  // lastMessage looks once and doesn't wait. Read before the field stands, it could give undefined
  // or the code of an earlier request.
  await expect(codeField(page)).toBeVisible();
  await typeInto(codeField(page), lastMessage(backend, phone)!.code);
}

/**
 * Serves both as the answer that a fault gives and as the text looked for on the page, so the two
 * can't drift apart.
 */
const REFUSAL = { statusCode: 429, message: 'Please try again later' };

/**
 * Gives names such as "POST public/send-otp", in the order of the journal, so a test can compare
 * the sequence as well as the presence of calls.
 */
const operations = ({ practice }: Backend) => practice.journal.calls.map((call) => call.operation);

/**
 * The raw string of the entry, or null when there is none. It is read once, without waiting, so
 * the screen that follows a login or logout has to be awaited first.
 */
const storedUser = (page: Page) => page.evaluate(() => localStorage.getItem('persistent/userData'));

/**
 * Starts from the screen that offers both sides, and returns right after the press. Callers wait
 * for the outcome themselves, as it may be a home or a refusal.
 */
async function loginByPassword(page: Page, side: string, phone: string, password = PASSWORD) {
  await press(page, `${side} Login`);
  await typePhone(page, phone);
  await typePassword(page, password);
  await press(page, 'Continue');
}

/**
 * Needs a login screen with its tabs already open. It returns only when the code field shows, so
 * callers may read the message straight away.
 */
async function askForCode(page: Page, phone: string) {
  await page.getByRole('tab', { name: 'Login with OTP' }).click();
  await typePhone(page, phone);
  await press(page, 'Send OTP');
  await expect(codeField(page)).toBeVisible();
}

/** Pharmacists have no card where their side isn't being tried out. */
const openPharmacistLogin = (page: Page) =>
  page.evaluate(() => window.noverraTour.open('PharmacistLogin'));

// Each row becomes a test of its own. Staff and doctors in onboarding go through the doctor's side
// and end on the same home as a doctor.
for (const [who, side, phone, home] of [
  ['A doctor', 'Doctor', '9876500001', HOME],
  ['A staff member', 'Doctor', '9876500011', HOME],
  ['A doctor in onboarding', 'Doctor', '9876500006', HOME],
  ['A patient', 'Patient', '9845023817', 'PatientDashboardScreen'],
] as const) {
  test(`${who} logs in by password and by code, and is remembered`, async ({
    page,
    backend,
    enter,
  }) => {
    await enter(null);
    await loginByPassword(page, side, phone);
    await expectRoute(page, home);
    // No token may lie in the stored user. An absent entry fails here too, because toMatch accepts
    // nothing but a string.
    expect(await storedUser(page)).not.toMatch(/token/);
    await page.reload();
    await expectRoute(page, home);

    // What every logout of the application does.
    await page.evaluate(() => window.noverraTour.open('PharmacistDashboard'));
    await press(page, 'Logout');
    await expect(page.getByText('Have A Doctor Link?')).toBeVisible();
    // The start screen was awaited just above, so this single reading comes after the logout. The
    // reload that follows shows that the logout lasts as well.
    expect(await storedUser(page)).toBeNull();
    await page.reload();
    await press(page, `${side} Login`);

    await askForCode(page, phone);
    // A text that isn't worded like the backend's own message must leave the field empty. The real
    // one, delivered next, has to fill it with no key pressed.
    await page.evaluate((text) => window.noverraDevice.deliverSms(text), 'Your OTP is 482913');
    await expect(codeField(page)).toHaveValue('');
    const { code, text } = lastMessage(backend, phone)!;
    await page.evaluate((sms) => window.noverraDevice.deliverSms(sms), text);
    await expect(codeField(page)).toHaveValue(code);
    await press(page, 'Continue');
    await expectRoute(page, home);
  });
}

test('A pharmacist sets a first password with the code, and logs in with it', async ({
  page,
  backend,
  enter,
}) => {
  await enter(null);
  await openPharmacistLogin(page);
  await askForCode(page, '9876500022');
  await expect(page.getByText('Please Enter the OTP')).toBeVisible();
  await enterCode(page, backend, '9876500022');
  // Five characters leave the button disabled; the six of "tablet" are enough.
  await typePassword(page, 'five5');
  await expect(page.getByRole('button', { name: 'Continue' })).toBeDisabled();
  await typePassword(page, 'tablet');
  await press(page, 'Continue');
  await expectRoute(page, 'PharmacistDashboard');
  await page.reload();
  await press(page, 'Logout');
  await expect(page.getByText('Have A Doctor Link?')).toBeVisible();

  // The second time no code is asked for: the password set above must do alone.
  await openPharmacistLogin(page);
  await typePhone(page, '9876500022');
  await typePassword(page, 'tablet');
  await press(page, 'Continue');
  await expectRoute(page, 'PharmacistDashboard');
});

test('A guest joins the consultation of the link, after a wrong code', async ({
  page,
  backend,
  enter,
}) => {
  // The guest is the receiver of an appointment, so the link needs the id of one that has a
  // receiver.
  const { id } = backend.practice.records.appointments.find(({ receiver }) => receiver !== null)!;
  const link = `${backend.url}/receiver/video?appointment_id=${id}&source=sms`;
  await enter(null);
  await page.evaluate((url) => window.noverraDevice.openLink(url), link);

  // A number that isn't the receiver's gets no further than this message. The invited one is typed
  // over it on the same screen.
  await typePhone(page, '+91 9876500099');
  await press(page, 'Send OTP');
  await expect(page.getByText('This number was not invited to a consultation')).toBeVisible();
  await typePhone(page, '+91 9876500031');
  await press(page, 'Send OTP');
  await expect(page.getByText('OTP has been sent Successfully')).toBeVisible();
  await typeInto(codeField(page), '000000');
  await press(page, 'Submit OTP');
  await expect(page.getByText('OTP does not match. 4 attempts remaining')).toBeVisible();
  // A refused code has to be dismissed before the field takes another.
  await press(page, 'Try Again');
  await enterCode(page, backend, '9876500031');
  // The code has served when the appointment doesn't come: pressing again must not need another one.
  const operation = 'POST patient/get_appointment_by_id';
  // Each fault serves one request. The first press meets the 500, the second the refusal, and the
  // third gets the appointment, all with the code that was typed once.
  backend.practice.faults.add({ operation, times: 1, http: 500 });
  await press(page, 'Submit OTP');
  await expect.poll(() => operations(backend)).toContain(operation);
  await expect(page.getByText('Request failed with status code 500')).toBeVisible();
  backend.practice.faults.add({ operation, times: 1, reply: REFUSAL });
  await press(page, 'Submit OTP');
  await expect(page.getByText(REFUSAL.message)).toBeVisible();
  await press(page, 'Submit OTP');
  await expectRoute(page, 'callScreen');
  // A guest isn't remembered: after a reload the call is gone and the login stands.
  await page.reload();
  await expectRoute(page, 'Login');
});

test('A number that nobody has is told so, after every kind of user was tried', async ({
  page,
  backend,
  enter,
}) => {
  await enter(null);
  // Ten digits alone don't make a valid number; this one is turned down by the page's own message.
  await loginByPassword(page, 'Doctor', '1234567890');
  await expect(page.getByText('Please enter valid phone number')).toBeVisible();

  // Drops the calls made so far, so the exact comparison below sees those of this one login only.
  backend.practice.journal.clear();
  await typePhone(page, '9876543210');
  await press(page, 'Continue');
  await expect(
    page.getByText('You are not registered on Noverra. Kindly create a new Doctor’s account'),
  ).toBeVisible();
  // The message above appears once the tries are over, so the list can be compared at once. Both
  // the order and the number of calls count: a repeated or additional request would fail.
  expect(operations(backend)).toEqual([
    'POST public/staff-send-otp',
    'POST public/send-otp',
    'POST public/send-onboard-doctor-OTP',
  ]);
  // The ten digits typed go out with the country code and without a space, the same to each kind
  // of user.
  for (const { body } of backend.practice.journal.calls) {
    expect(body).toMatchObject({ phone_no: '+919876543210', login_type: 'password' });
  }

  // The number isn't typed again; the screen for a forgotten password has to take it over from the
  // login.
  await press(page, 'Forgot Password?');
  await press(page, 'Send OTP');
  await expect(page.getByRole('alert')).toHaveText(/^You are not registered on Noverra/);
});

test('Wrong passwords and codes are said, until there were too many', async ({
  page,
  backend,
  enter,
}) => {
  await enter(null);
  await loginByPassword(page, 'Patient', '9845023817', 'wrong1');
  await expect(page.getByText('Incorrect password entered')).toBeVisible();
  // With "wrong1" above this makes five wrong passwords. The sixth try is refused although its
  // password is right, which shows that the count is what locks and not the word.
  for (const word of ['wrong2', 'wrong3', 'wrong4', 'wrong5']) {
    await typePassword(page, word);
    await page.keyboard.press('Enter');
    await expect(page.getByText('Incorrect password entered')).toBeVisible();
  }
  await typePassword(page, PASSWORD);
  await press(page, 'Continue');
  await expect(page.getByText(/^Too many wrong passwords/)).toBeVisible();

  // The lock holds for the password only: the same patient still gets in by code.
  await askForCode(page, '9845023817');
  await typeInto(codeField(page), '000000');
  await press(page, 'Continue');
  await expect(page.getByText('Incorrect OTP')).toBeVisible();
  // Typed over the wrong one.
  await untilUncovered(page);
  // The click alone must take the message away, before a key is pressed. It also gives the field
  // the focus, which the keyboard needs because it types into whatever has it.
  await codeField(page).click();
  await expect(page.getByText('Incorrect OTP')).toBeHidden();
  await page.keyboard.type(lastMessage(backend, '9845023817')!.code);
  await press(page, 'Continue');
  await expectRoute(page, 'PatientDashboardScreen');
});

test('Without a network the login says so and can be tried again', async ({
  page,
  context,
  enter,
}) => {
  await enter(null);
  await press(page, 'Doctor Login');
  await typePhone(page, '9876500001');
  await typePassword(page, PASSWORD);
  await context.setOffline(true);
  const notice = page.getByText('No Internet Connection');
  await expect(notice).toBeVisible();
  // The notice of the lost connection goes by itself. Waiting for that makes sure that the next
  // one is the answer to the press and not the first still showing.
  await expect(notice).toBeHidden();
  await press(page, 'Continue');
  await expect(notice).toBeVisible();
  await context.setOffline(false);
  // Number and password are still in their fields, so a press is enough.
  await press(page, 'Continue');
  await expectRoute(page, HOME);
});

test('A new doctor proves the number, registers, and lands in the onboarding', async ({
  page,
  backend,
  enter,
}) => {
  await enter(null);
  await press(page, 'Doctor Login');
  await typePhone(page, '9876500001');
  // A number that already has an account is stopped before any code is asked for; a new one is
  // then typed over it.
  await press(page, 'Create account');
  await press(page, 'Send OTP');
  await expect(page.getByText('Account Already Exists')).toBeVisible();

  await typePhone(page, '9123456780');
  await press(page, 'Send OTP');
  await enterCode(page, backend, '9123456780');
  await typeInto(field(page, 'Set password for easier access'), 'secret');
  await press(page, 'Continue');

  // Sent empty, the form complains six times: for the four fields (first name, last name, e-mail
  // and zipcode) and for the two lists (qualification and specialization).
  await press(page, 'Register Now');
  await expect(page.getByText('Please fill in this field.')).toHaveCount(4);
  await expect(page.getByText('Please select an item in the list.')).toHaveCount(2);
  await typeInto(field(page, 'First Name'), 'Meera');
  await page.getByLabel('Last Name').fill('Nair');
  await press(page, 'Educational Qualification');
  await page.getByRole('menuitem', { name: 'MBBS MD', exact: true }).click();
  await press(page, 'Specialization');
  await page.getByRole('menuitem').first().click();
  await page.getByLabel('Email').fill('meera@clinic.example');
  await page.getByLabel('Zipcode').fill('560001');
  await press(page, 'Register Now');
  await expectRoute(page, HOME);
  // localStorage holds strings, hence 'true' in quotes.
  expect(await page.evaluate(() => localStorage.getItem('persistent/isFromDoctorOnboard'))).toBe(
    'true',
  );
});

test('A forgotten password is replaced', async ({ page, backend, enter }) => {
  await enter(null);
  await press(page, 'Patient Login');
  await typePhone(page, '9845023817');
  await press(page, 'Forgot Password?');
  await press(page, 'Send OTP');
  await enterCode(page, backend, '9845023817');
  await typeInto(field(page, 'Set password for easier access'), 'new pass');
  // Differs from the first by one letter. Only this field has to be typed again afterwards.
  await typeInto(field(page, 'Confirm password'), 'new past');
  await press(page, 'Continue');
  await expect(page.getByText('New Password and Confirm Password should be same.')).toBeVisible();
  await typeInto(field(page, 'Confirm password'), 'new pass');
  await press(page, 'Continue');
  await expectRoute(page, 'PatientDashboardScreen');

  // The reset has signed the patient in by itself. Leaving and coming back shows that the new
  // password was really stored.
  await page.evaluate(() => window.noverraTour.open('PharmacistDashboard'));
  await press(page, 'Logout');
  await loginByPassword(page, 'Patient', '9845023817', 'new pass');
  await expectRoute(page, 'PatientDashboardScreen');
});

test('An invitation leads a patient to its booking, unless it is dropped or too old', async ({
  page,
  backend,
  enter,
}) => {
  const { short_url_slug } = backend.practice.records.doctors.get('2001')!;
  // The slug can be replaced to name a doctor who doesn't exist; otherwise the invitation is from
  // doctor 2001.
  const follow = (meeting: string, doctor = short_url_slug) =>
    page.evaluate(
      (url) => window.noverraDevice.openLink(url),
      `${backend.url}/doctor/${doctor}?meeting_id=${meeting}&source=sms`,
    );
  // Works on the patient's login that a link has opened, unlike loginByPassword, which presses its
  // way there from the start screen.
  const login = async () => {
    await typePhone(page, '9845023817');
    await typePassword(page, PASSWORD);
    await press(page, 'Continue');
  };
  await enter(null);

  // Going back from the login drops the invitation, so the next login must end at home and not at
  // the booking.
  await follow('instant-new');
  await expectRoute(page, 'PatientLogin');
  await press(page, 'Go back');
  await press(page, 'Patient Login');
  await login();
  await untilHomeStands(page, 'patient');

  // The patient is signed in by now, yet the invitation asks for the login again, and this time it
  // is kept until the booking opens.
  await follow('instant-new');
  await login();
  await expectRoute(page, 'SelectPatient');
  await press(page, 'Go back');
  await untilHomeStands(page, 'patient');

  // With an unknown doctor the login itself still counts: the message is shown and the home stands
  // behind it.
  await follow('instant-new', 'nobody');
  await login();
  await expect(page.getByText('We could not find this doctor')).toBeVisible();
  await untilHomeStands(page, 'patient');

  // An expired invitation is said before the login and then forgotten, so the login leads home.
  await follow('instant-old');
  await expect(page.getByText('Link Expired')).toBeVisible();
  await press(page, 'Okay');
  await login();
  await expectRoute(page, 'PatientDashboardScreen');
});

/**
 * The type is handed over as an argument because the function runs in the page, where variables of
 * the test don't exist.
 */
const openNumberScreen = (page: Page, screenType: string) =>
  page.evaluate((type) => window.noverraTour.open('LoginNumber', { screenType: type }), screenType);

test('A payment link that is left for "Book Now" does not steer the login', async ({
  page,
  backend,
  enter,
}) => {
  const { short_url_slug } = backend.practice.records.doctors.get('2001')!;
  await enter(null);
  await page.evaluate(
    (url) => window.noverraDevice.openLink(url),
    `${backend.url}/doctor/5/in-clinic-payment`,
  );
  await page.getByLabel('Link of your doctor').fill(short_url_slug);
  await press(page, 'Book Now');
  await expectRoute(page, 'DoctorProfile');
  await press(page, 'Go back');
  // The profile was opened after the payment link, and going back from it ends at a login. That
  // login must lead home, not to the booking which the payment link would open.
  await typePhone(page, '9845023817');
  await typePassword(page, PASSWORD);
  await press(page, 'Continue');
  await expectRoute(page, 'PatientDashboardScreen');
});

// The valid invitation must win over the home even when its check ends last; the expired one must
// leave the patient at home.
for (const [meeting, route] of [
  ['instant-new', 'SelectPatient'],
  ['instant-old', 'PatientDashboardScreen'],
]) {
  test(`A login that overtakes the check of ${meeting} waits for it`, async ({
    page,
    backend,
    enter,
    hold,
  }) => {
    const { short_url_slug } = backend.practice.records.doctors.get('2001')!;
    // Set before the link is opened, or the check could be answered before anything holds it.
    const check = hold('POST public/instant_consult_status');
    await enter(null);
    await page.evaluate(
      (url) => window.noverraDevice.openLink(url),
      `${backend.url}/doctor/${short_url_slug}?meeting_id=${meeting}`,
    );
    await check.reached();
    await typePhone(page, '9845023817');
    await typePassword(page, PASSWORD);
    await press(page, 'Continue');
    // The login has come as far as registering for push notices while the check is still held.
    // Only then is it certain that the login came first.
    await expect
      .poll(() => operations(backend))
      .toContain('POST public/register-push-notification');
    check.release();
    await expectRoute(page, route);
    const steps = () => backend.practice.records.instantLinks.get(meeting)!.steps_done;
    // Following the invitation counts as one step on its record: 1 for the valid link, 0 for the
    // expired one. The count is polled because the route may show before the backend has noted it.
    await expect.poll(steps).toBe(route === 'SelectPatient' ? 1 : 0);
  });
}

test('A pharmacist who is locked out is told so', async ({ page, backend, enter }) => {
  await enter(null);
  await openPharmacistLogin(page);
  await typePhone(page, '9876500021');
  await typePassword(page, PASSWORD);
  // The refusal is given by the backend's reply alone, so the right password can be used and no
  // wrong tries are needed first.
  backend.practice.faults.add({
    operation: 'POST pharmacies/api/v1/pharmacist-login',
    reply: REFUSAL,
  });
  await press(page, 'Continue');
  await expect(page.getByText(REFUSAL.message)).toBeVisible();
});

test('The older way in tells a refused patient why, and goes no further', async ({
  page,
  backend,
  enter,
}) => {
  await enter(null);
  await openNumberScreen(page, 'patient');
  await typePhone(page, '+91 9845023817');
  backend.practice.faults.add({ operation: 'POST public/send-otp', reply: REFUSAL });
  await press(page, 'Continue');
  await expect(page.getByText(REFUSAL.message)).toBeVisible();
  // The route is looked at after the message, so a screen that opened in spite of the refusal
  // would be noticed.
  await expectRoute(page, 'LoginNumber');
});

test('The older way in leads a patient by password and e-mail code', async ({
  page,
  backend,
  enter,
}) => {
  await enter(null);
  await openNumberScreen(page, 'patient');
  await typePhone(page, '+91 9845023817');
  await press(page, 'Continue');
  await typePassword(page, 'wrong1');
  await press(page, 'Login');
  await expect(page.getByText('Incorrect Password')).toBeVisible();
  await press(page, 'Okay');
  await typePassword(page, PASSWORD);
  await press(page, 'Login');

  // After the password this way in also wants an e-mail address. Its code goes to that address, so
  // enterCode is given the address in place of a number.
  const address = 'sunita@home.example.in';
  await typeInto(field(page, 'Enter Email ID'), address);
  await press(page, 'Submit');
  await expect(page.getByText('Verify Email Id')).toBeVisible();
  await typeInto(codeField(page), '000000');
  await press(page, 'Submit OTP');
  await expect(page.getByText('OTP does not match. 4 attempts remaining.')).toBeVisible();
  await press(page, 'Try Again');
  await enterCode(page, backend, address);
  await press(page, 'Submit OTP');
  await expectRoute(page, 'PatientDashboardScreen');
});

test('The older way in leads a doctor by a code that is submitted as it comes', async ({
  page,
  backend,
  enter,
}) => {
  await enter(null);
  await openNumberScreen(page, 'doctor');
  await typePhone(page, '+91 9876500001');
  await press(page, 'Continue');
  await press(page, 'Login with OTP');
  await expect(page.getByText('Enter OTP')).toBeVisible();
  // Nothing is pressed after this: the delivered message must both fill in the code and submit it.
  await page.evaluate(
    (sms) => window.noverraDevice.deliverSms(sms),
    lastMessage(backend, '9876500001')!.text,
  );
  await expectRoute(page, HOME);
});

test('The older way in registers a new doctor, who chooses the password', async ({
  page,
  backend,
  enter,
}) => {
  await enter(null);
  await openNumberScreen(page, 'doctor');
  await typePhone(page, '+91 9123456780');
  await press(page, 'Continue');
  await expect(page.getByText('No Virtual Clinic Found!')).toBeVisible();
  await press(page, 'Register now');
  // Password and code are sent together by one Submit, so both fields have to be filled before it.
  await typeInto(field(page, 'Set Password'), 'secret');
  await enterCode(page, backend, '9123456780');
  await press(page, 'Submit');
  await expectRoute(page, 'DoctorOnboardingFormScreen');
});
