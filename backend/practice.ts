import { Clock } from './clock';
import { Faults } from './http/faults';
import { Gateway } from './http/gateway';
import { Journal } from './http/journal';
import { Printer } from './http/printing';
import { Rooms } from './http/rooms';
import { Storage } from './http/storage';
import { type SentMessage, SignIn } from './people/signIn';
import type { Records } from './records';
import { type SeedSizes, seed } from './seed';

/** Everything that a running backend holds. */
export class Practice {
  readonly clock = new Clock();
  readonly faults = new Faults();
  readonly journal = new Journal();
  readonly printer = new Printer();
  readonly rooms = new Rooms(this.clock);
  readonly storage = new Storage(this.clock, () => this.records);
  readonly gateway = new Gateway(
    () => this.records,
    (token) => this.signIn.callerOf(token),
  );
  records!: Records;
  signIn!: SignIn;

  constructor(
    private readonly onSent: (message: SentMessage) => void = () => {},
    startsAt?: number,
  ) {
    if (startsAt !== undefined) this.clock.runFrom(startsAt);
    this.reset();
  }

  /** Back to the start: fresh records around today, nobody signed in, nothing broken. */
  reset(sizes?: SeedSizes): void {
    this.clock.reset();
    this.faults.clear();
    this.journal.clear();
    this.rooms.reset();
    this.signIn = new SignIn(this.clock, this.onSent);
    this.records = seed(this.clock.now(), sizes);
  }
}
