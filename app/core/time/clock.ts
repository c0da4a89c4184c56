import { AppEventBus } from '@/core/eventBus';
import { indiaTime } from './india';

export const EverySec = 'EverySec';
export const EveryFiveSecs = 'EveryFiveSecs';
export const EveryTenSecs = 'EveryTenSecs';
export const EveryMinute = 'EveryMinute';
export const kNotableTime = 'KNotableTime';

/** The application's one clock. Screens hang their periodic work on its events. */
export class AppClock {
  private lastNotableMinute: number | undefined;
  private lastMinute: number | undefined;
  private lastSecond = Number.NEGATIVE_INFINITY;

  start(): void {
    setInterval(() => this.tick(new Date()), 1000);
  }

  tick(now: Date): void {
    const { minutes: minute, seconds: second } = indiaTime(now);
    if (minute % 5 === 0 && minute !== this.lastNotableMinute) {
      this.lastNotableMinute = minute;
      AppEventBus.emit(kNotableTime);
    }
    if (minute !== this.lastMinute) {
      this.lastMinute = minute;
      AppEventBus.emit(EveryMinute);
    }
    // A busy phone's ticks may step over the very second at which a round begins.
    const thisSecond = Math.floor(now.getTime() / 1000);
    const step = thisSecond - this.lastSecond;
    this.lastSecond = thisSecond;
    const begins = (round: number) => second % round < (step > 1 && step < round ? step : 1);
    if (begins(5)) AppEventBus.emit(EveryFiveSecs);
    if (begins(10)) AppEventBus.emit(EveryTenSecs);
    AppEventBus.emit(EverySec);
  }
}
