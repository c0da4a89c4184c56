/*
 * Opens one screen in a browser and saves a picture of it. The command line is parsed once into
 * `values`, which `look` then follows in order: sign in, open the route, press the labels, take
 * the picture and print its path. Errors of the page go to the console along the way and don't
 * stop it.
 */
import { mkdirSync } from 'node:fs';
import { parseArgs } from 'node:util';
import { chromium } from '@playwright/test';
import { installedBrowser } from '../backend/http/printing';
import { openAs, type Person } from './signIn';

/**
 * One picture of one screen, from a running backend that serves `.build/flows`:
 * npx tsx tests/look.ts --url http://127.0.0.1:8740 --as doctor --route DocumentsScreen
 *   --params '{"appointment_id":"5"}' --press 'View Details' --size tablet --out details
 */
const { values } = parseArgs({
  options: {
    url: { type: 'string', default: 'http://127.0.0.1:8740' },
    as: { type: 'string' },
    route: { type: 'string' },
    params: { type: 'string', default: '{}' },
    press: { type: 'string', multiple: true, default: [] },
    size: { type: 'string', default: 'phone' },
    out: { type: 'string', default: 'look' },
    full: { type: 'boolean', default: false },
  },
});

/**
 * The keys are what `--size` accepts. `long` has the phone's width and shows much of a long list
 * without scrolling.
 */
const sizes: Record<string, { width: number; height: number }> = {
  small: { width: 360, height: 640 },
  phone: { width: 390, height: 844 },
  tablet: { width: 820, height: 1180 },
  long: { width: 390, height: 3000 },
};

async function look(): Promise<void> {
  const browser = await chromium.launch({
    executablePath: installedBrowser(),
  });
  // With a scale of 2 the picture has twice the viewport's measures: a phone's 390 by 844 becomes
  // 780 by 1688 pixels.
  const page = await browser.newPage({
    viewport: sizes[values.size],
    locale: 'en-IN',
    timezoneId: 'Asia/Kolkata',
    hasTouch: true,
    deviceScaleFactor: 2,
  });
  // Both listeners are set before anything is opened, so errors during the sign-in are printed
  // too.
  page.on('pageerror', (error) => console.error(`Page error: ${error.stack ?? error.message}`));
  page.on('console', (line) => line.type() === 'error' && console.error(`Console: ${line.text()}`));
  await openAs(page, values.url, (values.as as Person) ?? null);
  if (values.route) {
    // The inner function runs in the page and can't see `values`, so both texts are handed over
    // and the parameters are parsed there.
    await page.evaluate(
      ([route, params]) => window.noverraTour.open(route!, JSON.parse(params!)),
      [values.route, values.params],
    );
  }
  await page.waitForLoadState('networkidle');
  // Labels are pressed in the order given, and each waits for a quiet network, since the next may
  // appear only then.
  for (const label of values.press) {
    await page
      .getByLabel(label, { exact: true })
      .or(page.getByText(label, { exact: true }))
      .first()
      .click();
    await page.waitForLoadState('networkidle');
  }
  // A quiet network doesn't mean that the screen has stopped moving.
  await page.waitForTimeout(800);
  mkdirSync('.build/looks', { recursive: true });
  const path = `.build/looks/${values.out}.png`;
  await page.screenshot({ path, fullPage: values.full });
  console.log(path);
  await browser.close();
}

void look();
