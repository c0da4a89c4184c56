import { resolve } from 'node:path';
import {
  type BrowserContext,
  type BrowserContextOptions,
  test as base,
  expect,
  type Page,
} from '@playwright/test';
import { msOf } from '../../backend/dates';
import type { Fault } from '../../backend/http/faults';
import type { Call } from '../../backend/http/journal';
import { type Backend, createBackend } from '../../backend/server';
import { START } from '../clock';
import { openAs, type Person } from '../signIn';
import { SharedClock } from './sharedClock';

export { expect };

/** A device abroad: for `enterBeside`, or for `test.use` when it is the flow's own page. */
export const losAngeles = { timezoneId: 'America/Los_Angeles' };

/** Requests that wait at the backend, for as long as a flow needs them to. */
export interface Held {
  /** Waits until the first has come. */
  reached: () => Promise<void>;
  /** Lets them and all later ones through. */
  release: () => void;
}

/**
 * To bring out a race: `FLOW_LAG=600` puts a bad line between the browsers and the backend, and
 * `FLOW_SLOW=3` makes the browsers so many times slower. Every flow must pass with both.
 */
const lag = Number(process.env.FLOW_LAG ?? 0);
const slowness = Number(process.env.FLOW_SLOW ?? 1);

interface Fixtures {
  /** India time at which the flow starts: `test.use({ startsAt: '2026-03-18 23:58:00' })`. */
  startsAt: string;
  /** The time of the backend and of every browser; moving it moves all. */
  clock: SharedClock;
  /** A practice of its own for each test, with the application in front of it. */
  backend: Backend;
  /** Opens the application with the stored session of somebody, or of nobody. */
  enter: (person: Person | null) => Promise<void>;
  /** The same on one more device. A bare `browser.newPage()` would live on the machine's clock. */
  enterBeside: (person: Person | null, device?: BrowserContextOptions) => Promise<Page>;
  /** Lets "POST doctor/mark-no-show" be refused, slow or cut off, for good or some `times`. */
  fault: (operation: string, fault: Omit<Fault, 'operation'>) => void;
  /** Keeps an operation's requests waiting; once released they meet the fault, if one is given. */
  hold: (operation: string, fault?: Omit<Fault, 'operation'>) => Held;
  /** The calls of an operation so far, oldest first; wait for one with `expect.poll`. */
  calls: (operation: string) => Call[];
}

async function prepare(device: BrowserContext, clock: SharedClock): Promise<void> {
  await clock.add(device);
  if (slowness > 1) device.on('page', (page) => slowDown(page).catch(() => {}));
  // No flow can answer the browser's own dialogs. The one for printing crashes a browser without a
  // window; the one that hands a number to the telephone swallows the presses that follow.
  await device.addInitScript(() => {
    window.print = () => {};
    const { click } = HTMLElement.prototype;
    HTMLAnchorElement.prototype.click = function () {
      if (/^(https?|blob|data):$/.test(this.protocol)) click.call(this);
    };
  });
  await device.addInitScript(pressLikeAFinger);
  await device.addInitScript(filmCallsSmall);
}

/** One machine codes the pictures of all who meet: at a phone's size they starve every flow. */
function filmCallsSmall(): void {
  const { mediaDevices } = navigator;
  if (!mediaDevices) return;
  const open = mediaDevices.getUserMedia.bind(mediaDevices);
  mediaDevices.getUserMedia = (wanted) => {
    const video = wanted?.video;
    if (typeof video !== 'object' || !video.frameRate) return open(wanted);
    return open({ ...wanted, video: { ...video, width: 160, height: 120, frameRate: 5 } });
  };
}

/**
 * A finger's press belongs to what it came down on. A mouse's is lost when a late answer moves or
 * covers that in the instant before the button comes up.
 */
function pressLikeAFinger(): void {
  let down: { on: Element; x: number; y: number } | undefined;
  document.addEventListener(
    'mousedown',
    ({ target, x, y }) => {
      down = { on: target as Element, x, y };
    },
    true,
  );
  document.addEventListener(
    'click',
    (click) => {
      const press = down;
      down = undefined;
      if (!press?.on.isConnected || press.x !== click.x || press.y !== click.y) return;
      if (click.detail === 0 || click.target === press.on) return;
      click.stopImmediatePropagation();
      press.on.dispatchEvent(new MouseEvent('click', click));
    },
    true,
  );
}

async function slowDown(page: Page): Promise<void> {
  const tools = await page.context().newCDPSession(page);
  await tools.send('Emulation.setCPUThrottlingRate', { rate: slowness });
}

export const test = base.extend<Fixtures>({
  startsAt: [START, { option: true }],
  backend: async ({ startsAt }, use) => {
    const backend = createBackend({
      port: 0,
      lag,
      startsAt: msOf(startsAt),
      staticFolder: resolve(process.env.FLOW_BUILD || '.build/flows'),
    });
    await backend.start();
    await use(backend);
    await backend.stop();
  },
  clock: async ({ backend }, use) => {
    await use(new SharedClock(backend.practice.clock));
  },
  context: async ({ context, clock }, use) => {
    await prepare(context, clock);
    await use(context);
  },
  enterBeside: async ({ browser, backend, clock }, use) => {
    const devices: BrowserContext[] = [];
    await use(async (person, device) => {
      const context = await browser.newContext(device);
      devices.push(context);
      await prepare(context, clock);
      const page = await context.newPage();
      await openAs(page, backend.url, person);
      return page;
    });
    await Promise.all(devices.map((context) => context.close()));
  },
  fault: async ({ backend }, use) => {
    await use((operation, fault) => backend.practice.faults.add({ operation, ...fault }));
  },
  hold: async ({ fault }, use) => {
    await use((operation, met) => {
      let hasCome = false;
      let release = () => {};
      const released = new Promise<void>((done) => {
        release = done;
      });
      const wait = () => {
        hasCome = true;
        return released;
      };
      fault(operation, { ...met, wait });
      const reached = () => expect.poll(() => hasCome, { message: operation }).toBe(true);
      return { reached, release };
    });
  },
  calls: async ({ backend }, use) => {
    const { journal } = backend.practice;
    await use((operation) => journal.calls.filter((call) => call.operation === operation));
  },
  enter: async ({ page, backend }, use) => {
    await use((person) => openAs(page, backend.url, person));
  },
});

export const press = (page: Page, name: string) =>
  page.getByRole('button', { name, exact: true }).last().click();

/** Waits until this route is the one on the screen. A page that is loading anew has none yet. */
export const expectRoute = (page: Page, route: string, message?: string) => {
  const present = () => page.evaluate(() => window.noverraTour?.currentRoute());
  return expect.poll(() => present().catch(() => undefined), { message }).toBe(route);
};

/** A patient's card in the day's list. The consultation that runs may show the name above it too. */
export const cardOf = (page: Page, name: string) =>
  page
    .getByText(name, { exact: true })
    .locator(
      'xpath=ancestor::div[.//*[@aria-label="More Options" or @aria-label="View Details"]][1]',
    )
    // From the name above, the nearest such buttons are those of the whole page.
    .filter({ hasNot: page.getByRole('tab') })
    .last();
