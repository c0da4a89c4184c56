/*
 * Measures how long a doctor's page takes to show its first slots, and then those of another day,
 * once with little on offer and once with much. A backend started inside this process serves the
 * built application, and its records are rewritten directly before each visit. A headless browser
 * then goes through the booking steps, and the waiting is timed within the page itself. The
 * medians of the large offer are divided by those of the small one, and a quotient above 2 fails
 * the run.
 */
import { resolve } from 'node:path';
import { chromium, type Page } from '@playwright/test';
import { serviceNamed } from '../../backend/booking/slots';
import { msOf, timeOfDay } from '../../backend/dates';
import type { Records } from '../../backend/records';
import { createBackend } from '../../backend/server';
import { START, shiftDate } from '../clock';
import { median, report } from './measure';

/** A doctor's page as a patient meets it: when it opens, and when another day is chosen. */
const RUNS = 9;
const DOCTOR = '2004';
const sizes = { small: { slots: 20, procedures: 5 }, large: { slots: 300, procedures: 500 } };

/** From one in the afternoon, so that all of today's slots are still to come. */
function offer(records: Records, { slots, procedures }: (typeof sizes)['small']): void {
  // Slots of two minutes let many fit in one afternoon: 20 slots end at 13:40, and 300 slots take
  // 600 minutes and end at 23:00, still on the same day.
  const minutes = 2;
  const visit = serviceNamed(records, { doctor_id: DOCTOR, consultation_type: 5 })!;
  visit.minutes = minutes;
  const [schedule, ...others] = records.schedules.where(
    ({ service_id }) => service_id === visit.id,
  );
  // One schedule alone decides the number of slots; a second one for the same service would add
  // its own.
  for (const { id } of others) records.schedules.remove(id);
  schedule.start_time = timeOfDay(13 * 60);
  schedule.end_time = timeOfDay(13 * 60 + slots * minutes);
  // The procedures of the round before go first, as sizes alternate and would otherwise pile up.
  for (const { id } of records.services.where(
    ({ doctor_id, consultation_type }) => doctor_id === DOCTOR && consultation_type === 4,
  )) {
    records.services.remove(id);
  }
  for (let count = 0; count < procedures; count += 1) {
    // 7919 shares no factor with 5 or 500, so each name comes up once, but out of order: with five
    // procedures the numbers run 0, 4, 3, 2, 1, and with 500 they begin 0, 419, 338. The list thus
    // arrives unsorted.
    const procedure_name = `Procedure ${(count * 7919) % procedures}`;
    records.services.add({ ...visit, id: records.newId(), consultation_type: 4, procedure_name });
  }
}

/** Runs in the page: milliseconds from a press until new slots have been drawn. */
async function timeOfPress(pressed: HTMLElement): Promise<number> {
  // The very element is compared, not its text, since two days may begin with the same time. A
  // press that left the first slot's element in place would keep the loop below waiting without
  // end.
  const firstSlot = () => document.querySelector('[aria-label="Slots"] [role="radio"]');
  const before = firstSlot();
  const start = performance.now();
  pressed.click();
  while (!firstSlot() || firstSlot() === before) await new Promise(requestAnimationFrame);
  // The new slots are found in a callback that runs before its frame is painted; one more frame
  // lets that painting count too.
  await new Promise(requestAnimationFrame);
  return performance.now() - start;
}

/**
 * One round trip from the start screen: it finds the doctor by link, times "Book Now", times the
 * fourth day, and goes back so that the next call can begin with "Book Appointment" again.
 */
async function visit(page: Page, link: string) {
  const button = (name: string) => page.getByRole('button', { name, exact: true }).last();
  await button('Book Appointment').click();
  await page.getByRole('textbox', { name: /^Search by doctor name/ }).fill(link);
  const opening = await button('Book Now').evaluate(timeOfPress);
  const days = page.getByRole('radiogroup', { name: 'Days' }).getByRole('radio');
  const day = await days.nth(3).evaluate(timeOfPress);
  await button('Go back').click();
  return { opening, day };
}

async function measure(): Promise<void> {
  const staticFolder = resolve(process.env.BENCH_BUILD || '.build/bench');
  // The page's clock is moved by the same distance that separates the backend's start from the
  // real time, so that both agree on what "today" is and which slots are past.
  const offset = msOf(START) - Date.now();
  const backend = createBackend({ port: 0, staticFolder, startsAt: msOf(START) });
  await backend.start();
  const { records } = backend.practice;
  const link = `${backend.url}/doctor/${records.doctors.get(DOCTOR)!.short_url_slug}`;
  const browser = await chromium.launch({ executablePath: process.env.CHROMIUM });
  const page = await browser.newPage({ viewport: { width: 390, height: 844 } });
  // The runner's compiler marks named functions with a helper that pages don't have.
  await page.addInitScript({ content: 'globalThis.__name = (named) => named;' });
  await page.addInitScript(shiftDate, { offset });
  await page.goto(backend.url);

  type Times = Awaited<ReturnType<typeof visit>>;
  const times = { small: [] as Times[], large: [] as Times[] };
  // The first round loads the page's code, and doesn't count.
  for (let run = 0; run <= RUNS; run += 1) {
    // Both sizes take turns within a round, so that a machine that slows down midway burdens both
    // medians alike. Ten rounds are run and nine are counted.
    for (const size of ['small', 'large'] as const) {
      offer(records, sizes[size]);
      const time = await visit(page, link);
      if (run > 0) times[size].push(time);
    }
  }
  for (const [part, what] of [
    ['opening', 'the page with its first day'],
    ['day', 'another day'],
  ] as const) {
    // Each median is taken over one part of the visits, so a slow opening doesn't touch the figure
    // for the other day.
    const [small, large] = [times.small, times.large].map((all) =>
      median(all.map((each) => each[part])),
    );
    console.log(`Showing ${what}: ${small.toFixed(0)} ms small, ${large.toFixed(0)} ms large`);
    report(`${what}, 300 slots and 500 procedures against 20 and 5`, large / small, 2);
  }

  await browser.close();
  await backend.stop();
}

void measure();
