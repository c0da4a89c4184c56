import type { Page } from '@playwright/test';
import type { Appointment } from '../../backend/records';
import type { Backend } from '../../backend/server';
import { untilDayStands } from './home';
import { hubParams, inClinicVisit } from './visits/prescribing';

export { hubParams, inClinicVisit };

/** For a route that a long job opens, such as printing: it may take all the time that the flow has. */
export const untilRoute = (page: Page, route: string) =>
  page.waitForFunction((name) => window.noverraTour.currentRoute() === name, route);

/** Waits until this route is on the screen with all that it loads: no spinner is left. */
export async function untilLoaded(page: Page, route: string): Promise<void> {
  await untilRoute(page, route);
  await page.getByRole('progressbar').first().waitFor({ state: 'hidden' });
}

/** Takes these steps, and waits until the page has the answer to the request that they cause. */
export async function answered(page: Page, request: RegExp, steps: () => Promise<unknown>) {
  const [reply] = await Promise.all([
    page.waitForResponse((one) => request.test(`${one.url()} ${one.request().postData()}`)),
    steps(),
  ]);
  await reply.finished();
}

/** The prescriptions of a visit, as its card opens them. */
export async function openHub(page: Page, backend: Backend, visit: Appointment, more = {}) {
  const params = { ...hubParams(backend, visit), ...more };
  // The editors ask in whose name and in which clinic they write, which a home has to find out.
  const route = await page.evaluate(() => window.noverraTour.currentRoute());
  if (route === 'MultipleDoctorAccountDashboardScreen') await untilDayStands(page);
  await page.evaluate((given) => window.noverraTour.open('PrescriptionMainView', given), params);
  await page.getByRole('heading', { name: 'Manual Prescription' }).last().waitFor();
}

/**
 * For a doctor who has entered: through the hub to the section menu, creating the prescription if the
 * visit has none, and on to a route of the editor, with the autosave running.
 */
export async function openPrescription(
  page: Page,
  backend: Backend,
  { visit = inClinicVisit(backend), route }: { visit?: Appointment; route?: string } = {},
): Promise<Appointment> {
  await openHub(page, backend, visit);
  await page.getByRole('button', { name: 'Write E-Prescription' }).last().click();
  await page.getByRole('button', { name: 'Custom Section' }).last().waitFor();
  if (route) {
    await page.evaluate((name) => {
      window.noverraTour.dispatch([{ type: 'SET_IS_AUTO_SAVE', payload: true }]);
      window.noverraTour.open(name);
    }, route);
    await untilLoaded(page, route);
  }
  return visit;
}

/** Multiplies the autosave's 20 seconds, and the longer pauses that it makes of them. */
const pace = (page: Page, timer: 'setTimeout' | 'setInterval', factor: number) =>
  page.addInitScript(`{
    const start = window.${timer};
    window.${timer} = (job, pause, ...more) => start(job, pause >= 20000 && pause % 20000 === 0 ? pause * ${factor} : pause, ...more);
  }`);

/** A save that has failed after its editor closed is tried again in a fraction of a second. */
export const hurryRetries = (page: Page) => pace(page, 'setTimeout', 0.01);

/** The autosave's ticks come as fast, too. */
export async function hurryAutosave(page: Page): Promise<void> {
  await hurryRetries(page);
  await pace(page, 'setInterval', 0.01);
}

/** No tick comes, however long a flow takes: it would use up a fault, or save for a button that doesn't. */
export const stopAutosave = (page: Page) => pace(page, 'setInterval', 1000);

export const UNDO_MS = 3000;

/** What these steps bring up for so many milliseconds lasts at least until they are done. */
export async function inTime(page: Page, milliseconds: number, steps: () => Promise<void>) {
  const release = await page.evaluateHandle((held) => {
    const start = window.setTimeout;
    const patient = (job: () => void, pause?: number, ...more: unknown[]) => {
      if (pause !== held) return start(job, pause, ...more);
      const timer = window.setInterval(() => {
        if (window.setTimeout !== start) return;
        clearInterval(timer);
        job();
      }, pause);
      return timer;
    };
    Object.assign(window, { setTimeout: patient });
    return () => void Object.assign(window, { setTimeout: start });
  }, milliseconds);
  await steps();
  await release.evaluate((run) => run());
}
