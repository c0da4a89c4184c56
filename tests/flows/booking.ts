import { expect, type Page } from '@playwright/test';
import { addDays, dayOf } from '../../backend/dates';
import type { Appointment } from '../../backend/records';
import type { Backend } from '../../backend/server';
import { typeInto } from './typing';

/** The steps of a patient's booking, for every flow that needs an appointment made that way. */

export interface Wish {
  /** Dr. Ananya Iyer when absent. */
  doctorId?: string;
  /** The name in the list of clinics; null for a doctor who has none. */
  clinic?: string | null;
  /** A type's or a procedure's name; the first one when absent. */
  type?: string;
  /** Days from today; the day after tomorrow when absent. */
  day?: number;
  /** Its start, such as "12:00 PM"; the first free one when absent. */
  slot?: string;
  patient?: string;
}

const button = (page: Page, name: string | RegExp) =>
  page.getByRole('button', { name, exact: true }).last();

/** From the patient's search to the doctor's page. */
export async function openDoctor(page: Page, backend: Backend, doctorId = '2001'): Promise<void> {
  const { short_url_slug } = backend.practice.records.doctors.get(doctorId)!;
  await page.evaluate(() => window.noverraTour.open('BookAppointmentFromSlug'));
  await typeInto(
    page.getByRole('textbox', { name: /^Search by doctor name/ }),
    `${backend.url}/doctor/${short_url_slug}`,
  );
  await button(page, 'Book Now').click();
  await button(page, 'View Details').waitFor();
}

export async function chooseOffer(page: Page, { clinic = 'Iyer Family Clinic', type }: Wish = {}) {
  if (clinic) {
    await button(page, /^Select Clinic/).click();
    await button(page, clinic).click();
  }
  if (type) {
    await button(page, /^Select Procedure: /).click();
    await button(page, type).click();
    await page.getByPlaceholder('Search for Procedure').waitFor({ state: 'detached' });
  }
}

/** Chooses the day and the slot, and gives the slot's start. */
export async function pickSlot(page: Page, { day = 2, slot }: Wish = {}): Promise<string> {
  await page.getByRole('radiogroup', { name: 'Days' }).getByRole('radio').nth(day).click();
  if (slot?.endsWith('PM')) {
    const isEvening = /^(0[6-9]|1[01])/.test(slot);
    await page.getByRole('tab', { name: isEvening ? 'Evening' : 'Afternoon' }).click();
  }
  const slots = page.getByRole('radiogroup', { name: 'Slots' });
  const chosen = slots.getByRole('radio', { name: slot && new RegExp(`^${slot}`) }).first();
  await chosen.click();
  return (await chosen.getAttribute('aria-label'))!.slice(0, 8);
}

export async function choosePatient(page: Page, name = 'Sunita Kulkarni'): Promise<void> {
  await page.getByRole('radio', { name }).click();
  await button(page, 'Continue').click();
}

/** Ends the first step, once the state of the patient's pincode has come. */
export async function confirmDetails(page: Page): Promise<void> {
  await expect(page.getByRole('textbox', { name: 'State' })).not.toHaveValue('');
  await button(page, 'Continue').click();
}

/** Through the three steps of a patient whose details are known, up to the payment. */
export async function walkSteps(page: Page): Promise<void> {
  await confirmDetails(page);
  await typeInto(page.getByRole('textbox', { name: /^Describe symptoms/ }), 'Fever since two days');
  await button(page, 'Save & Continue').click();
  await page.getByRole('checkbox', { name: 'I Agree to Noverra' }).click();
  await button(page, 'Save & Continue').click();
}

export async function pay(page: Page, end: 'Succeed' | 'Fail' | 'Cancel' = 'Succeed') {
  await button(page, 'Proceed').click();
  await page.getByRole('dialog', { name: 'Checkout' }).getByRole('button', { name: end }).click();
}

/** A signed-in patient books and pays, and is at home again. */
export async function bookAndPay(
  page: Page,
  backend: Backend,
  wish: Wish = {},
): Promise<Appointment> {
  await openDoctor(page, backend, wish.doctorId);
  await chooseOffer(page, wish);
  await pickSlot(page, wish);
  await button(page, 'Book Now').click();
  await choosePatient(page, wish.patient);
  await walkSteps(page);
  await pay(page);
  await button(page, 'Proceed to Dashboard').click();
  return lastBooked(backend);
}

export const lastBooked = ({ practice }: Backend): Appointment =>
  practice.records.orders.all().at(-1)!.appointments[0];

/** YYYY-MM-DD of so many days from the practice's today. */
export const dayIn = ({ practice }: Backend, days: number): string =>
  addDays(dayOf(practice.clock.now()), days);
