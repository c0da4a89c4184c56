/*
 * Measures how long a typed change takes to show in a prescription with 60 drugs, as a multiple of
 * the same change with one drug. Each step of the editor gets two pages, each with a backend of
 * its own, so that a save held up in one cannot slow the other. The vitals step is measured only
 * during a save; the drugs step is measured with its cards as they open, then with all expanded,
 * and last during a save. A run that didn't measure what it claims throws instead of reporting.
 */
import { resolve } from 'node:path';
import { type Browser, chromium, type Page } from '@playwright/test';
import { createBackend } from '../../backend/server';
import { inClinicVisit, openPrescription } from '../flows/prescribing';
import { openAs } from '../signIn';
import { median, report } from './measure';

/** A field of a prescription with 60 drugs, also while it is being saved, against one with one drug. */
const RUNS = 15;
/**
 * Changes typed within one timing; their mean is one run, and `compare` takes the median of the
 * runs.
 */
const CHANGES = 40;
/** Shorter than the editor's patience with a save, longer than all runs. */
const SAVE_MS = 25_000;

/**
 * `route` and `field` say where to type. `save` gives method and path in one string, which serves
 * both as the backend's fault key and, cut at the space, to recognise the request in the page.
 */
interface Step {
  route: string;
  field: RegExp;
  /** What saves a change of it. */
  save: (prescriptionId: string) => string;
}

const vitalsStep: Step = {
  route: 'PatientDetailsVitalsScreen',
  field: /^Weight/,
  save: () => 'POST api/v1/doctor/add-edit-vitals',
};
const drugsStep: Step = {
  route: 'DrugFilesScreen',
  field: /^Drug Name/,
  save: (id) => `PUT api/v1/update-prescription/${id}`,
};

type Editor = Awaited<ReturnType<typeof openEditor>>;

/**
 * Starts a backend on a port that the system picks, and leaves the page on the step with its field
 * visible and the network quiet, so that loading doesn't run into the timings.
 */
async function openEditor(browser: Browser, drugs: number, { route, field, save }: Step) {
  const backend = createBackend({
    port: 0,
    staticFolder: resolve(process.env.FLOW_BUILD || '.build/flows'),
  });
  await backend.start();
  const visit = inClinicVisit(backend);
  const prescription = visit.prescription!;
  // The drugs are copies of the first one with their own ids and names, set before the page opens,
  // so that the editor loads them as already saved.
  prescription.drugs = Array.from({ length: drugs }, (_, index) => ({
    ...prescription.drugs[0],
    id: `drug-${index}`,
    drug: `Drug ${index + 1}`,
  }));
  const page = await browser.newPage({ viewport: { width: 390, height: 844 } });
  // The runner's compiler marks named functions with a helper that pages don't have.
  await page.addInitScript({ content: 'globalThis.__name = (named) => named;' });
  await openAs(page, backend.url, 'doctor');
  await openPrescription(page, backend, { visit, route });
  const input = page.getByRole('textbox', { name: field }).first();
  await input.waitFor();
  await page.waitForLoadState('networkidle');
  return { backend, page, operation: save(prescription.id), input };
}

/** Milliseconds from a key to the laid-out page that shows it. */
async function timeOfChange({ page, input }: Editor): Promise<number> {
  await input.focus();
  return page.evaluate(async (changes) => {
    const field = document.activeElement as HTMLInputElement;
    const shown = () => [...document.querySelectorAll('input')].map(({ value }) => value).join();
    let total = 0;
    for (let change = 0; change < changes; change += 1) {
      // A timer's turn lets work left over from the previous change run before the clock starts.
      await new Promise((next) => setTimeout(next));
      // Gives 50 to 89 for the 40 changes, so each text differs from the one before it, and from
      // the 49 that is filled in ahead of a save.
      const text = String(50 + change);
      field.select();
      const before = shown();
      const start = performance.now();
      document.execCommand('insertText', false, text);
      // Waiting for a microtask lets updates queued there run, and reading `offsetHeight` forces
      // the layout, so that both fall within the measured time.
      await Promise.resolve();
      void document.body.offsetHeight;
      total += performance.now() - start;
      if (field.value !== text || shown() === before) throw new Error('The change is not shown');
    }
    return total / changes;
  }, CHANGES);
}

async function compare(what: string, short: Editor, long: Editor): Promise<void> {
  // A first round whose times are dropped, so that start-up costs don't count. The counted runs
  // then take turns and never overlap, so a slow spell of the machine touches both editors.
  await Promise.all([timeOfChange(short), timeOfChange(long)]);
  const times = { short: [] as number[], long: [] as number[] };
  for (let run = 0; run < RUNS; run += 1) {
    times.short.push(await timeOfChange(short));
    times.long.push(await timeOfChange(long));
  }
  const [one, sixty] = [median(times.short), median(times.long)];
  console.log(`A changed field: ${one.toFixed(2)} ms with 1 drug, ${sixty.toFixed(2)} ms with 60`);
  report(what, sixty / one, 1.5);
}

const press = (page: Page, name: string) => page.getByRole('button', { name }).last().click();

/**
 * Goes on to the next step, whose save is held up, and comes back to type while it runs. The short
 * editor has finished the same save: a saved name is found by the search, which opens its list in both.
 */
async function compareWhileSaving(what: string, short: Editor, long: Editor, nextPlace: string) {
  // Only a change is saved.
  for (const { input } of [short, long]) await input.fill('49');
  // Compares the end of the address with the path alone: `POST api/v1/doctor/add-edit-vitals` is
  // cut at its space and the second part is used.
  const isSave = (url: string, { operation }: Editor) => url.endsWith(operation.split(' ')[1]);
  // The wait is set up before the press, since a reply that came earlier would be missed.
  const saved = short.page.waitForResponse((reply) => isSave(reply.url(), short));
  await press(short.page, 'Save & Continue');
  await saved;
  await short.page.getByText(nextPlace).waitFor();
  await press(short.page, 'Go back');

  long.backend.practice.faults.add({ operation: long.operation, delay: SAVE_MS });
  const sent = long.page.waitForRequest((request) => isSave(request.url(), long));
  await press(long.page, 'Save & Continue');
  // Turns false whether the save is answered or fails. It is read after the last timing, so a save
  // that ended early voids the measurement.
  let isSaving = true;
  void (await sent).response().then(
    () => (isSaving = false),
    () => (isSaving = false),
  );
  await long.page.getByText(nextPlace).waitFor();
  await press(long.page, 'Go back');
  await compare(`${what} with 60 drugs and a save running, against 1 drug`, short, long);
  if (!isSaving) throw new Error('The save has ended before the measurement');
}

async function withEditors(step: Step, use: (short: Editor, long: Editor) => Promise<void>) {
  const browser = await chromium.launch({ executablePath: process.env.CHROMIUM });
  const short = await openEditor(browser, 1, step);
  const long = await openEditor(browser, 60, step);
  await use(short, long);
  await browser.close();
  await Promise.all([short.backend.stop(), long.backend.stop()]);
}

async function measure(): Promise<void> {
  await withEditors(vitalsStep, (short, long) =>
    compareWhileSaving('a changed weight', short, long, '2/6'),
  );
  await withEditors(drugsStep, async (short, long) => {
    await compare('a letter in one of 60 drug cards, against a single card', short, long);
    // The locator is looked up anew at each use: once no button's name starts with Expand, its
    // first match counts as detached and all cards are open.
    const folded = long.page.getByRole('button', { name: /^Expand/ });
    await folded.evaluateAll((buttons) => {
      for (const button of buttons) (button as HTMLElement).click();
    });
    await folded.first().waitFor({ state: 'detached' });
    await compare('the same with all 60 cards open', short, long);
    await compareWhileSaving('a changed drug name', short, long, '4/6');
  });
}

void measure();
