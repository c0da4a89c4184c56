/*
 * Tests that vitals hold together when several places change them: the steps of both editors, the
 * desk's form, the growth chart and the record of a vaccine. Each test picks a visit from the
 * backend's records, sets its vitals directly, drives the screens and then reads the same `visit`
 * object to see what was saved. Saves that the screen doesn't wait for are polled. Autosave is
 * stopped before each test, so that the calls counted here come from the test's own steps.
 */
import type { Page } from '@playwright/test';
import { addDays } from '../../backend/dates';
import {
  answered,
  inClinicVisit,
  openHub,
  openPrescription,
  stopAutosave,
  untilLoaded,
} from './prescribing';
import { openOverHome } from './screens';
import { expect, expectRoute, press, test } from './support';
import { teleVisit } from './visits/olderEditor';
import { infantsVisit } from './visits/prescriptionOutput';

const READ = 'POST api/v1/doctor/get-vitals';
const SAVE = 'POST api/v1/doctor/add-edit-vitals';
const STEP_1 = 'PatientDetailsVitalsScreen';

/**
 * The name need only begin the label, so a label may go on after it. The last match is taken,
 * since a screen opened earlier may still be in the page with a box of the same name.
 */
const box = (page: Page, name: string) =>
  page.getByRole('textbox', { name: new RegExp(`^${name}`) }).last();

test.use({ viewport: { width: 360, height: 640 } });
test.beforeEach(({ page }) => stopAutosave(page));

test('the desk and the doctor measure a child at the same time', async ({
  page,
  backend,
  enter,
  enterBeside,
  calls,
}) => {
  const visit = infantsVisit(backend);
  // The doctor's step loads without vitals, so all that it could send back at first is emptiness.
  visit.vitals = null;
  await enter('doctor');
  await openPrescription(page, backend, { visit, route: STEP_1 });
  const desk = await enterBeside('staff');
  const params = { appointmentId: visit.id, patientGender: 'Male' };
  await openOverHome(desk, 'staff', 'AddOrEditVitals', params);
  await box(desk, 'SP02').fill('79');
  // Grams, by habit.
  await box(desk, 'Weight').fill('5400');
  await press(desk, 'Save');
  // The refusal keeps the form as it is: only the weight is typed again, and SP02 is still saved
  // as 79.
  await expect(desk.getByText('Please check the highlighted fields')).toBeVisible();
  await box(desk, 'Weight').fill('5.4');
  await press(desk, 'Save');
  await expect(desk.getByText('Vitals Added Sucessfully')).toBeVisible();

  // No vital is touched, then one is.
  await press(page, 'Save & Continue');
  await expectRoute(page, 'PatientHistoryDiagnosis');
  // The one call is the desk's second try. Neither the refused 5400 nor the doctor's untouched
  // step sent anything; an untouched step that saved could put its empty boxes over the desk's
  // values.
  expect(calls(SAVE)).toHaveLength(1);
  await press(page, 'Go back');
  await box(page, 'BP Systolic').fill('100');
  await press(page, 'Save & Continue');
  await expect.poll(() => visit.vitals?.bp_systolic).toBe('100');
  // The doctor sent a blood pressure from a page opened before the desk measured, and the desk's
  // values are still there.
  expect(visit.vitals).toMatchObject({ weight: '5.4', spo2: '79' });

  // A height that is still to be saved stands on the growth chart; a measured head takes nothing back.
  await press(page, 'Go back');
  // No button is pressed after this, so the chart can know the 60 only from the editor, not from a
  // finished save of the step.
  await box(page, 'Height').fill('60');
  await page.evaluate(() => window.noverraTour.open('GrowthChartScreen'));
  await untilLoaded(page, 'GrowthChartScreen');
  await page.getByRole('button', { name: /^(Add|Edit) visit$/ }).click();
  await expect(page.getByRole('textbox', { name: 'Length/Height' })).toHaveValue('60');
  // A lone dash is no weight; the stored 5.4 has to outlast it.
  await page.getByRole('textbox', { name: 'Weight', exact: true }).last().press('-');
  await page.getByRole('textbox', { name: 'Head Circumference' }).fill('39');
  // Leaving the head's box is enough to get it saved; the chart has no button pressed for it.
  await page.getByRole('textbox', { name: 'MUAC' }).focus();
  await expect.poll(() => visit.vitals?.head_circumference).toBe('39');
  expect(visit.vitals).toMatchObject({ weight: '5.4', height: '60', spo2: '79' });
  // 5.4 kg at 60 cm is 5.4 / (0.6 × 0.6) = 15.
  expect(Number(visit.vitals!.bmi)).toBe(15);
});

test('the weight that the desk corrects stands in the open prescription, but not under the caret', async ({
  page,
  backend,
  enter,
  enterBeside,
  clock,
}) => {
  const visit = inClinicVisit(backend);
  visit.vitals = { ...visit.vitals!, weight: 12 };
  await enter('doctor');
  await openPrescription(page, backend, { visit, route: STEP_1 });
  await expect(box(page, 'Weight')).toHaveValue('12');
  const desk = await enterBeside('staff');
  const params = { appointmentId: visit.id, patientGender: 'Female', editVitals: true };
  // Each call opens the desk's form anew and checks the record before it returns, so whatever the
  // doctor's page shows afterwards is compared with a weight that is already stored.
  const measure = async (weight: string) => {
    await openOverHome(desk, 'staff', 'AddOrEditVitals', params);
    await box(desk, 'Weight').fill(weight);
    await press(desk, 'Save');
    await press(desk, 'Okay');
    expect(visit.vitals!.weight).toBe(weight);
  };
  await measure('10.2');
  // The step still shows 12 when it is left. That 12 must not be written over the desk's 10.2, and
  // coming back must bring the new weight in.
  await press(page, 'Save & Continue');
  await expectRoute(page, 'PatientHistoryDiagnosis');
  await press(page, 'Go back');
  await expect(box(page, 'Weight')).toHaveValue('10.2');

  // The doctor stays there while the patient is weighed once more.
  await measure('10.4');
  // After a minute on the clock the open step has asked for the vitals again by itself.
  await clock.moveBy(60_000);
  await expect(box(page, 'Weight')).toHaveValue('10.4');
  // From here the caret stands in the weight, so a newer value may not replace the text.
  await box(page, 'Weight').focus();
  await measure('10.6');
  // The answer with 10.6 is awaited first. Without that, the 10.4 below could merely mean that
  // nothing had arrived yet.
  await answered(page, /get-vitals/, () => clock.moveBy(60_000));
  await expect(box(page, 'Weight')).toHaveValue('10.4');
  // Filling another box takes the caret out of the weight, and the 10.6 that was kept back
  // appears.
  await box(page, 'Height').fill('81');
  await expect(box(page, 'Weight')).toHaveValue('10.6');
  await press(page, 'Save & Continue');
  await expect.poll(() => visit.vitals?.height).toBe('81');
  // The doctor's save of the height carries the desk's 10.6, not the 10.4 that stood under the
  // caret.
  expect(visit.vitals).toMatchObject({ weight: '10.6' });

  // Where the drugs are chosen, the overview tells the weight.
  await page.evaluate(() => window.noverraTour.open('PrescriptionMenuScreen'));
  await page.evaluate(() => window.noverraTour.open('DrugFilesScreen'));
  await untilLoaded(page, 'DrugFilesScreen');
  await measure('10.8');
  // The weight is also renewed away from the vitals step. The overview writes two decimals, so
  // 10.8 reads 10.80.
  await clock.moveBy(60_000);
  await press(page, 'Prescription overview');
  await expect(page.getByRole('dialog').getByText('10.80 Kg')).toBeVisible();
});

test("a dose of another day leaves the visit's vitals as they are", async ({
  page,
  backend,
  enter,
  calls,
  hold,
}) => {
  const visit = infantsVisit(backend);
  visit.vitals = { ...visit.vitals!, weight: 5.4, height: 60, spo2: 79 };
  await enter('doctor');
  await openPrescription(page, backend, { visit, route: STEP_1 });
  // SP02 is emptied and saved beforehand, so the check at the end can tell whether a later save
  // brings the old 79 back.
  await answered(page, /add-edit-vitals/, async () => {
    await box(page, 'SP02').fill('');
    await press(page, 'Save & Continue');
  });
  await page.evaluate(() => window.noverraTour.open('VaccineChartsScreen'));
  await untilLoaded(page, 'VaccineChartsScreen');
  const sent = calls(SAVE).length;
  // Saves are held from here on, so the editor can be seen with the new weight while the record
  // doesn't have it yet.
  const held = hold(SAVE);
  // The text from position 8 on is the day of the month, and `Number` turns '09' into 9.
  const yesterday = Number(addDays(visit.appointment_date, -1).slice(8));
  const today = Number(visit.appointment_date.slice(8));
  // The blanks around the number keep day 1 from matching 11 or 21.
  const dayOf = (day: number) => page.getByRole('button', { name: new RegExp(` ${day} `) }).last();
  for (const [day, weight] of [
    [yesterday, '4.9'],
    [today, '5.6'],
  ]) {
    await press(page, 'Record a vaccine');
    await page
      .getByRole('button', { name: /, (overdue|due) / })
      .first()
      .click();
    // This holds in both rounds: the 4.9 of yesterday's dose has not become the visit's weight
    // when today's dose is entered.
    await expect(box(page, 'Weight')).toHaveValue('5.4');
    await box(page, 'Weight').fill(String(weight));
    await page.getByRole('button', { name: /^Vaccinated Date/ }).click();
    // Today must be visible first, as a missing tomorrow proves nothing before the calendar is
    // open.
    await expect(dayOf(today)).toBeVisible();
    await expect(dayOf(today + 1)).toBeHidden();
    await dayOf(Number(day)).click();
    await answered(page, /create_pre_vaccine/, () => press(page, 'Add Vaccine'));
    await expect(page.getByRole('dialog')).toBeHidden();
  }
  // The editor shows it before it is saved.
  for (const _ of ['vaccines', 'the second step']) await press(page, 'Go back');
  await expect(box(page, 'Weight')).toHaveValue('5.6');
  held.release();
  await expect.poll(() => visit.vitals?.weight).toBe('5.6');
  // Two doses were added but one save was sent: today's 5.6 belongs to the visit, yesterday's 4.9
  // doesn't.
  expect(calls(SAVE)).toHaveLength(sent + 1);
  expect(visit.vitals).toMatchObject({ height: '60', spo2: '' });
});

test('a patient who is corrected to a man keeps no LMP', async ({ page, backend, enter }) => {
  const visit = inClinicVisit(backend);
  const patient = backend.practice.records.patientAccounts.get(visit.patient_account_id)!;
  const age = { patient_dob: '', patient_age: '45 years 0 months 0 days' };
  Object.assign(patient, { patient_gender: 'Female', ...age });
  // An LMP is stored beforehand, so that there is something for the correction to remove.
  visit.vitals = { ...visit.vitals!, lmp: 12 };
  await enter('doctor');
  await openPrescription(page, backend, { visit, route: STEP_1 });
  await page.getByRole('button', { name: /^Gender/ }).click();
  // Without `exact` this would match 'Female' too, since names are otherwise compared by part and
  // without regard to case.
  await page.getByRole('menuitem', { name: 'Male', exact: true }).click();
  await press(page, 'Save');
  await expect(page.getByText('Details updated successfully')).toBeVisible();
  await press(page, 'Save & Continue');
  await expect.poll(() => visit.vitals?.lmp).toBe('');
});

test('in both editors, vitals that could not be loaded are asked for again, and grams sent back', async ({
  page,
  backend,
  enter,
  fault,
  hold,
}) => {
  await enter('doctor');
  for (const [visit, route, next] of [
    [inClinicVisit(backend), STEP_1, 'PatientHistoryDiagnosis'],
    [teleVisit(backend), 'PrescriptionPatientDetails', 'PrescriptionDrug'],
  ] as const) {
    // The 6100 goes straight into the record, past the form's check, and so reaches the editor as
    // a loaded value.
    visit.vitals = { ...visit.vitals!, weight: 6100 };
    fault(READ, { http: 500 });
    if (route === STEP_1) await openPrescription(page, backend, { visit, route });
    else {
      await openHub(page, backend, visit);
      await press(page, 'Write E-Prescription');
      await untilLoaded(page, route);
    }
    await expect(page.getByText('Vitals could not be loaded').last()).toBeVisible();
    // The editor asks by itself, too.
    backend.practice.faults.clear();
    // The answer is held until the button has been pressed; otherwise the editor's own request
    // could succeed first and take the button away.
    const held = hold(READ);
    await press(page, 'Try Again');
    held.release();
    await expect(box(page, 'Weight')).toHaveValue('6100');
    backend.practice.faults.clear();

    // As it was stored, it stands in nobody's way.
    await press(page, 'Save & Continue');
    await expectRoute(page, next);
    // The record changes while the next step is open, so 12 can appear only if the vitals are read
    // again on the way back.
    visit.vitals = { ...visit.vitals!, weight: 12 };
    await press(page, 'Go back');
    await expect(box(page, 'Weight')).toHaveValue('12');
    // Typed by hand, such a number is refused, unlike the stored 6100 that was let through above.
    await box(page, 'Weight').fill('5400');
    await press(page, 'Save & Continue');
    await expect(page.getByText('Please check the highlighted fields').last()).toBeVisible();
    await expect(box(page, 'Weight')).toBeFocused();
    await expectRoute(page, route);
    await box(page, 'Weight').fill('5.4');
    await press(page, 'Save & Continue');
    await expectRoute(page, next);
    await expect.poll(() => visit.vitals?.weight).toBe('5.4');
  }
});

test('no paper is made while grams stand for kilograms, out of sight', async ({
  page,
  backend,
  enter,
}) => {
  const visit = infantsVisit(backend);
  visit.vitals = null;
  await enter('doctor');
  await openPrescription(page, backend, { visit, route: STEP_1 });
  await box(page, 'Weight').fill('5400');
  // The 5400 stays unsaved in its step while another screen is on top.
  await page.evaluate(() => window.noverraTour.open('WriteEPrescription'));
  await press(page, 'Preview');
  // Preview leads back to the step that holds the refused weight, where the typed text still
  // stands to be corrected.
  await expectRoute(page, STEP_1);
  await expect(page.getByText('Please check the highlighted fields').last()).toBeVisible();
  await expect(box(page, 'Weight')).toHaveValue('5400');

  // Nor do they get into the record of a dose.
  await answered(page, /get-vitals/, () => press(page, 'Save & Continue'));
  await page.evaluate(() => window.noverraTour.open('VaccineChartsScreen'));
  await untilLoaded(page, 'VaccineChartsScreen');
  await press(page, 'Record a vaccine');
  await page
    .getByRole('button', { name: /, (overdue|due) / })
    .first()
    .click();
  // The visit has no stored weight, and the refused 5400 isn't offered in its place.
  await expect(box(page, 'Weight')).toHaveValue('');
});
