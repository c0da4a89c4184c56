import type { Page } from '@playwright/test';
import { button, field } from './deskBooking';

/** The steps with which fees, hours and vacations are set. */

/** A day (YYYY-MM-DD) of the calendar that is open. */
export const dayOf = (page: Page, day: string) =>
  page.locator(`[data-testid$="day_${day}"]`).last();

export async function turn(page: Page, wheel: string, ...keys: string[]) {
  for (const key of keys) await page.getByRole('slider', { name: wheel, exact: true }).press(key);
}

export async function fillFees(page: Page, minutes: number, fee: string) {
  await button(page, /^Consultation Duration/).click();
  await page.getByRole('menuitem', { name: `${minutes} Mins`, exact: true }).click();
  await field(page, 'Consultation Fee').fill(fee);
}
