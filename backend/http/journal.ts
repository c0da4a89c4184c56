/** What a test may want to read afterwards: the calls that came and the records of the remote log. */
export interface Call {
  operation: string;
  user_id: string;
  query: Record<string, string>;
  body: unknown;
  /** HTTP status and the code in the reply's body. */
  status: number;
  statusCode?: unknown;
}

const LIMIT = 5_000;
const SECRET = /^(password|new_password|user_otp|otp|email_verification_code|.*token)$/i;

export class Journal {
  readonly calls: Call[] = [];
  readonly logEvents: unknown[] = [];

  addCall(call: Call): void {
    keep(this.calls, { ...call, body: masked(call.body) });
  }

  addLogEvents(events: unknown[]): void {
    for (const event of events) keep(this.logEvents, event);
  }

  clear(): void {
    this.calls.length = 0;
    this.logEvents.length = 0;
  }
}

function keep<Item>(list: Item[], item: Item): void {
  list.push(item);
  if (list.length > LIMIT) list.shift();
}

/** Passwords, codes and tokens are not kept. */
function masked(value: unknown): unknown {
  if (Array.isArray(value)) return value.map(masked);
  if (value === null || typeof value !== 'object') return value;
  return Object.fromEntries(
    Object.entries(value).map(([key, inner]) => [key, SECRET.test(key) ? '***' : masked(inner)]),
  );
}
