import type { Page } from '@playwright/test';
import { answered, openPrescription, stopAutosave } from './prescribing';
import { expect, expectRoute, test } from './support';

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
  page.on('dialog', async (dialog) => {
    asked.push(dialog.type());
    await dialog.dismiss();
  });
  const saving = hold(`PUT api/v1/update-prescription/${prescription!.id}`, { times: 1 });
  await notes(page).fill('Less salt');
  await page.close({ runBeforeUnload: true });
  await saving.reached();
  expect(asked).toEqual(['beforeunload']);
  await answered(page, /update-prescription/, async () => saving.release());
  expect(prescription!.sections.doctor_notes).toBe('Less salt');

  // With nothing to lose it goes without a word.
  const closed = page.waitForEvent('close');
  await page.close({ runBeforeUnload: true });
  await closed;
  expect(asked).toHaveLength(1);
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
