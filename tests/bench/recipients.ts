/*
 * Measures two actions on the list of message recipients, a letter typed into its search and
 * "Select All Contacts", with 5,000 contacts and with 100. The backend is made to answer the
 * request for contacts with a made-up list of the wanted length, and a new page opens the message
 * screen on it. A function inside the page repeats each action, putting the list back to its start
 * before the clock runs. For either action the long list may take at most twice as long as the
 * short one.
 */
import { resolve } from 'node:path';
import { chromium } from '@playwright/test';
import { createBackend } from '../../backend/server';
import { openAs } from '../signIn';
import { median, report } from './measure';

/** A letter typed into the recipients' search, and "Select All Contacts", with few and many contacts. */
const RUNS = 21;
/**
 * An "l" is in "Chitra Lal" and "Esha Paul" alone, so the letter leaves two contacts in five:
 * 2,000 of 5,000, or 40 of 100.
 */
const names = ['Asha Rao', 'Bina Das', 'Chitra Lal', 'Deepa Sen', 'Esha Paul'];

/** Runs in the page: from the key, or the press, to the frame that shows its result. */
async function timeOf(action: 'letter' | 'all'): Promise<number> {
  // Labels are compared from their beginning, so "Asha Rao" doesn't find "Remove Asha Rao". Many
  // contacts share a name, and the first of them stands for all.
  const find = (label: string) => document.querySelector<HTMLElement>(`[aria-label^="${label}"]`);
  const frame = () => new Promise((next) => requestAnimationFrame(() => setTimeout(next)));
  const type = (text: string) => {
    const input = find('Search for a number or name')!;
    // Set through the prototype, because React overlooks a value assigned to the element itself
    // and would then ignore the event.
    Object.getOwnPropertyDescriptor(HTMLInputElement.prototype, 'value')!.set!.call(input, text);
    input.dispatchEvent(new Event('input', { bubbles: true }));
  };
  const selectAll = () => find('Select All Contacts')!.click();
  type('');
  // If the run before has selected everybody, a second press takes that back. The loop then waits
  // until the contact is listed and no longer selected, so every run starts from the same state.
  if (find('Remove Asha Rao')) selectAll();
  while (!find('Asha Rao') || find('Remove Asha Rao')) await frame();
  await new Promise((next) => requestIdleCallback(next));
  await frame();

  // A letter is done when a name without it has gone and one with it is there. Selecting is done
  // when the contact appears among the chosen and its own box is ticked, as the two could be drawn
  // in different frames.
  const isDone = () =>
    action === 'letter'
      ? !find('Asha Rao') && find('Chitra Lal')
      : find('Remove Asha Rao') && find('Asha Rao')!.ariaChecked === 'true';
  const start = performance.now();
  if (action === 'letter') type('l');
  else selectAll();
  do await frame();
  while (!isDone());
  return performance.now() - start;
}

async function measure(): Promise<void> {
  const staticFolder = resolve(process.env.FLOW_BUILD || '.build/flows');
  const backend = createBackend({ port: 0, staticFolder });
  await backend.start();
  const browser = await chromium.launch({ executablePath: process.env.CHROMIUM });

  const timesWith = async (count: number) => {
    backend.practice.reset({ busyDay: 1, largeClinic: 1 });
    // The names repeat every five contacts, while the ids and the ten-digit numbers stay
    // different.
    const all_patients = Array.from({ length: count }, (_, index) => ({
      patient_id: String(index),
      patient_name: names[index % names.length],
      patient_number: `+91${9_800_000_000 + index}`,
    }));
    const reply = { statusCode: 200, all_patients };
    backend.practice.faults.add({ operation: 'POST doctor/get-care-group', reply });
    const page = await browser.newPage({ viewport: { width: 390, height: 844 } });
    // The runner's compiler marks named functions with a helper that pages don't have.
    await page.addInitScript({ content: 'globalThis.__name = (named) => named;' });
    await openAs(page, backend.url, 'doctor');
    await page.evaluate(() => window.noverraTour.open('MessageScreen'));
    await page.getByRole('button', { name: 'Select Patient(s) Or Group' }).click();
    await page.getByRole('searchbox').click();
    const timeFor = async (action: 'letter' | 'all') => {
      const times: number[] = [];
      while (times.length < RUNS) times.push(await page.evaluate(timeOf, action));
      return median(times);
    };
    // The two run one after the other on the same page. The letters leave an "l" in the search,
    // which the first run of "all" clears before it starts its clock.
    const times = { letter: await timeFor('letter'), all: await timeFor('all') };
    await page.close();
    console.log(
      `${count} contacts: a letter ${times.letter.toFixed(0)} ms, all ${times.all.toFixed(0)} ms`,
    );
    return times;
  };
  // The long list goes first and bears the cost of cold code, so warming up can't make its ratio
  // look better than it is.
  const [many, few] = [await timesWith(5000), await timesWith(100)];
  report('time of a letter over 5,000 contacts, against 100', many.letter / few.letter, 2);
  report('time of selecting all of 5,000 contacts, against 100', many.all / few.all, 2);

  await browser.close();
  await backend.stop();
}

void measure();
