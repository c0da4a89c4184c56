import { mkdirSync } from 'node:fs';
import { join } from 'node:path';
import type { Page } from '@playwright/test';
import { routeNames } from '../../app/core/navigation/routeNames';
import { startAgain } from '../signIn';
import { declineRating, untilHomeStands } from './home';
import { expect, test } from './support';
import { type Visit, visits } from './visits';

const folder = join('.build', 'pictures');
const sizes = { phone: { width: 390, height: 844 }, tablet: { width: 820, height: 1180 } };
const WALK = 10;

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

/** `ROUTES=A,B` keeps the tour to some routes. */
const wanted = process.env.ROUTES?.split(',');
const chosen = visits.filter(({ route }) => wanted?.includes(route) ?? true);

/** The visits in walks of one person each, short enough to be shared among the browsers. */
const walks = [...new Set(chosen.map(({ person }) => person))].flatMap((person) => {
  const own = chosen.filter((visit) => visit.person === person);
  return Array.from({ length: Math.ceil(own.length / WALK) }, (_, index) => ({
    person,
    name: `${person ?? 'nobody'} sees each screen, walk ${index + 1}`,
    stops: own.slice(index * WALK, (index + 1) * WALK),
  }));
});

/** A route that somebody visits in several ways leaves a picture of each. */
function pictureName(visit: Visit): string {
  const same = visits.filter(
    ({ route, person }) => route === visit.route && person === visit.person,
  );
  const count = same.indexOf(visit) + 1;
  return `${visit.route}-${visit.person ?? 'nobody'}${count > 1 ? `-${count}` : ''}.png`;
}

for (const [size, viewport] of Object.entries(sizes)) {
  for (const { person, name, stops } of walks) {
    test(`on a ${size} ${name}`, async ({ page, backend, enter }) => {
      test.setTimeout(180_000);
      const faults = watch(page);
      await page.setViewportSize(viewport);
      mkdirSync(join(folder, size), { recursive: true });
      for (const visit of stops) {
        if (visit === stops[0] || !person) await enter(person);
        else await startAgain(page);
        if (person) await untilHomeStands(page, person);
        if (visit === stops[0]) await declineRating(page, person);
        const { params } = visit;
        const actions = visit.actions?.(backend) ?? [];
        await page.evaluate((all) => window.noverraTour.dispatch(all), actions);
        await open(page, visit.route, typeof params === 'function' ? params(backend) : params);
        await settle(page);
        await page.screenshot({
          path: join(folder, size, pictureName(visit)),
          animations: 'disabled',
        });
        expect(faults, visit.route).toEqual([]);
      }
    });
  }
}

test('every route is visited', () => {
  // Each visit begins at the splash screen.
  const visited = new Set<string>(['SplashScreen', ...visits.map(({ route }) => route)]);
  expect(routeNames.map(([route]) => route).filter((route) => !visited.has(route))).toEqual([]);
});
