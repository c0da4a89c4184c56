import type { Page } from '@playwright/test';
import { homeShows, type Person } from '../signIn';
import { cardOf, expect, press } from './support';

/** The ways that lead on from a home. */

export const untilHomeStands = (page: Page, person: Person) =>
  page.getByLabel(homeShows(person)).first().waitFor();

/** One person of the practice is asked for a rating on her first home, and not again. */
export async function declineRating(page: Page, person: Person | null): Promise<void> {
  if (person === 'doctorStaff') await press(page, 'Not Now');
}

export async function openFromMenu(page: Page, entry: string): Promise<void> {
  await page.getByRole('button', { name: /menu/i }).last().click();
  await page.getByText(entry, { exact: true }).click();
}

export async function chooseClinic(page: Page, clinic: string): Promise<void> {
  await page.getByRole('button', { name: /change clinic/ }).click();
  await page
    .getByLabel(new RegExp(`^${clinic}`))
    .last()
    .click();
  await page.getByRole('tab', { name: 'Doctor Accounts' }).waitFor();
}

/** Presses an action of a patient's card, whether it stands on the card or in its menu. */
export async function actOn(page: Page, patient: string, action: string): Promise<void> {
  const card = cardOf(page, patient);
  const more = card.getByRole('button', { name: 'More Options' });
  const direct = card.getByRole('button', { name: action, exact: true });
  await expect(more).toBeVisible();
  if (await direct.count()) return direct.click();
  await more.click();
  await page.getByRole('menuitem', { name: action, exact: true }).click();
}

/** The day's list draws only what is near the screen. */
export async function scrollToCard(page: Page, patient: string): Promise<void> {
  await page.mouse.move(195, 500);
  await page.mouse.wheel(0, -100_000);
  await expect(async () => {
    if ((await cardOf(page, patient).count()) === 0) await page.mouse.wheel(0, 500);
    await expect(cardOf(page, patient)).toBeVisible({ timeout: 500 });
  }).toPass({ intervals: [50], timeout: 60_000 });
}
