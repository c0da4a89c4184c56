import { resolve } from 'node:path';
import { type Browser, chromium, type Page } from '@playwright/test';
import { type Backend, createBackend } from '../../backend/server';
import { median, report } from './measure';

/** A letter typed into the chief complaints of a prescription of 200 chips and 60 drugs, and of an empty one. */
const CHIPS_OF_A_FIELD = 40;
const DRUGS = 60;
const ROUNDS = 8;
const WORD = 'headache';
const FIELD = 'Chief Complaints';

const ANANYA = { id: '2001', phone: '9876500001', password: 'namaste' };
const PATIENT = 'Meera Rao';

interface Fiber {
  flags: number;
  type: unknown;
  memoizedProps: { label?: string; searchPath?: string; actions?: unknown } | null;
  child: Fiber | null;
  sibling: Fiber | null;
}

interface Watch {
  /** From each key to the frame after its letter. */
  times: number[];
  /** Components that were drawn: of the field, and all others and the chips. */
  drawn: { own: number; others: number };
  isCounting: boolean;
}

/** Runs in the page, before the application. React reports each commit to the developer tools' hook. */
function watchTyping(field: string): void {
  const watch: Watch = { times: [], drawn: { own: 0, others: 0 }, isCounting: false };
  addEventListener(
    'keydown',
    ({ key, timeStamp }) => {
      if (key.length > 1) return;
      const measure = () => watch.times.push(performance.now() - timeStamp);
      const afterFrame = () => requestAnimationFrame(() => setTimeout(measure));
      addEventListener('input', afterFrame, { once: true });
    },
    true,
  );

  /** Set on what was drawn; a fiber that a commit left alone keeps its old flags. */
  const PERFORMED_WORK = 1;
  let before = new Set<Fiber>();
  const onCommitFiberRoot = (_renderer: unknown, root: { current: Fiber }) => {
    if (!watch.isCounting) return;
    const all = new Set<Fiber>();
    const open: [Fiber, boolean][] = [[root.current, false]];
    for (let next = open.pop(); next; next = open.pop()) {
      const [fiber, isInside] = next;
      const props = fiber.memoizedProps;
      const isOwn = (isInside && !props?.actions) || (!!props?.searchPath && props.label === field);
      all.add(fiber);
      if (before.size > 0 && !before.has(fiber) && fiber.flags & PERFORMED_WORK) {
        watch.drawn[isOwn ? 'own' : 'others'] += 1;
      }
      if (fiber.sibling) open.push([fiber.sibling, isInside]);
      if (fiber.child) open.push([fiber.child, isOwn]);
    }
    before = all;
  };
  Object.assign(window, {
    watch,
    __REACT_DEVTOOLS_GLOBAL_HOOK__: {
      supportsFiber: true,
      inject: () => 1,
      onCommitFiberRoot,
      onCommitFiberUnmount: () => {},
    },
  });
}

/** The doctor's only patient today is in the room, with a prescription of this size. */
function arrange({ practice }: Backend, isFull: boolean): void {
  practice.reset({ busyDay: 1, largeClinic: 1 });
  const { appointments, patientAccounts } = practice.records;
  const own = appointments.where(
    ({ doctor_id, clinic_id }) => doctor_id === ANANYA.id && !clinic_id,
  );
  const written = structuredClone(
    own.find(({ prescription }) => prescription?.drugs.length)!.prescription!,
  );
  const visit = own.find(({ status }) => status === 'in progress')!;
  for (const { id } of own) if (id !== visit.id) appointments.remove(id);
  Object.assign(patientAccounts.get(visit.patient_account_id)!, {
    patient_name: PATIENT,
    patient_gender: 'Female',
  });

  const chips = () =>
    Array.from({ length: isFull ? CHIPS_OF_A_FIELD : 0 }, (_, at) => ({ title: `Term ${at + 1}` }));
  Object.assign(written.sections, {
    chief_complaints: chips(),
    past_medical_history: chips(),
    family_history: chips(),
    menstrual_history: chips(),
    lifestyle_history: chips(),
  });
  const drugs = Array.from({ length: isFull ? DRUGS : 0 }, (_, at) => ({
    ...written.drugs[0],
    id: `drug-${at}`,
    drug: `Drug ${at + 1}`,
  }));
  Object.assign(visit, {
    consultation_type: 5,
    procedure_id: '',
    prescription: { ...written, status: 'created', drugs },
  });
}

async function openStep(browser: Browser, isFull: boolean) {
  const staticFolder = resolve(process.env.BENCH_BUILD || '.build/bench');
  const backend = createBackend({ port: 0, staticFolder });
  await backend.start();
  arrange(backend, isFull);
  const page = await browser.newPage({ viewport: { width: 390, height: 844 } });
  // The runner's compiler marks named functions with a helper that pages don't have.
  await page.addInitScript({ content: 'globalThis.__name = (named) => named;' });
  await page.addInitScript(watchTyping, FIELD);
  await page.goto(backend.url);
  const press = (name: string | RegExp) => page.getByRole('button', { name }).last().click();
  await press('Doctor Login');
  await page.getByLabel('Enter Phone Number').last().fill(ANANYA.phone);
  await page.getByRole('textbox', { name: 'Enter Password' }).fill(ANANYA.password);
  await press('Continue');
  await press(/^(Edit|Create) Rx/);
  await press('Write E-Prescription');
  await press(/Patient History/);
  await page.getByRole('textbox', { name: FIELD }).click();
  const chips = await page.getByRole('button', { name: /^Remove Term/ }).count();
  if (chips !== (isFull ? 5 * CHIPS_OF_A_FIELD : 0)) throw new Error(`${chips} chips are shown`);
  return { backend, page };
}

/** Each letter when the results of the one before have come, as a person types. */
async function typeWord(page: Page, word = WORD): Promise<void> {
  for (const letter of word) {
    const found = page.waitForResponse(/search\/medical_terms/);
    await page.keyboard.press(letter);
    await found;
    await page.evaluate(async () => {
      for (let frame = 0; frame < 3; frame += 1) await new Promise(requestAnimationFrame);
      // Anywhere between two frames.
      await new Promise((next) => setTimeout(next, Math.random() * 17));
    });
  }
}

const watched = (page: Page) => page.evaluate(() => (window as any).watch as Watch);

async function measure(): Promise<void> {
  const browser = await chromium.launch({ executablePath: process.env.CHROMIUM });
  const steps = [await openStep(browser, false), await openStep(browser, true)];
  for (let round = 0; round < ROUNDS; round += 1) {
    for (const { page } of steps) {
      await typeWord(page);
      await page.getByRole('textbox', { name: FIELD }).clear();
    }
  }
  const [empty, full] = await Promise.all(
    steps.map(async ({ page }) => median((await watched(page)).times.slice(WORD.length))),
  );
  console.log(`A letter: ${empty.toFixed(1)} ms when empty, ${full.toFixed(1)} ms when full`);
  report('time of a letter with 200 chips and 60 drugs, against an empty one', full / empty, 1.5);

  // Counted apart from the timing, which it would slow, and in a new step, before the autosave's first tick.
  const { page, backend } = await openStep(browser, true);
  await page.evaluate(async () => {
    const watch: Watch = Object.assign((window as any).watch, { isCounting: true });
    // What still moves from opening the step is no letter's doing.
    do {
      watch.drawn = { own: 0, others: 0 };
      for (let frame = 0; frame < 30; frame += 1) await new Promise(requestAnimationFrame);
    } while (watch.drawn.own + watch.drawn.others > 0);
  });
  await typeWord(page);
  const { own, others } = (await watched(page)).drawn;
  if (own === 0) throw new Error('No drawing was seen');
  report('components drawn beside the box and its results', others, 0);

  await browser.close();
  await Promise.all([backend, ...steps.map((step) => step.backend)].map((one) => one.stop()));
}

void measure();
