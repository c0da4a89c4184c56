/*
 * Measures how long a typed letter takes to narrow a list of procedures, with 1,000 of them and
 * with 20. It covers two places: the list of a resource and the one on a doctor's own page. For
 * each length the account's procedures are replaced in the backend's records, the search is opened
 * from the list of accounts, and the same letter is typed again and again inside the page. The
 * long list may take at most twice as long as the short one.
 */
import { resolve } from 'node:path';
import { chromium, type Page } from '@playwright/test';
import { createBackend } from '../../backend/server';
import { median, report } from './measure';

/** A letter typed into the two searches over procedures: a resource's list, and a doctor's. */
const RUNS = 21;
/**
 * The letter "l" is in three of these five, but not in "Dressing" or "Scan". So 1,000 procedures
 * shrink to 600 and 20 to 12, the same share in both.
 */
const kinds = ['Blood Count', 'Dressing', 'Liver Panel', 'Scan', 'Thyroid Profile'];

const searches = [
  {
    what: "a resource's procedures",
    account: { id: '2011', name: 'Pathology Laboratory' },
    action: 'Book Procedure',
    placeholder: 'Search Procedure',
  },
  {
    what: "a doctor's procedures",
    account: { id: '2001', name: 'Dr. Ananya Iyer' },
    action: 'Book In-Clinic',
    placeholder: 'Search for Procedure',
  },
];

/** Runs in the page: from the key to the frame after the list has lost what doesn't match. */
async function timeOfLetter(placeholder: string): Promise<number> {
  const input = document.querySelector<HTMLInputElement>(`input[placeholder="${placeholder}"]`)!;
  // A timeout set within a frame's callback runs after that callback, normally when the frame has
  // been painted, so the time includes the drawing.
  const frame = () => new Promise((next) => requestAnimationFrame(() => setTimeout(next)));
  const shows = (name: string) => document.querySelector(`[aria-label^="${name}"]`) !== null;
  const type = (text: string) => {
    // React remembers the value that was set through the element itself and ignores an input event
    // that brings nothing new. The prototype's setter goes past that memory, so the event counts
    // as typing. It has to bubble, since React listens further up.
    Object.getOwnPropertyDescriptor(HTMLInputElement.prototype, 'value')!.set!.call(input, text);
    input.dispatchEvent(new Event('input', { bubbles: true }));
  };
  type('');
  // Each call begins with the full list, whatever the call before has typed. The idle moment and
  // the frame after it let work left over from the reset end before the clock starts.
  while (!shows('001 Dressing')) await frame();
  await new Promise((next) => requestIdleCallback(next));
  await frame();
  const start = performance.now();
  type('l');
  // Both conditions are needed: "Dressing" is also missing while the list is empty for a moment,
  // and "Liver Panel" is there before anything has been filtered.
  do await frame();
  while (shows('001 Dressing') || !shows('002 Liver Panel'));
  return performance.now() - start;
}

async function signIn(page: Page, url: string): Promise<void> {
  const press = (name: string | RegExp) => page.getByRole('button', { name }).last().click();
  await page.goto(url);
  await press('Doctor Login');
  await page.getByLabel('Enter Phone Number').last().fill('9876500001');
  await page.getByRole('textbox', { name: 'Enter Password' }).fill('namaste');
  await press('Continue');
  await press(/change clinic/);
  await page
    .getByLabel(/^Sanjeevani/)
    .last()
    .click();
  await page.getByRole('tab', { name: 'Doctor Accounts' }).click();
}

async function measure(): Promise<void> {
  const staticFolder = resolve(process.env.BENCH_BUILD || '.build/bench');
  const backend = createBackend({ port: 0, staticFolder });
  await backend.start();
  backend.practice.reset({ busyDay: 1, largeClinic: 1 });
  const { records } = backend.practice;
  const browser = await chromium.launch({ executablePath: process.env.CHROMIUM });
  const page = await browser.newPage({ viewport: { width: 390, height: 844 } });
  // The runner's compiler marks named functions with a helper that pages don't have.
  await page.addInitScript({ content: 'globalThis.__name = (named) => named;' });
  await signIn(page, backend.url);

  // Replaces what the account offers in this one clinic. The first service removed is the pattern
  // for the new ones, so there must be at least one; on the second call it is one of those made by
  // the first.
  const offer = (doctorId: string, count: number) => {
    const offered = records.services.where(
      (each) =>
        each.doctor_id === doctorId && each.clinic_id === '610001' && each.procedure_name !== '',
    );
    for (const { id } of offered) records.services.remove(id);
    for (let index = 0; index < count; index += 1) {
      // Three digits give every name the same width up to 999, the last of 1,000, so "001
      // Dressing" and "002 Liver Panel" exist at both lengths.
      const procedure_name = `${String(index).padStart(3, '0')} ${kinds[index % kinds.length]}`;
      records.services.add({ ...offered[0], id: records.newId(), procedure_name });
    }
  };

  for (const { what, account, action, placeholder } of searches) {
    const timeWith = async (count: number) => {
      offer(account.id, count);
      // Many accounts have a button of the same label. From the name the path climbs to the
      // nearest div that also contains such a button, which is the account's own card.
      await page
        .getByText(account.name, { exact: true })
        .last()
        .locator(`xpath=ancestor::div[.//*[@aria-label="${action}"]][1]`)
        .getByLabel(action)
        .click();
      const isOwnPage = action === 'Book In-Clinic';
      if (isOwnPage) await page.getByRole('button', { name: /^Select Procedure/ }).click();
      await page.getByPlaceholder(placeholder).click();
      const times: number[] = [];
      while (times.length < RUNS) times.push(await page.evaluate(timeOfLetter, placeholder));
      // On the doctor's page choosing a procedure closes the search. This one is certain to be
      // listed, as the last letter typed leaves it there.
      if (isOwnPage) await page.getByRole('button', { name: '002 Liver Panel' }).click();
      // Passes at once where there is no dialog, so both kinds of search can share this line.
      await page.getByRole('dialog').waitFor({ state: 'hidden' });
      await page.getByRole('button', { name: 'Go back' }).last().click();
      return median(times);
    };
    // The long list first, so that it isn't the one that finds the code warm.
    const [long, short] = [await timeWith(1000), await timeWith(20)];
    console.log(`A letter: ${short.toFixed(0)} ms with 20, ${long.toFixed(0)} ms with 1,000`);
    report(`time of a letter over 1,000 of ${what}, against 20`, long / short, 2);
  }

  await browser.close();
  await backend.stop();
}

void measure();
