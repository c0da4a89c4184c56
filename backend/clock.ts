/** The time by which the practice lives. Tests may set it forward or back. */
export class Clock {
  private offset = 0;
  private offsetAfterReset = 0;

  now(): number {
    return Date.now() + this.offset;
  }

  /** Moves it for good: a reset doesn't undo this. */
  runFrom(ms: number): void {
    this.moveTo(ms);
    this.offsetAfterReset = this.offset;
  }

  moveTo(ms: number): void {
    this.offset = ms - Date.now();
  }

  moveBy(ms: number): void {
    this.offset += ms;
  }

  reset(): void {
    this.offset = this.offsetAfterReset;
  }
}
