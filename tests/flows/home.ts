import type { Page } from '@playwright/test';
import type { Backend } from '../../backend/server';
import { homeShows, type Person } from '../signIn';
import { cardOf, expect, press } from './support';

/** The ways that lead on from a home. */

/** The home has loaded, and no loader lies over it. */
export async function untilHomeStands(page: Page, person: Person): Promise<void> {
  await page.getByLabel(homeShows(person)).first().waitFor();
  // The veil holds a spinner; the bare one at the end of a long list stays.
  const spinner = page.getByRole('progressbar');
  await expect(spinner.filter({ has: spinner })).toHaveCount(0);
}

/** The same for the chosen day of any doctor or staff member. */
export const untilDayStands = (page: Page) => untilHomeStands(page, 'doctor');

/** What is announced before so many homes listen to "doctor-2001" or "clinic-610001" is missed. */
export const untilListening = ({ practice }: Backend, channel: string, homes = 1) =>
  expect
    .poll(() => practice.gateway.listeners().filter(({ channels }) => channels.includes(channel)))
    .toHaveLength(homes);

/** One person of the practice is asked for a rating on her first home, and not again. */
export async function declineRating(page: Page, person: Person | null): Promise<void> {
  if (person === 'doctorStaff') await press(page, 'Not Now');
}

export async function openFromMenu(page: Page, entry: string): Promise<void> {
  await page.getByRole('button', { name: /menu/i }).last().click();
  await page.getByText(entry, { exact: true }).click();
}

/** The choice of clinics. The day of the last one brings a loader late, which can take the press. */
export async function openClinics(page: Page): Promise<void> {
  const title = page.getByText('Select Clinic', { exact: true });
  await expect(title).toHaveCount(0);
  await expect(async () => {
    if (!(await title.isVisible())) {
      const button = page.getByRole('button', { name: /change clinic/ }).last();
      await button.click({ timeout: 5000 });
    }
    await expect(title).toBeVisible({ timeout: 2000 });
  }).toPass();
}

/** From a home whose day stands to the day of another clinic. */
export async function chooseClinic(page: Page, clinic: string): Promise<void> {
  await untilDayStands(page);
  await openClinics(page);
  await page.getByRole('radio', { name: new RegExp(`^${clinic}`) }).click();
  // With the new name the counts of the clinic before are gone.
  await page.getByRole('button', { name: new RegExp(`^${clinic}.*change clinic`) }).waitFor();
  await expect(page.getByText('Select Clinic', { exact: true })).toHaveCount(0);
  await untilDayStands(page);
}

/** Presses an action of a patient's card, whether it stands on the card or in its menu. */
export async function actOn(page: Page, patient: string, action: string): Promise<void> {
  const card = cardOf(page, patient);
  const more = card.getByRole('button', { name: 'More Options' });
  const direct = card.getByRole('button', { name: action, exact: true });
  const listed = page.getByRole('menuitem', { name: action, exact: true });
  await direct.or(more).first().waitFor();
  if (await direct.isVisible()) return direct.click();
  await more.click();
  await listed.or(direct).first().waitFor();
  if (await listed.isVisible()) return listed.click();
  // The card has moved on meanwhile, and now shows the action itself.
  await page
    .getByRole('dialog', { name: 'Appointment actions' })
    .getByRole('button', { name: 'Close' })
    .last()
    .click();
  await direct.click();
}

/** The day's list draws only what is near the screen. From its end the search begins again. */
export async function scrollToCard(page: Page, patient: string): Promise<void> {
  const card = cardOf(page, patient);
  const scrollOn = () =>
    page.getByRole('tab', { name: 'Appointments' }).evaluate((tab) => {
      let list: Element = tab;
      while (!/auto|scroll/.test(getComputedStyle(list).overflowY)) list = list.parentElement!;
      const before = list.scrollTop;
      list.scrollTop += list.clientHeight / 2;
      if (list.scrollTop === before) list.scrollTop = 0;
    });
  await untilDayStands(page);
  await expect(async () => {
    if (!(await card.isVisible())) await scrollOn();
    await card.waitFor({ timeout: 300 });
    await card.scrollIntoViewIfNeeded({ timeout: 5000 });
    await expect(card).toBeInViewport({ timeout: 2000 });
  }).toPass({ intervals: [0], timeout: 60_000 });
}
