import { resolve } from 'node:path';
import { type BrowserContext, chromium } from '@playwright/test';
import { createBackend } from '../../backend/server';
import { people } from '../signIn';
import { median, report } from './measure';

const RUNS = 15;
const viewport = { width: 390, height: 844 };

const LOGIN = '[role="button"][aria-label="Doctor Login"]';
const CARD = '[aria-label="More Options"], [aria-label="View Details"]';

interface Start {
  /** Kept from run to run: a stored token can't be copied to another. */
  device: BrowserContext;
  url: string;
  /** What the user waits for. */
  selector: string;
}

/** Milliseconds from opening the page until it is drawn, with nothing in the browser's cache. */
async function time({ device, url, selector }: Start): Promise<number> {
  const page = await device.newPage();
  await (await device.newCDPSession(page)).send('Network.clearBrowserCache');
  // The page tells by itself: asking it would load a script into it while it starts.
  const drawn = page.waitForEvent('console', (line) => line.text().startsWith('drawn '));
  await page.addInitScript({
    content: `(function look() {
      const isThere = document.querySelector(${JSON.stringify(selector)});
      requestAnimationFrame(isThere ? () => console.log('drawn ' + performance.now()) : look);
    })();`,
  });
  await page.goto(url);
  const milliseconds = Number((await drawn).text().slice('drawn '.length));
  await page.close();
  return milliseconds;
}

/** Makes it the device of a doctor who has signed in and seen the day. */
async function signIn(device: BrowserContext, url: string): Promise<BrowserContext> {
  const page = await device.newPage();
  await page.goto(url);
  await page.locator(LOGIN).click();
  await page.getByLabel('Enter Phone Number').last().fill(people.doctor[1]);
  await page.getByRole('textbox', { name: 'Enter Password' }).fill('namaste');
  await page.getByRole('button', { name: 'Continue', exact: true }).click();
  await page.locator(CARD).first().waitFor();
  await page.close();
  return device;
}

/** The application up to its first usable screens, against an empty page of the same toolkit. */
async function measureStartUp(): Promise<void> {
  const application = createBackend({ port: 0, staticFolder: resolve('.build/bench') });
  const empty = createBackend({ port: 0, staticFolder: resolve('.build/empty/dist') });
  await Promise.all([application.start(), empty.start()]);
  const browser = await chromium.launch({ executablePath: process.env.CHROMIUM });
  const { url } = application;
  const newDevice = () => browser.newContext({ viewport });
  const starts: Start[] = [
    { device: await newDevice(), url: empty.url, selector: '#root [dir]' },
    { device: await newDevice(), url, selector: LOGIN },
    { device: await signIn(await newDevice(), url), url, selector: CARD },
  ];
  const times = starts.map((): number[] => []);
  for (let run = 0; run <= RUNS; run++) {
    for (const [index, start] of starts.entries()) {
      const milliseconds = await time(start);
      // The first round warms the servers up.
      if (run > 0) times[index].push(milliseconds);
    }
  }
  await browser.close();
  await Promise.all([application.stop(), empty.stop()]);
  const [least, login, card] = times.map((each) => Math.round(median(each)));
  console.log(`Empty page ${least} ms, "Login" ${login} ms, a doctor's first card ${card} ms`);
  // A fifth above what was measured: they guard against getting slower.
  report('time to "Login", against an empty page', login / least, 3.7);
  report("time to a doctor's first card, against an empty page", card / least, 6.5);
}

void measureStartUp();
