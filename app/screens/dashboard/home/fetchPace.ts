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

  constructor(
    private readonly fetch: () => void,
    /** Names what a fetch would ask for now; nothing while there is nobody to ask for. */
    private readonly choice: () => string | undefined,
  ) {}

  /** The day arrows are pressed in series: only the day on which they come to rest counts. */
  change(isFromArrow: boolean): void {
    if (this.lock) return;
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
    this.lock = setTimeout(() => {
      this.lock = undefined;
      if (this.choice() !== this.fetched) this.run();
    }, LOCK_MS);
    this.fetch();
  }
}
