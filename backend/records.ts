import type { Appointment, Feedback } from './records/appointments';
import type { Article, SharedPost } from './records/education';
import type { ReportJob, StoredFile } from './records/files';
import type { InstantLink, ShortLink } from './records/links';
import type {
  Clinic,
  Device,
  Doctor,
  Login,
  Patient,
  PatientAccount,
  Pharmacist,
  Staff,
  UserSetting,
} from './records/people';
import type { Delay, Schedule, Service, Vacation } from './records/schedules';
import type { MedicalUpdate } from './records/updates';
import type { Webinar } from './records/webinars';

export * from './records/appointments';
export * from './records/education';
export * from './records/files';
export * from './records/links';
export * from './records/people';
export * from './records/prescriptions';
export * from './records/schedules';
export * from './records/updates';
export * from './records/webinars';

export class Table<Row extends { id: string }> {
  private readonly rows = new Map<string, Row>();

  get(id: unknown): Row | undefined {
    return this.rows.get(String(id));
  }

  add(row: Row): Row {
    this.rows.set(row.id, row);
    return row;
  }

  remove(id: string): void {
    this.rows.delete(id);
  }

  all(): Row[] {
    return [...this.rows.values()];
  }

  where(test: (row: Row) => boolean): Row[] {
    return this.all().filter(test);
  }

  find(test: (row: Row) => boolean): Row | undefined {
    for (const row of this.rows.values()) if (test(row)) return row;
    return undefined;
  }
}

/**
 * What the practice knows, each fact in one place. Replies are made from these records; where a
 * field has one name on the wire, it has that name here. Days, times and moments are those of
 * `dates.ts`, money is in rupees.
 */
export class Records {
  readonly doctors = new Table<Doctor>();
  readonly clinics = new Table<Clinic>();
  readonly staff = new Table<Staff>();
  readonly patients = new Table<Patient>();
  readonly patientAccounts = new Table<PatientAccount>();
  readonly pharmacists = new Table<Pharmacist>();
  readonly logins = new Table<Login>();
  readonly appointments = new Table<Appointment>();
  readonly services = new Table<Service>();
  readonly schedules = new Table<Schedule>();
  readonly delays = new Table<Delay>();
  readonly vacations = new Table<Vacation>();
  readonly userSettings = new Table<UserSetting>();
  readonly feedback = new Table<Feedback>();
  readonly webinars = new Table<Webinar>();
  readonly articles = new Table<Article>();
  readonly sharedPosts = new Table<SharedPost>();
  readonly medicalUpdates = new Table<MedicalUpdate>();
  readonly files = new Table<StoredFile>();
  readonly reportJobs = new Table<ReportJob>();
  readonly devices = new Table<Device>();
  readonly instantLinks = new Table<InstantLink>();
  readonly shortLinks = new Table<ShortLink>();

  private lastId = 500_000;

  /** An id for something new, never used before. */
  newId(): string {
    this.lastId += 1;
    return String(this.lastId);
  }
}
