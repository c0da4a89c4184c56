import { resolve } from 'node:path';
import { test as base } from '@playwright/test';
import { type Backend, createBackend } from '../../backend/server';
import { openAs, type Person } from '../signIn';

export { expect } from '@playwright/test';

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
