/** What a test wants to go wrong, or slowly. */
export interface Fault {
  /** "POST doctor/mark-no-show"; without it every operation is concerned. */
  operation?: string;
  /** How many requests it lasts; for good when left out. */
  times?: number;
  delay?: number;
  /** Called when a request comes, which then waits for what it returns. */
  wait?: () => Promise<void>;
  /** The connection breaks without an answer. */
  drop?: boolean;
  /** The same after the request was carried out. */
  lost?: boolean;
  /** An HTTP status in place of the answer. */
  http?: number;
  /** A body in place of the answer, such as a refusal. */
  reply?: unknown;
}

export class Faults {
  private list: Fault[] = [];

  add(fault: Fault): void {
    this.list.push(fault);
  }

  clear(): void {
    this.list = [];
  }

  /** The fault that the next request of an operation meets. */
  take(operation: string): Fault | undefined {
    const fault = this.list.find((each) => !each.operation || each.operation === operation);
    if (fault?.times) {
      fault.times -= 1;
      if (fault.times === 0) this.list = this.list.filter((each) => each !== fault);
    }
    return fault;
  }
}
