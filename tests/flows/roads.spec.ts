import type { Page } from '@playwright/test';
import { PICTURE_SIDE } from '../../backend/prescription/growthPictures';
import type { Backend } from '../../backend/server';
import { startAgain } from '../signIn';
import { submitInvoice, takePayment } from './billing';
import { chooseOffer, choosePatient, pay, pickSlot, walkSteps } from './booking';
import { bookWith, button, choice, field, goOnTo } from './deskBooking';
import { downloadedPdf } from './downloadedPdf';
import {
  actOn,
  chooseClinic,
  openFromMenu,
  scrollToCard,
  untilDayStands,
  untilHomeStands,
  untilListening,
} from './home';
import { watches } from './meeting';
import { answered, untilLoaded } from './prescribing';
import { dayOf, fillFees, turn } from './scheduling';
import { pressOkay } from './screens';
import { cardOf, expectRoute, losAngeles, press, expect as quickly, test } from './support';
import { typeInto } from './typing';

/**
 * Whole roads across all hands. Nothing is arranged in the records and no screen is opened from
 * outside: what one party does reaches the next through the application alone.
 */

test.describe.configure({ timeout: 8 * 60_000 });
// One step may have to wait for the printer's browser to start, beside a running video call.
test.use({ actionTimeout: 90_000 });
const expect = quickly.configure({ timeout: 30_000 });

const HOME = 'MultipleDoctorAccountDashboardScreen';
const DOCTOR = 'Dr. Ananya Iyer';
const CHILD = 'Ishani Wagle';
/** Screens differ in their capitals. */
const childsName = new RegExp(`^${CHILD}`, 'i');
const PARENTS_PHONE = '9000054321';
const SANJEEVANI = 'clinic-610001';

const shown = (page: Page, text: string | RegExp) =>
  page.getByText(text).filter({ visible: true }).first();
const sees = (page: Page, text: string | RegExp) => expect(shown(page, text)).toBeVisible();
const tick = (page: Page, name: string) => page.getByRole('checkbox', { name }).first().click();

async function choose(page: Page, list: string, entry: string) {
  await button(page, new RegExp(`^${list}(,|$)`)).click();
  await page.getByRole('menuitem', { name: entry, exact: true }).click();
}

/** A home has a "Search" too. */
async function search(page: Page, route: string, text: string) {
  await expectRoute(page, route);
  await press(page, 'Search');
  const request = new RegExp(`[=/"]${text.replace(' ', '.+')}`);
  await answered(page, request, () => page.getByRole('searchbox').fill(text));
}

/** To the next step of a prescription, with all that it loads. */
async function stepOnTo(page: Page, route: string) {
  await press(page, 'Save & Continue');
  await untilLoaded(page, route);
}

async function writeDrug(page: Page, row: number, name: string, count: string, unit: string) {
  const drug = page.getByRole('group', { name: `Drug ${row}` });
  await drug.getByRole('textbox', { name: 'Drug', exact: true }).fill(name);
  await drug.getByRole('textbox', { name: 'For How Many' }).fill(count);
  await drug.getByRole('radio', { name: unit }).click();
}

async function rateCall(page: Page, home: string) {
  await expectRoute(page, 'rateScreen');
  await press(page, '5 stars');
  await press(page, 'Submit');
  await expectRoute(page, home);
  if (home === HOME) await untilDayStands(page);
}

/** A patient's own copy of the newest prescription. */
async function readPrescription(page: Page) {
  await openFromMenu(page, 'PREVIOUS CHECKUPS');
  await page.getByRole('button', { name: 'Prescription', exact: true }).first().click();
  await press(page, 'Options of E-Prescription');
  return downloadedPdf(page, () => page.getByRole('menuitem', { name: 'Download' }).click());
}

/** A ten weeks old girl whom the practice has never seen walks in with a parent. */
async function admitChild(desk: Page) {
  await bookWith(desk, DOCTOR, 'Book In-Clinic');
  await choice(desk, /^Walk-in/).click();
  await goOnTo(desk, 'SelectPatientScreen');
  await field(desk, 'Mobile Number').fill(`+91 ${PARENTS_PHONE}`);
  await field(desk, 'Patient Name').fill(CHILD);
  await field(desk, 'DOB (DD/MM/YYYY)').pressSequentially('07012026');
  await choice(desk, 'Female').click();
  await field(desk, 'Pincode').fill('411038');
  await expect(field(desk, 'City')).toHaveValue('Pune');
  await goOnTo(desk, 'ReviewAndShare');
  await press(desk, 'Proceed');
  await expectRoute(desk, HOME);
  await desk
    .getByRole('tab', { name: /Appointments/ })
    .first()
    .click();
  await act(desk, 'Confirmed', 'Mark Check In');
  await sees(desk, 'Patient checked in successfully');
}

/** Finds the child's card among the appointments of a status. */
async function childsCard(home: Page, status: string) {
  await untilDayStands(home);
  await home.getByRole('radio', { name: new RegExp(`^${status} \\d+$`) }).click();
  await scrollToCard(home, CHILD);
  await expect(cardOf(home, CHILD).getByText(status.toUpperCase(), { exact: true })).toBeVisible();
}

async function act(home: Page, status: string, action: string) {
  await childsCard(home, status);
  await actOn(home, CHILD, action);
}

/** The family has no account yet, and makes one with the number that the desk wrote down. */
async function signUpAsParent(page: Page, { practice }: Backend) {
  await press(page, 'Patient Login');
  await press(page, 'Create account');
  await button(page, 'Send OTP').waitFor();
  await page.getByLabel('Enter Phone Number').last().fill(PARENTS_PHONE);
  await press(page, 'Send OTP');
  const code = page.getByLabel('One-time code, 6 digits').last();
  await code.waitFor();
  await code.fill(practice.signIn.messages.findLast(({ to }) => to.endsWith(PARENTS_PHONE))!.code);
  for (const name of [/^Set password/i, /^Confirm password/i]) {
    await page.getByRole('textbox', { name }).fill('lullaby');
  }
  await press(page, 'Continue');
  await expectRoute(page, 'PatientDashboardScreen');
}

test('from a fee and hours over a video call to the prescription and the payment', async ({
  page: doctor,
  enter,
  enterBeside,
  clock,
}) => {
  await enter('doctor');
  const patient = await enterBeside('patient', losAngeles);
  await untilDayStands(doctor);
  await untilHomeStands(patient, 'patient');

  await test.step('the doctor sets a fee, and hours on Friday afternoon', async () => {
    await openFromMenu(doctor, 'MY SCHEDULE & FEES');
    await press(doctor, 'Duration And Fees');
    await expect(field(doctor, 'Consultation Fee')).toHaveValue('480');
    await fillFees(doctor, 30, '1100');
    await press(doctor, 'Save & Continue');
    await press(doctor, '+ Add Slots');
    await press(doctor, 'START DATE');
    await dayOf(doctor, '2026-03-20').click();
    await press(doctor, 'Ok');
    await tick(doctor, 'Fri');
    await press(doctor, 'START TIME: 09:00 AM');
    await turn(doctor, 'Hour', 'Home', 'ArrowDown');
    await turn(doctor, 'AM or PM', 'ArrowDown');
    await press(doctor, 'END TIME: 06:00 PM');
    await turn(doctor, 'Hour', 'ArrowUp', 'ArrowUp');
    await press(doctor, 'Save');
    await button(doctor, 'Change 02:00 PM - 04:00 PM').waitFor();
  });

  await test.step('the patient finds that slot, books and pays', async () => {
    await openFromMenu(patient, 'BOOK APPOINTMENT');
    await typeInto(patient.getByRole('textbox', { name: /^Search by doctor name/ }), 'ananya iy');
    await patient.getByRole('menuitem', { name: /^Dr. Ananya Iyer/ }).click();
    await press(patient, 'Book Now');
    await chooseOffer(patient, { type: 'Tele-Consult Regular' });
    await sees(patient, /₹\s1,?164\.9/);
    await pickSlot(patient, { day: 2, slot: '02:30 PM' });
    await press(patient, 'Book Now');
    await choosePatient(patient);
    await walkSteps(patient);
    await pay(patient);
    await sees(patient, /Dr. Ananya Iyer on 20 Mar 2026 at 02:30 PM/);
    await press(patient, 'Proceed to Dashboard');
    await expectRoute(patient, 'PatientDashboardScreen');
  });

  await test.step('on Friday both meet by video', async () => {
    // A minute in: on every fifth, a patient's home takes its cards away to load them anew.
    await clock.moveTo('2026-03-20 14:31:00');
    for (const page of [doctor, patient]) await startAgain(page);
    await sees(patient, /02:30 PM - 03:00 PM/);
    await press(patient, 'Join with Video');
    await sees(patient, 'Please wait! Your appointment will start once the physician joins.');
    await untilDayStands(doctor);
    await sees(doctor, 'Today, 02:30 PM - 03:00 PM');
    await press(doctor, 'Join Video');
    await watches(doctor, 'main-video');
    await watches(patient, 'main-video');
  });

  await test.step('the doctor writes the prescription, shares it and ends the call', async () => {
    await press(doctor, 'Write E-Prescription');
    await untilLoaded(doctor, 'PrescriptionPatientDetails');
    await field(doctor, 'Chief Complaints 1').fill('Fever since two days');
    await field(doctor, 'Diagnosis 1').fill('Viral fever');
    await press(doctor, 'Save & Continue');
    await writeDrug(doctor, 1, 'Paracetamol 500 mg', '3', 'Days');
    await press(doctor, 'Drug 2');
    await writeDrug(doctor, 2, 'Zinc & ORS <5% w/v>', '2', 'Weeks');
    await press(doctor, 'Save & Continue');
    await sees(doctor, '3/4');
    await press(doctor, 'Skip this');
    await press(doctor, 'Complete');
    await press(doctor, 'Share Prescription with Patient');
    await press(doctor, 'Share Prescription');
    await sees(doctor, 'Prescription Shared');
    await press(doctor, 'Skip');
    await press(doctor, 'End call');
    await press(doctor, 'Yes');
    await sees(patient, 'Your Consultation With Dr. Ananya Iyer Has Ended');
  });

  await test.step('the patient’s PDF holds the drugs as typed', async () => {
    await press(patient, 'Okay');
    await rateCall(patient, 'PatientDashboardScreen');
    const pdf = await readPrescription(patient);
    expect(pdf.text).toContain('Sunita Kulkarni');
    expect(pdf.text).toMatch(/Paracetamol 500 mg.* 3 days.*Zinc & ORS <5% w\/v>.* 2 weeks/);
  });

  await test.step('the payment stands in the doctor’s transactions', async () => {
    await expectRoute(doctor, 'AddNVRContent');
    await press(doctor, 'Skip');
    await rateCall(doctor, HOME);
    await openFromMenu(doctor, 'MY TRANSACTIONS');
    await search(doctor, 'MyTransactionsScreen', 'Sunita');
    const payments = doctor.getByLabel('Transaction Id of Sunita Kulkarni').locator('..');
    await expect(payments.filter({ hasText: /1,?100/ })).toHaveCount(1);
  });
});

test('a new child goes from the desk to the doctor, is billed, and has a history', async ({
  page: desk,
  backend,
  enter,
  enterBeside,
}) => {
  await enter('clinicStaff');
  const doctor = await enterBeside('doctor');
  await chooseClinic(doctor, 'Sanjeevani');
  await untilListening(backend, SANJEEVANI, 2);

  await test.step('the desk books, checks in and takes vitals', async () => {
    await admitChild(desk);
    await act(desk, 'Checked In', 'Add Vitals');
    await field(desk, 'Weight').fill('5.4');
    await field(desk, 'Height').fill('58');
    await press(desk, 'Save');
    await pressOkay(desk);
    await expectRoute(desk, HOME);
  });

  await test.step('the doctor writes a drug, a vaccine and the growth chart', async () => {
    await act(doctor, 'Checked In', 'Start Con.');
    await act(doctor, 'In Progress', 'Create Rx');
    await press(doctor, 'Write E-Prescription');

    await press(doctor, 'Growth Chart');
    await expect(button(doctor, /^Visit of /)).toHaveAccessibleName(/5\.4, .* 58, BMI 16\.05/);
    await press(doctor, 'Settings');
    await doctor.getByRole('switch', { name: 'Print Weight for Age' }).click();
    await press(doctor, 'Close');
    await button(doctor, /^(Add|Edit) visit$/).click();
    await field(doctor, 'Head Circumference').fill('39.1');
    await press(doctor, 'Save');
    await press(doctor, 'Yes');
    await expect(button(doctor, /^Visit of /)).toHaveAccessibleName(/39\.1/);
    await press(doctor, 'Go back');

    await press(doctor, 'Drugs & Files');
    await untilLoaded(doctor, 'DrugFilesScreen');
    await press(doctor, 'Add New Drug');
    await field(doctor, 'Drug Name').fill('Vitamin D3 drops 400 IU');
    await choose(doctor, 'Duration', '5 Days');
    await stepOnTo(doctor, 'FollowUpDoctorNotes');
    await stepOnTo(doctor, 'VaccineChartsScreen');
    await press(doctor, 'Record a vaccine');
    await button(doctor, /^Pentavalent 1/).click();
    await choose(doctor, 'Vaccine Brand', 'Pentavac');
    await press(doctor, 'Vaccinated Date');
    await doctor.getByRole('dialog').getByText('18', { exact: true }).click();
    await press(doctor, 'Add Vaccine');
    await button(doctor, 'Edit Pentavalent 1').waitFor();
    await stepOnTo(doctor, 'CustomSectionScreen');
    await stepOnTo(doctor, 'WriteEPrescription');
  });

  await test.step('the doctor approves and shares it', async () => {
    for (const name of ['Preview', 'Generate Prescription', 'Approve & Share']) {
      await press(doctor, name);
    }
    await expect(doctor.getByRole('heading', { name: 'Prescription Shared' })).toBeVisible();
    await press(doctor, 'Skip');
    await act(doctor, 'In Progress', 'End Con.');
  });

  await test.step('the desk raises the invoice and takes it in two payments', async () => {
    await act(desk, 'Completed', 'Raise Invoice');
    await takePayment(desk, 1, 'By Cash', '450');
    await press(desk, 'Add payment');
    await takePayment(desk, 2, 'By Google Pay', '250');
    await submitInvoice(desk);
    await pressOkay(desk);
    await expect(cardOf(desk, CHILD)).toContainText('Paid at Clinic');
  });

  await test.step('the child stands under the patients with that history', async () => {
    await openFromMenu(doctor, 'MY PATIENTS');
    await search(doctor, 'MyPatientsScreen', CHILD);
    await button(doctor, childsName).click();
    await sees(doctor, '07-01-2026');
    await doctor.getByRole('tab', { name: 'Appointments' }).last().click();
    await sees(doctor, /^completed$/i);
    await sees(doctor, 'Paid at Clinic');
    await press(doctor, 'More Options');
    await doctor.getByRole('menuitem', { name: 'View Vitals' }).click();
    await expect(doctor.getByRole('dialog', { name: 'View Vitals' })).toContainText(
      /5\.4 Kg.*58 cm/,
    );

    const parent = await enterBeside(null);
    await signUpAsParent(parent, backend);
    const pdf = await readPrescription(parent);
    expect(pdf.text).toMatch(/Ishani wagle.* 0Y 2M 11D \/ Female/i);
    expect(pdf.text).toMatch(/Vitamin D3 drops 400 IU \(1-0-0\) 5 Days/);
    expect(pdf.text).toContain('Pentavalent 1 Pentavac Mar 18 2026 58/5.4/39.1');
    const charts = pdf.pictures.filter(([wide, high]) => wide === high && wide >= PICTURE_SIDE);
    expect(charts).toHaveLength(1);
  });
});

test('an article leads a family to a follow-up, which a vacation cancels', async ({
  page: parent,
  backend,
  enter,
  enterBeside,
}) => {
  const article = 'Sleep better in four steps';
  const doctor = await enterBeside('doctor');

  await test.step('the doctor has seen the child, and shares an article', async () => {
    const desk = await enterBeside('clinicStaff');
    await admitChild(desk);
    await desk.close();
    await chooseClinic(doctor, 'Sanjeevani');
    await act(doctor, 'Checked In', 'Start Con.');
    await act(doctor, 'In Progress', 'End Con.');
    await act(doctor, 'Completed', 'Share Patient Education Content');
    await search(doctor, 'AddNVRContent', 'sleep');
    await tick(doctor, article);
    await press(doctor, 'Preview');
    await doctor.getByRole('textbox').fill('For the whole family.');
    await press(doctor, 'Share');
    await sees(doctor, 'Patient Education Content Shared!');
    await pressOkay(doctor);
    await expectRoute(doctor, 'MultipleDoctorAccountDashboardScreen');
  });

  await test.step('the parent reads it and books a follow-up', async () => {
    await enter(null);
    await signUpAsParent(parent, backend);
    await openFromMenu(parent, 'PATIENT CARE CONTENT');
    await button(parent, /^For the whole family/).click();
    await sees(parent, article);
    await press(parent, 'Go back');
    await press(parent, `Book Follow-up with ${DOCTOR}`);
    await chooseOffer(parent, { clinic: 'Sanjeevani Clinic', type: 'In-Clinic Follow-Up' });
    await pickSlot(parent, { day: 2, slot: '06:00 PM' });
    await press(parent, 'Book Now');
    await choosePatient(parent, CHILD);
    await expect(field(parent, 'State')).not.toHaveValue('');
    await typeInto(field(parent, 'Address'), 'Mayur Colony');
    await walkSteps(parent);
    await pay(parent);
    await press(parent, 'Proceed to Dashboard');
    await sees(parent, '06:00 PM - 06:15 PM');
    await sees(parent, `PATIENT: ${CHILD}`);
  });

  await test.step('a vacation cancels it, and the parent’s home says so', async () => {
    await openFromMenu(doctor, 'MY SCHEDULE & FEES');
    await press(doctor, 'Select Doctor');
    await button(doctor, /^Dr\. Ananya Iyer, /).click();
    await press(doctor, 'My Vacation');
    await button(doctor, /^Start Date/).click();
    for (const day of ['2026-03-20', '2026-03-22']) await dayOf(doctor, day).click();
    await press(doctor, 'Save');
    await press(doctor, 'Confirm');
    await press(doctor, 'Cancel Appointments');
    await pressOkay(doctor);

    await startAgain(parent);
    await choice(parent, childsName).waitFor();
    await parent.getByRole('tab', { name: 'Next Appointments' }).click();
    await sees(parent, 'There are no upcoming appointments');
  });
});
