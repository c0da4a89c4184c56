import { Clock } from './clock';
import { Faults } from './faults';
import { Gateway } from './gateway';
import { Journal } from './journal';
import { Printer } from './printing';
import type { Records } from './records';
import { Rooms } from './rooms';
import { type SeedSizes, seed } from './seed';
import { type SentMessage, SignIn } from './signIn';
import { Storage } from './storage';

/** Everything that a running backend holds. */
export class Practice {
  readonly clock = new Clock();
  readonly faults = new Faults();
  readonly journal = new Journal();
  readonly printer = new Printer();
  readonly rooms = new Rooms();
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
