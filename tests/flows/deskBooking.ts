import type { Locator, Page } from '@playwright/test';
import { untilDayStands } from './home';
import { expect, expectRoute, press } from './support';

/** The steps of a booking at the front desk, as a receptionist takes them. */

export const field = (page: Page, name: string) =>
  page.getByRole('textbox', { name, exact: true }).last();

export const choice = (page: Page, name: string | RegExp) =>
  page.getByRole('radio', { name, exact: true }).last();

export const button = (page: Page, name: string | RegExp) =>
  page.getByRole('button', { name, exact: true }).last();

export const slots = (page: Page): Locator =>
  page.getByRole('radiogroup', { name: 'Slots' }).last().getByRole('radio');

/** Presses a booking button on the card of a doctor or a resource of the selected clinic. */
export async function bookWith(page: Page, account: string, action: string): Promise<void> {
  // After a booking the home goes back to its first tab by itself.
  await untilDayStands(page);
  await page.getByRole('tab', { name: 'Doctor Accounts' }).click();
  await page
    .getByText(account, { exact: true })
    .last()
    .locator(`xpath=ancestor::div[.//*[@aria-label="${action}"]][1]`)
    .getByLabel(action)
    .click();
}

export async function goOnTo(page: Page, route: string): Promise<void> {
  await press(page, 'Save & Continue');
  await expectRoute(page, route);
}

export async function pickPatient(page: Page, by: string, text: string, name: string) {
  await field(page, by).fill(text);
  await page.getByRole('menuitem', { name }).click();
  await expect(field(page, 'Patient Name')).toHaveValue(name);
}

export async function typeTime(page: Page, row: string, time: string): Promise<void> {
  const [hour, minute, half] = time.split(/[: ]/);
  await field(page, `${row}, hour`).fill(hour);
  await field(page, `${row}, minute`).fill(minute);
  await page.getByRole('button', { name: new RegExp(`^${row}, `) }).click();
  await page.getByRole('menuitem', { name: half }).click();
}

export async function applyTime(page: Page, start: string, end: string): Promise<void> {
  await typeTime(page, 'Start Time', start);
  await typeTime(page, 'End Time', end);
  await press(page, 'Apply');
  await expect(page.getByText('Your appointment time will be')).toBeVisible();
}
