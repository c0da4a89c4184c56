import { mkdirSync } from 'node:fs';
import { join } from 'node:path';
import type { Page } from '@playwright/test';
import { routeNames } from '../../app/core/navigation/routeNames';
import type { Person } from '../signIn';
import { expect, test } from './support';
import { visits } from './visits';

const folder = join('.build', 'pictures');
const sizes = { phone: { width: 390, height: 844 }, tablet: { width: 820, height: 1180 } };
const NOT_BUILT = 'This screen is not built yet';

/** Faults that a page reports, whatever it looks like. */
function watch(page: Page): string[] {
  const faults: string[] = [];
  page.on('pageerror', (error) => faults.push(error.message));
  page.on('console', (line) => {
    if (line.type() === 'error') faults.push(line.text());
  });
  return faults;
}

async function open(page: Page, route: string, params?: Record<string, unknown>): Promise<void> {
  await page.evaluate(
    ([name, values]) => {
      if (window.noverraTour.currentRoute() !== name) window.noverraTour.open(name, values);
    },
    [route, params] as const,
  );
  await page.waitForFunction((name) => window.noverraTour.currentRoute() === name, route);
  await page.waitForLoadState('networkidle');
  await page.evaluate(() => document.fonts.ready);
}

/** A picture of a spinner shows little; a screen that always has one is taken with it. */
async function settle(page: Page): Promise<void> {
  const spinners = page.getByRole('progressbar').filter({ visible: true });
  await expect(spinners)
    .toHaveCount(0, { timeout: 5_000 })
    .catch(() => {});
}

const people = [...new Set(visits.map(({ person }) => person))];

for (const [size, viewport] of Object.entries(sizes)) {
  for (const person of people) {
    test(`${person ?? 'nobody'} on a ${size} sees each screen`, async ({
      page,
      backend,
      enter,
    }) => {
      test.setTimeout(180_000);
      const faults = watch(page);
      await page.setViewportSize(viewport);
      mkdirSync(join(folder, size), { recursive: true });
      for (const visit of visits.filter((other) => other.person === person)) {
        await enter(person as Person | null);
        const { params } = visit;
        await open(page, visit.route, typeof params === 'function' ? params(backend) : params);
        await settle(page);
        await page.screenshot({
          path: join(folder, size, `${visit.route}-${person ?? 'nobody'}.png`),
          animations: 'disabled',
        });
        expect(faults, visit.route).toEqual([]);
      }
    });
  }
}

test('every screen that exists is visited; the others say that they are missing', async ({
  page,
  enter,
}) => {
  test.setTimeout(180_000);
  await enter(null);
  const visited = new Set(visits.map(({ route }) => route));
  const missing: string[] = [];
  for (const [route] of routeNames) {
    if (visited.has(route) || route === 'SplashScreen') continue;
    await open(page, route);
    await expect(page.getByText(NOT_BUILT).last(), `${route} needs a visit`).toBeVisible();
    missing.push(route);
  }
  console.log(`${routeNames.length - missing.length} of ${routeNames.length} routes have a screen`);
});
