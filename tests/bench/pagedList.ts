/*
 * Compares the time that ten more rows take in a list of 1,000 accounts with the time they take
 * after the first ten. Requests for later pages are caught on their way and kept in a shared
 * queue, so that the scrolling is over before an answer is let through. The page notes when the
 * first new row is drawn, and the browser's own record tells when the answer arrived. One long
 * scroll gives the late times, and repeated openings of the list give the early ones. Their
 * medians may differ by a factor of 1.5 at most.
 */
import { resolve } from 'node:path';
import { chromium, type Page, type Route } from '@playwright/test';
import { createBackend } from '../../backend/server';
import { median, report } from './measure';

/** A hospital's accounts on a tablet, which loads them ten at a time and shows them without a rest. */
const LONG = 1000;
const RUNS = 7;
const ACCOUNTS = 'api/v1/doctor/accounts';

/** Answers wait here until the list has been scrolled to its end. */
const held: Route[] = [];

/** Runs in the page. */
function watchList(): void {
  const scrollToEnd = () => {
    let scroller = document.querySelector('[role="tablist"]')!.parentElement!;
    while (getComputedStyle(scroller).overflowY !== 'auto') scroller = scroller.parentElement!;
    scroller.scrollTop = scroller.scrollHeight;
  };
  const timeOfRoom = async (room: string) => {
    // The non-digit after the number keeps room 12 from being found in "Room No: 120".
    const isDrawn = () => new RegExp(`Room No: ${room}\\D`).test(document.body.textContent!);
    while (!isDrawn()) await new Promise(requestAnimationFrame);
    await new Promise(requestAnimationFrame);
    return performance.now();
  };
  Object.assign(window, { scrollToEnd, timeOfRoom });
}

/** Milliseconds from the backend's answer to the first of its rows on the screen. */
async function timeOfNextPage(page: Page): Promise<number> {
  // Three frames after each scroll give the list time to notice its new position and ask for the
  // next page.
  const scrollToEnd = () =>
    page.evaluate(async () => {
      (window as any).scrollToEnd();
      for (let frame = 0; frame < 3; frame += 1) await new Promise(requestAnimationFrame);
    });
  do await scrollToEnd();
  while (held.length === 0);
  // The list may have grown since the request went out, so it is brought to its end once more
  // before the answer comes.
  await scrollToEnd();
  const route = held.shift()!;
  // The backend is asked here, outside the page, so its working time is over before the measured
  // time begins. The answer also tells which room to look for.
  const response = await route.fetch();
  const { room_name } = (await response.json()).data[0];
  // Not awaited yet: the row can't appear until the answer is released below, so waiting here
  // would never end.
  const drawnAt = page.evaluate((room) => (window as any).timeOfRoom(room), room_name);
  // Earlier pages came from the same path, and the search below takes the first entry that fits.
  // Clearing leaves this answer as the one to find, and keeps the browser's limited buffer from
  // filling up over a hundred pages.
  await page.evaluate(() => performance.clearResourceTimings());
  await route.fulfill({ response });
  const drawn: number = await drawnAt;
  const answered = await page.evaluate((path) => {
    const entries = performance.getEntriesByType('resource') as PerformanceResourceTiming[];
    return entries.find(({ name }) => name.endsWith(path))!.responseEnd;
  }, ACCOUNTS);
  // Both values count from the same start of the page, so they can be subtracted although two
  // separate calls fetched them.
  return drawn - answered;
}

async function measure(): Promise<void> {
  const staticFolder = resolve(process.env.BENCH_BUILD || '.build/bench');
  const backend = createBackend({ port: 0, staticFolder });
  await backend.start();
  // This comes to 1,090, while the scrolling below stops at 1,070 rows, so the last timed page
  // isn't the end of the list.
  backend.practice.reset({ busyDay: 1, largeClinic: LONG + 10 * (RUNS + 2) });
  const browser = await chromium.launch({ executablePath: process.env.CHROMIUM });
  const page = await browser.newPage({ viewport: { width: 820, height: 1180 } });
  // The runner's compiler marks named functions with a helper that pages don't have.
  await page.addInitScript({ content: 'globalThis.__name = (named) => named;' });
  await page.addInitScript(watchList);
  await page.route(`**/${ACCOUNTS}`, (route) =>
    route.request().postDataJSON()?.page_no > 1 ? held.push(route) : route.continue(),
  );
  await page.goto(backend.url);
  const press = (name: string | RegExp) => page.getByRole('button', { name }).last().click();
  await press('Doctor Login');
  await page.getByLabel('Enter Phone Number').last().fill('9876510000');
  await page.getByRole('textbox', { name: 'Enter Password' }).fill('namaste');
  await press('Continue');
  await press(/change clinic/);
  await page
    .getByLabel(/^Aarogya/)
    .last()
    .click();
  await page.getByRole('tab', { name: 'Doctor Accounts' }).waitFor();
  await page.getByText('Patient Details').first().waitFor();
  const tabs = page.getByRole('tablist').first().getByRole('tab');
  // Leaves the list and opens it anew with its first page. The queue is emptied in between: a
  // request left from the former visit would otherwise be taken first, and its answer belongs to a
  // list that is gone.
  const openAccounts = async () => {
    await tabs.first().click();
    await page.getByLabel('Edit room').first().waitFor({ state: 'detached' });
    held.length = 0;
    await tabs.last().click();
    await page.getByLabel('Edit room').first().waitFor();
  };

  const times = { late: [] as number[], second: [] as number[] };
  await openAccounts();
  for (let rows = 10; rows < LONG + 10 * RUNS; rows += 10) {
    const time = await timeOfNextPage(page);
    // The list is 1,000 rows long or more for the last seven steps, from 1,000 to 1,060, which
    // gives as many late times as early ones.
    if (rows >= LONG) times.late.push(time);
  }
  // Afterwards, so that the code is as warm for the second ten as for the last.
  for (let run = 0; run < RUNS; run += 1) {
    await openAccounts();
    times.second.push(await timeOfNextPage(page));
  }
  const [second, late] = [median(times.second), median(times.late)];
  console.log(`Ten more rows: ${second.toFixed(0)} ms after 10, ${late.toFixed(0)} ms after 1,000`);
  report('time of ten more rows after 1,000, against that of the second ten', late / second, 1.5);

  await browser.close();
  await backend.stop();
}

void measure();
