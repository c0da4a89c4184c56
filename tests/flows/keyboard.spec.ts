import type { Page } from '@playwright/test';
import { bookWith, choice, field, goOnTo } from './deskBooking';
import { inClinicVisit, openPrescription, stopAutosave } from './prescribing';
import { expect, press, test } from './support';

/** Somebody who has no mouse. */

const keys = async (page: Page, ...names: string[]) => {
  for (const name of names) await page.keyboard.press(name);
};
const marked = (page: Page, name: RegExp) =>
  expect(page.locator('[data-marked]', { hasText: name })).toBeVisible();

test('the desk books a day and a patient that it knows', async ({ page, enter }) => {
  await enter('clinicStaff');
  await bookWith(page, 'Dr. Ananya Iyer', 'Book In-Clinic');
  const days = page.getByRole('radiogroup', { name: 'Days' }).last().getByRole('radio');
  await page
    .getByRole('button', { name: /^Calendar/ })
    .last()
    .focus();
  await keys(page, 'Tab');
  await expect(days.first()).toBeFocused();
  await keys(page, 'ArrowRight', 'ArrowRight', 'ArrowLeft', 'Space');
  await expect(days.nth(1)).toBeChecked();
  await keys(page, 'Tab');
  await expect(page.getByRole('tab').last()).toBeVisible();
  await expect(days.nth(2)).not.toBeFocused();
  await choice(page, /^\d.*AM/).click();
  await goOnTo(page, 'SelectPatientScreen');

  await field(page, 'Mobile Number').focus();
  await page.keyboard.type('9845023817');
  // The name has the focus by now.
  await keys(page, 'Tab');
  await expect(field(page, 'Patient Name')).toBeFocused();
  // All who share the number.
  await expect(page.getByRole('menuitem', { name: /Sunita/ })).toBeVisible();
  await keys(page, 'Escape');
  await expect(page.getByRole('menu', { name: 'Patients' })).toBeHidden();
  await page.keyboard.type('pra');
  await expect(page.getByRole('menuitem')).toHaveCount(1);
  await keys(page, 'ArrowDown');
  await marked(page, /Prakash Kulkarni/);
  await keys(page, 'Enter');
  await expect(field(page, 'Patient Name')).toHaveValue('Prakash Kulkarni');
  await keys(page, 'Tab');
  await expect(field(page, 'UHID')).toBeFocused();
});

test('a doctor writes from field to field, and takes what is suggested', async ({
  page,
  backend,
  enter,
}) => {
  await stopAutosave(page);
  await enter('doctor');
  const visit = inClinicVisit(backend);
  visit.prescription!.sections.chief_complaints = [];
  await openPrescription(page, backend, { visit, route: 'PatientDetailsVitalsScreen' });
  await field(page, 'Weight').focus();
  // An arrow that was meant to lead on leaves the unit alone.
  await keys(page, 'ArrowDown', 'Alt+ArrowDown');
  await expect(page.getByText('Lbs', { exact: true })).toBeVisible();
  await keys(page, 'Tab');
  await expect(field(page, 'Height')).toBeFocused();

  await press(page, 'Save & Continue');
  const complaints = field(page, 'Chief Complaints');
  const chip = (name: string) => page.getByRole('button', { name, exact: true });
  await complaints.fill('cou');
  await expect(page.getByRole('menuitem', { name: 'Cough & cold' })).toBeVisible();
  await keys(page, 'Tab');
  await expect(complaints).not.toBeFocused();
  await expect(complaints).toHaveValue('cou');
  await complaints.fill('coug');
  await expect(page.getByRole('menuitem').first()).toHaveText('Cough & cold');
  await keys(page, 'ArrowDown', 'Enter');
  await expect(chip('Remove Cough & cold')).toBeVisible();
  await expect(complaints).toBeFocused();
  await page.keyboard.type('feve');
  await expect(page.getByRole('menuitem').first()).toHaveText('Fever');
  await keys(page, 'ArrowDown', 'Tab');
  await expect(chip('Remove Fever')).toBeVisible();
  await expect(complaints).not.toBeFocused();
  await expect(page.getByRole('button', { name: /^Remove (cou|feve)$/i })).toHaveCount(0);
});

test('a patient finds a doctor by name', async ({ page, enter }) => {
  await enter('patient');
  await page.evaluate(() => window.noverraTour.open('BookAppointmentFromSlug'));
  const search = page.getByRole('textbox', { name: /^Search by doctor name/ });
  await search.fill('ananya iy');
  await expect(page.getByRole('menuitem').first()).toContainText('Dr. Ananya Iyer');
  await keys(page, 'ArrowDown', 'Enter');
  await expect(search).toHaveValue('Dr. Ananya Iyer');
  await expect(page.getByRole('menu')).toHaveCount(0);
});
