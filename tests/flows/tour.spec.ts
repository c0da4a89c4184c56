import { mkdirSync } from 'node:fs';
import { join } from 'node:path';
import type { Page, Request } from '@playwright/test';
import { routeNames } from '../../app/core/navigation/routeNames';
import { startAgain } from '../signIn';
import { declineRating, untilHomeStands } from './home';
import { enlargeText } from './largeText';
import { expect, expectRoute, test } from './support';
import { type Visit, visits } from './visits';

const folder = join('.build', 'pictures');
const viewports: Record<string, { width: number; height: number }> = {
  small: { width: 360, height: 640 },
  phone: { width: 390, height: 844 },
  tablet: { width: 820, height: 1180 },
};
/** `SIZES=small,phone` chooses the devices. */
const sizes: string[] = process.env.SIZES?.split(',') ?? ['phone', 'tablet'];
const unknown = sizes.filter((size) => !viewports[size]);
if (unknown.length > 0) throw new Error(`There is no size ${unknown.join(', ')}`);
/** `TEXT=1.3` draws all text as large as the application lets it become. */
const textScale = Number(process.env.TEXT ?? 1);
const WALK = 10;

/** Their spinner stays: the gallery shows one off, and a browser without a window draws no PDF. */
const waiting = new Set<string>(['Gallery', 'FileViewer']);
const RAW_VALUE = /\b(undefined|null|NaN|Invalid Date)\b|\[object /;

/** Faults that a page reports, whatever it looks like. */
function watch(page: Page): string[] {
  const faults: string[] = [];
  page.on('pageerror', (error) => faults.push(error.message));
  page.on('console', (line) => {
    if (line.type() === 'error') faults.push(line.text());
  });
  return faults;
}

/** Gives the wait for a page that has all its answers and shows no spinner. */
function followLoading(page: Page): (keepsSpinner?: boolean) => Promise<void> {
  const unanswered = new Set<Request>();
  page.on('request', (request) => unanswered.add(request));
  page.on('response', (response) => unanswered.delete(response.request()));
  page.on('requestfailed', (request) => unanswered.delete(request));
  // What the page before had asked for ends without a word.
  page.on('domcontentloaded', () => unanswered.clear());
  const awaited = () =>
    [...unanswered].filter((each) => !each.frame().isDetached()).map((each) => each.url());

  const busyWith = async (keepsSpinner: boolean) => {
    if (awaited().length > 0) return awaited();
    await page.evaluate(comeToRest);
    if (!keepsSpinner && (await page.evaluate(showsSpinner))) return ['a spinner'];
    return awaited();
  };
  return (keepsSpinner = false) =>
    expect.poll(() => busyWith(keepsSpinner), { intervals: [50], timeout: 60_000 }).toEqual([]);
}

/** In the page: until nothing has changed for some frames. A few drawings move for ever. */
async function comeToRest(): Promise<void> {
  let stillFrames = 0;
  const observer = new MutationObserver(() => {
    stillFrames = 0;
  });
  observer.observe(document.body, { subtree: true, childList: true, attributes: true });
  await document.fonts.ready;
  for (let frame = 0; frame < 45 && stillFrames < 4; frame += 1) {
    await new Promise(requestAnimationFrame);
    stillFrames += 1;
  }
  observer.disconnect();
}

/** In the page. The one at the far end of a long list turns until somebody scrolls there. */
const showsSpinner = () =>
  [...document.querySelectorAll('[role=progressbar]')].some((spinner) => {
    const { top, height } = spinner.getBoundingClientRect();
    return height > 0 && top < innerHeight;
  });

/** A web page inside a screen is drawn on its own, and later. A PDF has no text to wait for. */
async function untilFramesShow(page: Page): Promise<void> {
  for (const frame of await page.locator('iframe:not([title="Document"]):visible').all()) {
    await expect(frame.contentFrame().locator('body')).not.toBeEmpty();
  }
}

async function open(page: Page, route: string, params?: Record<string, unknown>): Promise<void> {
  await page.evaluate(
    ([name, values]) => {
      if (window.noverraTour.currentRoute() !== name) window.noverraTour.open(name, values);
    },
    [route, params] as const,
  );
  await expectRoute(page, route);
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

for (const size of sizes) {
  for (const { person, name, stops } of walks) {
    test(`on a ${size} screen ${name}`, async ({ page, backend, enter }) => {
      test.setTimeout(300_000);
      const faults = watch(page);
      const untilLoaded = followLoading(page);
      await page.setViewportSize(viewports[size]);
      if (textScale !== 1) await enlargeText(page, textScale);
      mkdirSync(join(folder, size), { recursive: true });
      for (const visit of stops) {
        if (visit === stops[0] || !person) await enter(person);
        else await startAgain(page);
        if (person) await untilHomeStands(page, person);
        if (visit === stops[0]) await declineRating(page, person);
        // A late answer to the home would overwrite what the visit puts into the store.
        await untilLoaded();
        const { params } = visit;
        const actions = visit.actions?.(backend) ?? [];
        await page.evaluate((all) => window.noverraTour.dispatch(all), actions);
        await open(page, visit.route, typeof params === 'function' ? params(backend) : params);
        if (visit.showsLater) await expect(page.getByText(visit.showsLater)).toBeVisible();
        await untilLoaded(waiting.has(visit.route));
        await untilFramesShow(page);
        await page.screenshot({
          path: join(folder, size, pictureName(visit)),
          animations: 'disabled',
        });
        expect(faults, visit.route).toEqual([]);
        await expect(page.getByText(RAW_VALUE), visit.route).toHaveCount(0);
        await expectRoute(page, visit.route);
      }
    });
  }
}

test('every route is visited', () => {
  // Each visit begins at the splash screen.
  const visited = new Set<string>(['SplashScreen', ...visits.map(({ route }) => route)]);
  expect(routeNames.map(([route]) => route).filter((route) => !visited.has(route))).toEqual([]);
});
