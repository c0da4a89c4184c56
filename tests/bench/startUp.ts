import { resolve } from 'node:path';
import { type Browser, chromium } from '@playwright/test';
import { createBackend } from '../../backend/server';
import { median, report } from './measure';

const RUNS = 15;

/** Milliseconds from opening the page until a text is drawn, with nothing in the browser's cache. */
async function timeToText(browser: Browser, url: string, text: string): Promise<number> {
  const page = await browser.newPage({ viewport: { width: 390, height: 844 } });
  // The page tells by itself: asking it would load a script into it while it starts.
  const drawn = page.waitForEvent('console', (line) => line.text().startsWith('drawn '));
  await page.addInitScript({
    content: `(function look() {
      const isThere = document.body?.textContent?.includes(${JSON.stringify(text)});
      requestAnimationFrame(isThere ? () => console.log('drawn ' + performance.now()) : look);
    })();`,
  });
  await page.goto(url);
  const time = Number((await drawn).text().slice('drawn '.length));
  await page.close();
  return time;
}

/** The application up to its first usable screen, against an empty page of the same toolkit. */
async function measureStartUp(): Promise<void> {
  const application = createBackend({ port: 0, staticFolder: resolve('.build/bench') });
  const empty = createBackend({ port: 0, staticFolder: resolve('.build/empty/dist') });
  await Promise.all([application.start(), empty.start()]);
  const browser = await chromium.launch({ executablePath: process.env.CHROMIUM });
  const times: { application: number[]; empty: number[] } = { application: [], empty: [] };
  for (let run = 0; run <= RUNS; run++) {
    const first = await timeToText(browser, empty.url, 'Ready');
    const second = await timeToText(
      browser,
      application.url,
      process.env.FIRST_TEXT || 'Login as Doctor',
    );
    // The first pair warms the servers up.
    if (run > 0) {
      times.empty.push(first);
      times.application.push(second);
    }
  }
  await browser.close();
  await Promise.all([application.stop(), empty.stop()]);
  const [usual, least] = [median(times.application), median(times.empty)];
  console.log(`First usable screen ${usual.toFixed(0)} ms, empty page ${least.toFixed(0)} ms`);
  report('time to the first usable screen, against an empty page', usual / least, 1.5);
}

void measureStartUp();
