import { expect, type Locator, type Page } from '@playwright/test';

/** A loader or a dialog keeps the keyboard until it has faded away. */
export const untilUncovered = (page: Page) =>
  expect(page.locator('[aria-modal="true"]').filter({ visible: true })).toHaveCount(0);

/** For a field of the screen itself. A bare `fill` also types under what covers it, and is lost. */
export async function typeInto(field: Locator, text: string): Promise<void> {
  await field.waitFor();
  await untilUncovered(field.page());
  await field.hover();
  await field.fill(text);
}
