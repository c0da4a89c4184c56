import type { Page } from '@playwright/test';
import { invoiceOf } from '../../backend/billing/money';
import { loginOf } from '../signIn';
import { chooseOffer, choosePatient, confirmDetails, openDoctor, pickSlot } from './booking';
import { untilHomeStands } from './home';
import { expect, expectRoute, press, test } from './support';

const FAQ = 'POST public/get-faq-list';

const shown = (page: Page, text: string | RegExp) =>
  page.getByText(text, { exact: true }).filter({ visible: true }).last();
const heading = (page: Page, frame: string) =>
  page.frameLocator(`iframe[title="${frame}"]`).getByRole('heading');
const setNetwork = (page: Page, isConnected: boolean) =>
  page.evaluate((state) => window.noverraDevice.setNetwork(state), isConnected);
/** The rows of "Legal & About" act when the finger goes down. */
const touch = (page: Page, name: string) =>
  page.getByRole('button', { name, exact: true }).click({ delay: 80 });

test('a doctor finds the number, the pages and the questions, also on a bad line', async ({
  page,
  backend,
  enter,
  fault,
}) => {
  await enter('doctor');
  await untilHomeStands(page, 'doctor');
  await press(page, 'Menu');
  await shown(page, 'SETTINGS').click();
  fault(FAQ, { drop: true });
  await press(page, 'Help & Support');
  await expect(page.getByRole('link', { name: /^Call 1800/ })).toBeVisible();

  for (const title of ['Terms of Use', 'Privacy Policy', 'HCP Policy', 'Investors']) {
    await touch(page, title);
    await expect(heading(page, title)).toHaveText(title);
    await press(page, 'Go back');
  }

  await setNetwork(page, false);
  await touch(page, 'Terms of Use');
  await expect(shown(page, /^The page will load as soon/)).toBeVisible();
  await expect(page.locator('iframe')).toHaveCount(0);
  await setNetwork(page, true);
  await expect(heading(page, 'Terms of Use')).toBeVisible();
  await press(page, 'Go back');

  await setNetwork(page, false);
  await touch(page, "FAQ's");
  await expect(shown(page, 'The questions could not be loaded')).toBeVisible();
  backend.practice.faults.clear();
  await setNetwork(page, true);
  await press(page, 'How do I book a patient who has walked in?');
  await expect(shown(page, /^Start a booking/)).toBeVisible();
  await press(page, 'Category, Appointments');
  await expect(page.getByRole('menuitem', { name: 'Payments' })).toBeVisible();
  await expect(page.getByRole('menuitem', { name: 'Booking' })).toHaveCount(0);
  await page.getByRole('menuitem', { name: 'Payments' }).click();
  await expect(shown(page, 'How do I change my bank account?')).toBeVisible();
  await expect(page.getByText(/^Usually after two days/)).toHaveCount(0);
  await press(page, 'Raise a Ticket');
  await expect(heading(page, 'Raise a Ticket')).toHaveText('Help Desk');

  await open(page, 'CustomerHelpNSupport');
  await page.getByRole('link', { name: /^Call/ }).click();
  await expect
    .poll(() => page.evaluate(() => window.noverraDevice.record.opened))
    .toEqual(['tel:1800 000 0002']);
});

test('a patient finds the own questions, and links lead to their pages and back', async ({
  page,
  backend,
  enter,
}) => {
  await enter('patient');
  await untilHomeStands(page, 'patient');
  await press(page, 'Menu');
  await shown(page, 'HELP AND SUPPORT').click();
  await touch(page, "FAQ's");
  await expect(shown(page, 'How do I book an appointment?')).toBeVisible();
  await press(page, 'Raise a Ticket');
  await expectRoute(page, 'ZohoTicketPatient');
  await expect(heading(page, 'Raise a Ticket')).toHaveText('Help Desk');

  await openDoctor(page, backend);
  await chooseOffer(page);
  await pickSlot(page);
  await press(page, 'Book Now');
  await choosePatient(page);
  await confirmDetails(page);
  await page.getByRole('textbox', { name: /^Describe symptoms/ }).fill('Fever');
  await press(page, 'Save & Continue');
  await page.getByRole('link', { name: 'Terms & Conditions' }).click();
  await expect(heading(page, 'Terms and Conditions')).toHaveText('Terms of Use');
  await press(page, 'Go back');
  await expect(page.getByRole('checkbox', { name: 'I Agree to Noverra' })).toBeVisible();

  const { records, signIn } = backend.practice;
  const visit = records.appointments.find(
    (each) =>
      each.doctor_id === '2001' && !!invoiceOf(records, each).raised && !!each.prescription?.key,
  )!;
  const { path, ...login } = loginOf('doctor');
  const { user } = await (await page.request.post(backend.url + path, login)).json();
  const linkSentBy = async (operation: string) => {
    await page.request.post(`${backend.url}/api/main/${operation}`, {
      headers: { authorization: user.id_token },
      data: { appointment_id: visit.id, prescription_id: visit.prescription!.id },
    });
    return signIn.messages.at(-1)!.text.split(' ').at(-1)!;
  };
  for (const [title, link, content] of [
    ['Invoice', await linkSentBy('api/v1/doctor/share-receipt'), `No. INV`],
    ['Prescription', await linkSentBy('doctor/share-e-prescription'), '%PDF'],
    ['Patient Feedback', `${backend.url}/patient_feedback/9`, 'How was your visit?'],
  ]) {
    await page.evaluate((url) => window.noverraDevice.openLink(url), link);
    const isDocument = title === 'Prescription';
    const frame = page.locator(`iframe[title="${isDocument ? 'Document' : title}"]`);
    await expect(frame).toHaveAttribute('src', isDocument ? /^blob:/ : link);
    expect(await (await page.request.get(link)).text()).toContain(content);
    await press(page, 'Go back');
    await expectRoute(page, 'PatientDashboardScreen');
    await untilHomeStands(page, 'patient');
  }

  await open(page, 'InnerWebviewScreen', {
    incomingURL: 'https://elsewhere.example/invoice.html',
    incomingTitle: 'Invoice',
  });
  await expect(shown(page, 'This page cannot be opened')).toBeVisible();
  await expect(page.locator('iframe')).toHaveCount(0);
});

test('a page of the application’s own address gets none of its rights', async ({
  page,
  context,
  backend,
  enter,
}) => {
  const uploaded = `<p>Nothing read</p><script>
    let read = 'nothing';
    try { read = Object.keys(localStorage).join() } catch {}
    document.querySelector('p').textContent = 'Read: ' + read;
  </script>`;
  await enter('doctor');
  await untilHomeStands(page, 'doctor');
  const frame = page.frameLocator('iframe');
  const source = (incomingURL: string) =>
    open(page, 'InnerWebviewScreen', { incomingURL, isFromMedUpdates: true });
  await page.route('**/pages/article', (route) =>
    route.fulfill({ contentType: 'text/html', body: uploaded }),
  );
  await source(`${backend.url}/pages/article`);
  await expect(frame.getByText('Read: nothing')).toBeVisible();

  // Where another site leads on to it, or a tab opens it, the storage itself takes the rights away.
  const { storage } = backend.practice;
  storage.put('uploads/page.html', 'text/html', Buffer.from(uploaded));
  const tab = await context.newPage();
  await tab.goto(storage.link('uploads/page.html', backend.url));
  await expect(tab.getByText('Nothing read')).toBeVisible();

  await source('http://a:b');
  await expect(shown(page, 'This page cannot be opened')).toBeVisible();
});

test('the end of the onboarding leads back to the application, not into its frame', async ({
  page,
  backend,
  enter,
}) => {
  await enter('onboardingDoctor');
  await untilHomeStands(page, 'onboardingDoctor');
  await open(page, 'DoctorOnBoardingWebViewScreen', {
    onBoardApplicationUrl: `${backend.url}/doctor/onboarding/700006`,
  });
  await page.frameLocator('iframe').getByRole('link', { name: 'Finish' }).click();
  await expectRoute(page, 'MultipleDoctorAccountDashboardScreen');
  // In a tab of its own the address opens the application.
  await page.goto(`${backend.url}/doctor/login`);
  await expectRoute(page, 'MultipleDoctorAccountDashboardScreen');
});

function open(page: Page, route: string, params?: Record<string, unknown>) {
  return page.evaluate(([name, values]) => window.noverraTour.open(name, values), [
    route,
    params,
  ] as const);
}
