import type { Locator, Page } from '@playwright/test';
import { expect, test } from './support';

const button = (page: Page, name: string | RegExp) =>
  page.getByRole('button', { name, exact: true });

test.beforeEach(async ({ page, backend, enter }) => {
  backend.practice.reset({ busyDay: 0, largeClinic: 0 });
  await enter(null);
  await page.evaluate(() => window.noverraTour.open('Gallery', {}));
});

/** Pulls what stands at a place up (less than 0) or down. */
async function drag(page: Page, x: number, y: number, by: number) {
  await page.mouse.move(x, y);
  await page.mouse.down();
  await page.mouse.move(x, y + by, { steps: 8 });
  // A hand that rests before it lets go.
  await page.waitForTimeout(150);
  await page.mouse.move(x, y + by + 0.5);
  await page.mouse.up();
}

/** The sheet that holds something has finished sliding in. */
const untilRisen = (held: Locator) =>
  expect
    .poll(() =>
      held.evaluate((element) => {
        let below = 0;
        for (let each: Element | null = element; each; each = each.parentElement) {
          below += new DOMMatrix(getComputedStyle(each).transform).f;
        }
        return below;
      }),
    )
    .toBe(0);

test('an age is turned by hand, by mouse wheel and by keys', async ({ page }) => {
  await button(page, 'Age: 36 Years').click();
  const years = page.getByRole('slider', { name: 'Years' });
  await untilRisen(years);
  const { x, y, width, height } = (await years.boundingBox())!;
  await drag(page, x + width / 2, y + height / 2, -68);
  await expect(years).toHaveAttribute('aria-valuetext', '38');
  await page.mouse.wheel(0, 100);
  await expect(years).toHaveAttribute('aria-valuetext', '39');
  await years.press('ArrowUp');
  await years.press('ArrowUp');
  await button(page, 'Save').click();
  await expect(button(page, 'Age: 37 Years')).toBeVisible();
});

test('an open list lies above the fields that follow', async ({ page }) => {
  await button(page, 'Gender, Female').click();
  await page.getByRole('menuitem', { name: 'Others' }).click();
  await expect(button(page, 'Gender, Others')).toBeVisible();
  await expect(page.getByRole('menuitem')).toHaveCount(0);
});

test('a drawer follows the hand and goes when it is pulled down', async ({ page }) => {
  await button(page, 'Drawer').click();
  const title = page.getByText('Drag me up or down');
  const top = async () => Math.round((await title.boundingBox())!.y);
  const [raised, lowered] = [465, 585];
  await expect.poll(top).toBe(lowered);
  await drag(page, 195, 800, -100);
  await expect.poll(top).toBe(raised);
  await drag(page, 195, 800, 20);
  await expect.poll(top).toBe(raised);
  await drag(page, 195, 700, 80);
  await expect(title).toHaveCount(0);
});

test('Escape is the back key, and a dialog keeps the focus to itself', async ({ page }) => {
  const open = button(page, 'Dialog');
  await open.press('Enter');
  await expect(page.locator('[role="alertdialog"]:focus-within')).toHaveCount(1);
  await page.keyboard.press('Tab');
  await expect(button(page, 'Confirm')).toBeFocused();
  for (const _ of ['Cancel', 'the browser', 'the dialog']) await page.keyboard.press('Tab');
  await page.keyboard.press('Tab');
  await expect(button(page, 'Confirm')).toBeFocused();
  await page.keyboard.press('Escape');
  await expect(page.getByRole('alertdialog')).toHaveCount(0);
  await expect(open).toBeFocused();

  // Nor does a drawer of documents leave it to what lies below.
  await button(page, 'View files').press('Enter');
  await expect(page.locator('[role="dialog"]:focus-within')).toHaveCount(1);
  await page.keyboard.press('Shift+Tab');
  await expect(page.locator('[role="dialog"]:focus-within')).toHaveCount(1);
  await page.keyboard.press('Escape');
  await expect(page.getByRole('dialog')).toHaveCount(0);

  // What was typed into a sheet must not go with one key.
  await button(page, 'Sheet with inputs').click();
  await expect(page.getByRole('dialog', { name: 'Edit Room' })).toBeVisible();
  await page.getByLabel('Room No').fill('204');
  await page.keyboard.press('Escape');
  await expect(page.getByLabel('Room No')).toHaveValue('204');
  await button(page, 'Close').click();
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await button(page, 'Date of Birth: 05/03/1990').click();
  // It takes the keyboard when it is there.
  await expect(page.locator('[role="dialog"]:focus-within')).toHaveCount(1);
  await page.keyboard.press('Escape');
  await expect(page.getByRole('dialog')).toHaveCount(0);
});

test('the space bar presses what is no button, once', async ({ page }) => {
  for (const [role, state] of [
    ['radio', 'aria-checked'],
    ['tab', 'aria-selected'],
    ['switch', 'aria-checked'],
    ['checkbox', 'aria-checked'],
  ]) {
    const unchosen = page.locator(`[role="${role}"][${state}="false"]:not([aria-disabled="true"])`);
    const control = (await unchosen.first().elementHandle())!;
    await control.press('Space');
    await expect.poll(() => control.getAttribute(state), { message: role }).toBe('true');
  }
});
