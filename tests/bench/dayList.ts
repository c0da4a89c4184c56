/*
 * Measures a doctor's home page in three ways: the time to its first card with 1,000 appointments
 * against 20, the cards drawn when one appointment changes, and the memory held after scrolling
 * past 600 cards against 60. Each day has its own backend and browser context, so their storage
 * stays apart. The order matters: the change is made while the first cards are still on the
 * screen, and the scrolling comes last because it moves the page away from them.
 */
import { resolve } from 'node:path';
import { type Browser, type CDPSession, chromium, type Page } from '@playwright/test';
import { momentOf } from '../../backend/dates';
import { type Backend, createBackend } from '../../backend/server';
import { countDrawnCards, watchCommits } from './drawnCards';
import { median, report } from './measure';

/** The home of a doctor with a day of 1,000 appointments, against one with 20. */
const SIZES = { usual: 20, long: 1000 };
const RUNS = 9;

const DOCTOR = { id: '2002', phone: '9876500002', password: 'namaste' };
const CARD = 'Patient Details';

type Day = { backend: Backend; page: Page };

/** A doctor who has signed in, on a day with so many patients. */
async function openDay(browser: Browser, busyDay: number): Promise<Day> {
  const backend = createBackend({
    port: 0,
    staticFolder: resolve(process.env.BENCH_BUILD || '.build/bench'),
  });
  await backend.start();
  // Fills the practice before the page first asks for it, so that the doctor signs in to a day of
  // the wanted size.
  backend.practice.reset({ busyDay, largeClinic: 5 });
  const context = await browser.newContext({
    viewport: { width: 390, height: 844 },
    timezoneId: 'Asia/Kolkata',
  });
  const page = await context.newPage();
  // The runner's compiler marks named functions with a helper that pages don't have.
  await page.addInitScript({ content: 'globalThis.__name = (named) => named;' });
  await page.addInitScript(watchCommits);
  // Looks once per frame until the card's label is in the page, and notes the time in the frame
  // after that. Scripts added this way run again at each load, so a reload starts with no
  // `drawnAt` and a clock at zero.
  await page.addInitScript({
    content: `(function look() {
      const isDrawn = document.body?.textContent?.includes(${JSON.stringify(CARD)});
      requestAnimationFrame(isDrawn ? () => (window.drawnAt = performance.now()) : look);
    })();`,
  });
  await page.goto(backend.url);
  const press = (name: string) => page.getByRole('button', { name, exact: true }).last().click();
  await press('Doctor Login');
  await page.getByLabel('Enter Phone Number').last().fill(DOCTOR.phone);
  await page.getByRole('textbox', { name: 'Enter Password' }).fill(DOCTOR.password);
  await press('Continue');
  await page.getByText(CARD).first().waitFor();
  return { backend, page };
}

/** Milliseconds from opening the application to its first card, with nothing kept of the day. */
async function timeToCard(page: Page): Promise<number> {
  // Removes only the keys under `fast/`; the rest of the storage stays as it was for the reload.
  await page.evaluate(() => {
    for (const key of Object.keys(localStorage)) {
      if (key.startsWith('fast/')) localStorage.removeItem(key);
    }
  });
  await page.reload();
  // Waits while the value is undefined. The time was taken inside the page, so delays in this
  // polling don't add to it.
  const drawnAt = await page.waitForFunction(() => (window as any).drawnAt as number | undefined);
  return (await drawnAt.jsonValue())!;
}

/** What the page holds once everything that can go has gone. */
async function memory(client: CDPSession): Promise<number> {
  // Collects garbage first, so that the heap size doesn't depend on when the browser last did so.
  // The metrics need `Performance.enable` to have been sent on this client.
  await client.send('HeapProfiler.collectGarbage');
  const { metrics } = await client.send('Performance.getMetrics');
  const value = (name: string) => metrics.find((metric) => metric.name === name)!.value;
  console.log(`  ${(value('JSHeapUsedSize') / 2 ** 20).toFixed(1)} MB, ${value('Nodes')} elements`);
  return value('JSHeapUsedSize');
}

/** Scrolls on until so many cards have been on the screen. */
async function scrollPast(page: Page, cards: number): Promise<void> {
  await page.evaluate(async (wanted) => {
    const heading = document.querySelector('[role="tablist"]')!;
    // Climbs from the tab list to the nearest ancestor that scrolls by itself. If there were none,
    // `parentElement` would end as null and the next style lookup would throw.
    let scroller = heading.parentElement!;
    while (getComputedStyle(scroller).overflowY !== 'auto') scroller = scroller.parentElement!;
    const CARD_HEIGHT = 330;
    // 60 cards mean 19,800 pixels, or 33 steps of 600 from the top. A second call goes on from
    // where the first stopped. The list must be long enough, since nothing else ends the loop.
    while (scroller.scrollTop < wanted * CARD_HEIGHT) {
      const before = scroller.scrollTop;
      scroller.scrollTop += 600;
      await new Promise(requestAnimationFrame);
      const isAtEnd = scroller.scrollTop === before;
      // The position didn't move, so the list has no more rows laid out yet; the pause gives it
      // time to add some.
      if (isAtEnd) await new Promise((next) => setTimeout(next, 50));
    }
  }, cards);
}

async function measure(): Promise<void> {
  const browser = await chromium.launch({ executablePath: process.env.CHROMIUM });
  const usual = await openDay(browser, SIZES.usual);
  const long = await openDay(browser, SIZES.long);

  const times = { usual: [] as number[], long: [] as number[] };
  // Counts from 0 to 9: ten pairs, of which nine are kept.
  for (let run = 0; run <= RUNS; run += 1) {
    const pair = [await timeToCard(usual.page), await timeToCard(long.page)];
    // The first pair warms the servers up.
    if (run === 0) continue;
    times.usual.push(pair[0]);
    times.long.push(pair[1]);
  }
  const [few, many] = [median(times.usual), median(times.long)];
  console.log(`First card: ${few.toFixed(0)} ms of 20, ${many.toFixed(0)} ms of 1,000`);
  report('time to the first card of 1,000, against that of 20', many / few, 2);

  report('cards drawn for one change', await drawnForOneChange(long), 1);

  const client = await long.page.context().newCDPSession(long.page);
  await client.send('Performance.enable');
  // The memory after 60 cards is the base, so it has to be read before the same page scrolls on to
  // 600.
  await scrollPast(long.page, 60);
  const early = await memory(client);
  await scrollPast(long.page, 600);
  report('memory after 600 cards, against that after 60', (await memory(client)) / early, 1.2);

  await browser.close();
  await Promise.all([usual.backend.stop(), long.backend.stop()]);
}

/** Somebody else marks the first patient on the screen as a walk-in. */
async function drawnForOneChange({ backend, page }: Day): Promise<number> {
  const { practice } = backend;
  // Picks the earliest of this doctor's matching appointments today, so that the changed card is
  // one that the page shows without scrolling.
  const [first] = practice.records.appointments
    .where(
      ({ doctor_id, clinic_id, appointment_date, consultation_type }) =>
        doctor_id === DOCTOR.id &&
        clinic_id === '' &&
        consultation_type > 2 &&
        appointment_date === momentOf(practice.clock.now()).slice(0, 10),
    )
    .sort((one, other) => one.start_time.localeCompare(other.start_time));
  // What the opening still has to draw comes first.
  await page.waitForLoadState('networkidle');
  // The same function runs before and after the change, and only its second result is returned.
  // Drawing that is still under way must therefore be over before this call.
  await page.evaluate(countDrawnCards);
  // The record is changed straight in the backend and then announced, so the page learns of it
  // from outside and not by an action of its own. The fields are set before the announcement.
  first.is_walkin = true;
  first.changed_at = momentOf(practice.clock.now());
  practice.gateway.announce(first);
  // Seeing the label proves that the change has arrived; the quiet network after it leaves time
  // for requests that follow, whose drawing should count too.
  await page.getByText('WALK IN').first().waitFor();
  await page.waitForLoadState('networkidle');
  return page.evaluate(countDrawnCards);
}

void measure();
