import { resolve } from 'node:path';
import { test as base, expect, type Page } from '@playwright/test';
import { type Backend, createBackend } from '../../backend/server';
import { openAs, type Person } from '../signIn';

export { expect };

interface Fixtures {
  /** A practice of its own for each test, with the application in front of it. */
  backend: Backend;
  /** Opens the application with the stored session of somebody, or of nobody. */
  enter: (person: Person | null) => Promise<void>;
}

export const test = base.extend<Fixtures>({
  // biome-ignore lint/correctness/noEmptyPattern: the runner reads what a fixture needs from here
  backend: async ({}, use) => {
    const backend = createBackend({
      port: 0,
      staticFolder: resolve(process.env.FLOW_BUILD || '.build/flows'),
    });
    await backend.start();
    await use(backend);
    await backend.stop();
  },
  enter: async ({ page, backend }, use) => {
    await use((person) => openAs(page, backend.url, person));
  },
});

export const press = (page: Page, name: string) =>
  page.getByRole('button', { name, exact: true }).last().click();

/** Waits until this route is the one on the screen. */
export const expectRoute = (page: Page, route: string, message?: string) =>
  expect
    .poll(() => page.evaluate(() => window.noverraTour?.currentRoute()), { message })
    .toBe(route);

/** A patient's card in the day's list. The consultation that runs may show the name above it too. */
export const cardOf = (page: Page, name: string) =>
  page
    .getByText(name, { exact: true })
    .last()
    .locator(
      'xpath=ancestor::div[.//*[@aria-label="More Options" or @aria-label="View Details"]][1]',
    );
