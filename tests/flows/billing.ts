import { expect, type Page } from '@playwright/test';
import { button } from './deskBooking';

/** The steps of an invoice. */

export async function takePayment(page: Page, row: number, method: string, amount: string) {
  const payment = page.getByRole('group', { name: `Payment ${row}` });
  await payment.getByRole('button', { name: 'Select Payment Method' }).click();
  await page.getByRole('menuitem', { name: method }).click();
  if (method === 'Others') {
    await expect(payment.getByRole('textbox', { name: 'Specify Others' })).toBeFocused();
    await page.keyboard.type('Cheque');
  }
  await payment.getByRole('textbox', { name: 'Amount' }).pressSequentially(amount);
}

/** Pressed twice, which must bill once. */
export async function submitInvoice(page: Page) {
  await button(page, 'Submit').dblclick();
  await expect(page.getByRole('heading', { name: 'Invoice Raised Successfully' })).toBeVisible();
}
