const ARROW_MS = 200;
const LOCK_MS = 1500;

/**
 * Keeps quick changes of the day or of the doctors from asking for each of them. What was chosen
 * while the lock was up is fetched when it falls: the list always ends with the latest choice.
 */
export class FetchPace {
  private arrow: ReturnType<typeof setTimeout> | undefined;
  private lock: ReturnType<typeof setTimeout> | undefined;
  private fetched = '';
  private isDue = false;

  constructor(
    private readonly fetch: () => void,
    /** Names what a fetch would ask for now; nothing while there is nobody to ask for. */
    private readonly choice: () => string | undefined,
  ) {}

  /**
   * The day arrows are pressed in series: only the day on which they come to rest counts.
   * `isMissing`: the list has no answer to show and none is on its way.
   */
  change(isFromArrow: boolean, isMissing = false): void {
    if (this.lock) {
      // Also a choice that is taken back has cost the list what was fetched.
      this.isDue ||= isMissing || this.choice() !== this.fetched;
      return;
    }
    clearTimeout(this.arrow);
    if (isFromArrow) this.arrow = setTimeout(() => this.run(), ARROW_MS);
    else this.run();
  }

  stop(): void {
    clearTimeout(this.arrow);
    clearTimeout(this.lock);
  }

  private run(): void {
    const choice = this.choice();
    if (choice === undefined) return;
    this.fetched = choice;
    this.isDue = false;
    this.lock = setTimeout(() => {
      this.lock = undefined;
      if (this.isDue || this.choice() !== this.fetched) this.run();
    }, LOCK_MS);
    this.fetch();
  }
}
