import type { BrowserContext } from '@playwright/test';
import type { Clock } from '../../backend/clock';
import { dayOf, msOf } from '../../backend/dates';
import { shiftDate } from '../clock';

/** One time for the backend and all browsers of a flow, whatever their zones. */
export class SharedClock {
  private readonly browsers = new Set<BrowserContext>();
  private turn = 0;

  constructor(private readonly practice: Clock) {}

  now(): number {
    return this.practice.now();
  }

  /** YYYY-MM-DD in India. */
  today(): string {
    return dayOf(this.now());
  }

  /**
   * To "2026-03-18 17:00:00" in India. Open pages notice at their next tick; a timer that waits isn't
   * hurried.
   */
  moveTo(moment: string): Promise<void> {
    return this.moveBy(msOf(moment) - this.now());
  }

  async moveBy(ms: number): Promise<void> {
    this.practice.runFrom(this.now() + ms);
    await Promise.all([...this.browsers].map((browser) => this.set(browser)));
  }

  /** From now on this browser shows the practice's time. */
  async add(browser: BrowserContext): Promise<void> {
    this.browsers.add(browser);
    browser.once('close', () => this.browsers.delete(browser));
    await this.set(browser);
  }

  private async set(browser: BrowserContext): Promise<void> {
    this.turn += 1;
    const shift = { offset: this.now() - Date.now(), turn: this.turn };
    await browser.addInitScript(shiftDate, shift);
    await Promise.all(browser.pages().map((page) => page.evaluate(shiftDate, shift)));
  }
}
