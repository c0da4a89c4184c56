/*
 * Checks that a doctor's typed text reaches the backend when the page closes, when a link leads
 * elsewhere, when the app goes to the background and when the session has ended. Each test signs
 * in, opens a prescription and types into a field, then compares the prescription held by the test
 * backend with what was typed. That object is live, so its sections change as saves arrive and are
 * read again after each step. Holds and faults have to be set before the step that causes the
 * save, or the request would slip past them.
 */
import type { Page } from '@playwright/test';
import { answered, openPrescription, stopAutosave } from './prescribing';
import { expect, expectRoute, press, test } from './support';
import { typeInto } from './typing';

const notes = (page: Page) => page.getByRole('textbox', { name: 'Doctor Personal Notes' }).last();

test.beforeEach(({ page }) => stopAutosave(page));

test('a browser asks before it closes a page with unsaved text, and the text is saved meanwhile', async ({
  page,
  backend,
  enter,
  hold,
}) => {
  await enter('doctor');
  const { prescription } = await openPrescription(page, backend, { route: 'FollowUpDoctorNotes' });
  const asked: string[] = [];
  // Once a listener exists, Playwright no longer answers dialogs itself, so each one must be
  // settled here. Dismissing the question keeps the page open, which the rest of the test needs.
  page.on('dialog', async (dialog) => {
    asked.push(dialog.type());
    await dialog.dismiss();
  });
  // With the answer held back, the text still counts as unsaved while the browser decides whether
  // to ask.
  const saving = hold(`PUT api/v1/update-prescription/${prescription!.id}`, { times: 1 });
  await notes(page).fill('Less salt');
  await page.close({ runBeforeUnload: true });
  await saving.reached();
  await expect.poll(() => asked).toEqual(['beforeunload']);
  await answered(page, /update-prescription/, async () => saving.release());
  expect(prescription!.sections.doctor_notes).toBe('Less salt');

  // Once it has read the answer it goes without a word: a question would keep it open.
  await expect(async () => {
    // Read before the new attempt to close, because such a close does not wait for the page to go.
    // The first round finds false, asks to close and fails; a later round passes once it finds
    // true.
    const isClosed = page.isClosed();
    if (!isClosed) await page.close({ runBeforeUnload: true });
    expect(isClosed).toBe(true);
  }).toPass();
});

test('the text is also saved when the page closes all the same', async ({
  page,
  backend,
  enter,
}) => {
  await enter('doctor');
  const { prescription } = await openPrescription(page, backend, { route: 'FollowUpDoctorNotes' });
  // A copy, since the save changes the live sections; comparing those with themselves would prove
  // nothing.
  const { chief_complaints } = structuredClone(prescription!.sections);
  page.on('dialog', (dialog) => dialog.accept());
  await notes(page).fill('Less salt');
  // Listens before closing, or the event could pass unseen.
  const closed = page.waitForEvent('close');
  await page.close({ runBeforeUnload: true });
  await closed;
  await expect.poll(() => prescription!.sections.doctor_notes).toBe('Less salt');
  expect(prescription!.sections).toMatchObject({ chief_complaints });
});

test("a patient's link ends the doctor's session once the last words are saved, or not at all", async ({
  page,
  backend,
  enter,
  fault,
}) => {
  await enter('doctor');
  const { prescription } = await openPrescription(page, backend, { route: 'FollowUpDoctorNotes' });
  const follow = () =>
    page.evaluate(() => window.noverraDevice.openLink(`${location.origin}/patient/login`));
  // Refuses one save. The first link therefore ends in the question, and the second, with no fault
  // left, saves and moves on.
  fault(`PUT api/v1/update-prescription/${prescription!.id}`, {
    times: 1,
    reply: { statusCode: 500 },
  });
  await notes(page).fill('Less salt');
  await follow();
  const question = page.getByRole('alertdialog', { name: 'Changes not saved yet' });
  await expect(question).toBeVisible();
  await question.getByRole('button', { name: 'Stay' }).click();
  await expectRoute(page, 'FollowUpDoctorNotes');
  await expect(notes(page)).toHaveValue('Less salt');

  await follow();
  await expectRoute(page, 'PatientLogin');
  expect(prescription!.sections.doctor_notes).toBe('Less salt');
});

test('a word is typed to its end after a look elsewhere, and outlives an expired session', async ({
  page,
  backend,
  enter,
}) => {
  await enter('doctor');
  const route = 'PatientHistoryDiagnosis';
  const { prescription, doctor_id } = await openPrescription(page, backend, { route });
  const complaints = page.getByRole('textbox', { name: 'Chief Complaints', exact: true }).last();
  const stored = () => prescription!.sections.chief_complaints.at(-1)?.title;
  const lookElsewhere = async () => {
    await complaints.dispatchEvent('focusout');
    await page.evaluate(() => window.noverraDevice.setAppState('background'));
  };
  await complaints.pressSequentially('Diab');
  await lookElsewhere();
  await expect.poll(stored).toBe('Diab');
  // Adds to what is there, where `fill` would replace it: 'Diab' and 'etes' give 'Diabetes' if the
  // save in between left the field alone.
  await complaints.pressSequentially('etes');
  await expect(complaints).toHaveValue('Diabetes');

  // The backend holds 'Diab' at this point, so the last check can pass after signing in again if
  // the unsaved ending survived.
  backend.practice.signIn.endSessions(doctor_id);
  await lookElsewhere();
  await expectRoute(page, 'Login');
  await press(page, 'Doctor Login');
  await typeInto(page.getByRole('textbox', { name: 'Enter Phone Number' }), '9876500001');
  await typeInto(page.getByRole('textbox', { name: 'Enter Password' }), 'namaste');
  await press(page, 'Continue');
  await expect.poll(stored).toBe('Diabetes');
});
