import type { Page } from '@playwright/test';
import type { Appointment } from '../../backend/records';
import type { Backend } from '../../backend/server';
import { hubParams, inClinicVisit } from './visits/prescribing';

export { hubParams, inClinicVisit };

const untilRoute = (page: Page, route: string) =>
  page.waitForFunction((name) => window.noverraTour.currentRoute() === name, route);

/** The prescriptions of a visit, as its card opens them. */
export async function openHub(page: Page, backend: Backend, visit: Appointment, more = {}) {
  const params = { ...hubParams(backend, visit), ...more };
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
    await untilRoute(page, route);
  }
  return visit;
}

/** The autosave's 20 seconds pass in a fraction of one. */
export const hurryAutosave = (page: Page) =>
  page.addInitScript(`for (const name of ['setTimeout', 'setInterval']) {
    const start = window[name];
    window[name] = (job, pause, ...more) => start(job, pause >= 20000 && pause % 20000 === 0 ? pause / 100 : pause, ...more);
  }`);
