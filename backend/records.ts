/*
 * Holds the practice's data in memory, as one table for each kind of record, and passes on the
 * record types so that other modules can import them from here. A table maps ids to rows and hands
 * out the rows themselves, so code that changes a field of a row has changed the record, with no
 * step to save it. Rows refer to each other by id, and following such a reference means a lookup
 * in the other table. New ids come from one counter that all tables share.
 */
import type { Appointment, Feedback } from './records/appointments';
import type { QueueDisplay } from './records/displays';
import type { Article, SharedPost } from './records/education';
import type { ReportJob, StoredFile } from './records/files';
import type { Enrolment, HealthId } from './records/healthIds';
import type { Invoice } from './records/invoices';
import type { ClinicLetterhead, Letterhead, PrintLayout } from './records/letterheads';
import type { InstantLink, ShortLink } from './records/links';
import type { CareGroup, SentMessage } from './records/messages';
import type { EndedOrder, IssuedOrder, Order, Registration } from './records/orders';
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
import type { RxTemplate } from './records/prescriptions';
import type { ReminderSettings, StaffInvitation } from './records/reminders';
import type {
  ClosedSlot,
  CustomSlot,
  Delay,
  Schedule,
  ScheduleLog,
  Service,
  SlotHold,
  Vacation,
} from './records/schedules';
import type { SectionalTemplate } from './records/sectionalTemplates';
import type { OwnTerm } from './records/terms';
import type { MedicalUpdate } from './records/updates';
import type { Vaccination, VaccineReminder } from './records/vaccines';
import type { Webinar } from './records/webinars';

export * from './records/appointments';
export * from './records/displays';
export * from './records/education';
export * from './records/files';
export * from './records/healthIds';
export * from './records/invoices';
export * from './records/letterheads';
export * from './records/links';
export * from './records/messages';
export * from './records/orders';
export * from './records/people';
export * from './records/prescriptions';
export * from './records/reminders';
export * from './records/schedules';
export * from './records/sectionalTemplates';
export * from './records/terms';
export * from './records/updates';
export * from './records/vaccines';
export * from './records/webinars';

/**
 * Rows are kept in the order in which they were added, and lists and searches follow it. A row's
 * `id` must not change once it is in: the map would still hold it under the old one.
 */
export class Table<Row extends { id: string }> {
  private readonly rows = new Map<string, Row>();

  /**
   * Takes any value, so ids straight from a request can be looked up: the number 2002 finds the
   * row "2002". A missing id is looked up as the text "undefined", which normally finds nothing.
   */
  get(id: unknown): Row | undefined {
    return this.rows.get(String(id));
  }

  /**
   * A row with an id already in the table replaces the old one without a warning and takes over
   * its place in the order. The row is stored as it is, not copied.
   */
  add(row: Row): Row {
    this.rows.set(row.id, row);
    return row;
  }

  remove(id: string): void {
    this.rows.delete(id);
  }

  /**
   * The list is new but the rows are not: a caller may add or remove rows while going through it,
   * yet a changed field changes the record.
   */
  all(): Row[] {
    return [...this.rows.values()];
  }

  where(test: (row: Row) => boolean): Row[] {
    return this.all().filter(test);
  }

  /**
   * Stops at the first match, so where several rows fit, the one added earliest wins.
   */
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
  readonly staffInvitations = new Table<StaffInvitation>();
  /**
   * Looked up by the doctor's id, so there is one row at most for each doctor.
   */
  readonly reminderSettings = new Table<ReminderSettings>();
  readonly patients = new Table<Patient>();
  readonly patientAccounts = new Table<PatientAccount>();
  readonly pharmacists = new Table<Pharmacist>();
  readonly logins = new Table<Login>();
  readonly appointments = new Table<Appointment>();
  readonly invoices = new Table<Invoice>();
  readonly services = new Table<Service>();
  /**
   * A schedule names its service, and the service tells the doctor and the clinic.
   */
  readonly schedules = new Table<Schedule>();
  readonly delays = new Table<Delay>();
  readonly vacations = new Table<Vacation>();
  readonly closedSlots = new Table<ClosedSlot>();
  readonly slotHolds = new Table<SlotHold>();
  readonly customSlots = new Table<CustomSlot>();
  readonly scheduleLogs = new Table<ScheduleLog>();
  readonly userSettings = new Table<UserSetting>();
  readonly rxTemplates = new Table<RxTemplate>();
  readonly sectionalTemplates = new Table<SectionalTemplate>();
  readonly vaccinations = new Table<Vaccination>();
  readonly vaccineReminders = new Table<VaccineReminder>();
  readonly ownTerms = new Table<OwnTerm>();
  /**
   * Rows have nothing but an id: being in the table is all there is to know.
   */
  readonly hiddenSuggestions = new Table<{ id: string }>();
  readonly feedback = new Table<Feedback>();
  readonly webinars = new Table<Webinar>();
  readonly articles = new Table<Article>();
  readonly sharedPosts = new Table<SharedPost>();
  readonly medicalUpdates = new Table<MedicalUpdate>();
  readonly letterheads = new Table<Letterhead>();
  readonly clinicLetterheads = new Table<ClinicLetterhead>();
  readonly printLayouts = new Table<PrintLayout>();
  /**
   * The id is the storage key, such as the one that `storeReceipt` returns.
   */
  readonly files = new Table<StoredFile>();
  readonly reportJobs = new Table<ReportJob>();
  readonly devices = new Table<Device>();
  readonly instantLinks = new Table<InstantLink>();
  readonly issuedOrders = new Table<IssuedOrder>();
  readonly orders = new Table<Order>();
  readonly endedOrders = new Table<EndedOrder>();
  readonly registrations = new Table<Registration>();
  readonly displays = new Table<QueueDisplay>();
  readonly careGroups = new Table<CareGroup>();
  readonly sentMessages = new Table<SentMessage>();
  readonly shortLinks = new Table<ShortLink>();
  readonly healthIds = new Table<HealthId>();
  readonly enrolments = new Table<Enrolment>();

  /**
   * Counted up before use, so the first new id is "500001". Ids given by hand are not checked
   * against it and have to stay clear of that range.
   */
  private lastId = 500_000;

  /** An id for something new, never used before. */
  newId(): string {
    this.lastId += 1;
    return String(this.lastId);
  }
}
