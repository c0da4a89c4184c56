/** The time by which the practice lives. Tests may set it forward or back. */
export class Clock {
  private offset = 0;

  now(): number {
    return Date.now() + this.offset;
  }

  moveTo(ms: number): void {
    this.offset = ms - Date.now();
  }

  moveBy(ms: number): void {
    this.offset += ms;
  }

  reset(): void {
    this.offset = 0;
  }
}
