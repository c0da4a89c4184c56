import type { Locator, Page } from '@playwright/test';
import type { Person } from '../signIn';
import { untilHomeStands } from './home';
import { expect } from './support';

/** Steps that are the same on every screen. */

/** A screen that opens before the home knows its clinic and doctors would load once more. */
export async function openOverHome(
  page: Page,
  person: Person,
  route: string,
  params?: Record<string, unknown>,
): Promise<void> {
  await untilHomeStands(page, person);
  await page.evaluate(([name, given]) => window.noverraTour.open(name, given), [
    route,
    params,
  ] as const);
}

/** The dialog's button: a snackbar that is still up may have an "Okay" too. */
export const pressOkay = (page: Page) =>
  page.getByRole('alertdialog').getByRole('button', { name: 'Okay' }).click();

/** A veil stops fingers, but neither the keys nor the wheel of a flow wait for it. */
export const untilUnveiled = (page: Page) =>
  expect(page.getByRole('progressbar', { name: 'Loading', exact: true })).toHaveCount(0);

/** Turns the wheel until the last line of a list is on the screen. */
export async function scrollToFoot(page: Page, foot: Locator): Promise<void> {
  await page.mouse.move(195, 500);
  await expect(async () => {
    await page.mouse.wheel(0, 4000);
    await expect(foot).toBeInViewport({ timeout: 300 });
  }).toPass({ intervals: [0], timeout: 60_000 });
}

/** Searches a list that waits for a pause in the typing, and has shown other rows until then. */
export async function searchFor(page: Page, text: string): Promise<void> {
  await Promise.all([
    page.waitForResponse((reply) => !!reply.request().postData()?.includes(`"${text.trim()}"`)),
    page.getByRole('searchbox').fill(text),
  ]);
}
