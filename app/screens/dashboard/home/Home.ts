import { shallowEqual } from 'react-redux';
import type { AppNavigation } from '@/core/navigation/navigate';
import type { DoctorProfileInfo } from '@/core/records/doctorProfile';
import type { UserRecord } from '@/core/session/userData';
import type { WebinarRecord } from '@/screens/updates/webinarRecords';
import type { AppointmentRecord } from '@/services/parsers';
import { sameUser } from './askForUser';

/** What the loads of the home find out, and what the home draws. */
export interface HomeState {
  /** The stored login record. Until it is read nobody knows whose tabs to draw. */
  user?: UserRecord;
  isStaff: boolean;
  /** Where the user acted last, until the clinics have come; nothing for those without one. */
  lastClinicName?: string;
  /** A doctor whose onboarding is unfinished. */
  isFromDoctorOnboard: boolean;
  doctorProfileInfo: DoctorProfileInfo;
  /** The consultation that is running or coming up; empty without one. */
  activeCardDetails: Partial<AppointmentRecord>;
  /** The doctor is away on the selected day. */
  isOnVacation: boolean;
  upcomingWebinars: WebinarRecord[];
  /** The last consultation, for which the doctor's rating is asked. */
  ratingPrompt?: { appointmentId: string; rateDetails: string };
  /**
   * In which clinic the user acts, and for which doctors: still being found out, known, pieced
   * together from what was stored because a request failed, or not known at all.
   */
  context: 'loading' | 'known' | 'unconfirmed' | 'failed';
}

/** One home, from its opening until it leaves the stack. Its loads write into it as they answer. */
export class Home {
  /** The profile was fetched a moment ago, and its cache isn't written yet. */
  hasFreshProfile = false;
  private current: HomeState;
  private readonly watchers = new Set<() => void>();

  constructor(
    readonly navigation: AppNavigation,
    isFromDoctorOnboard = false,
  ) {
    this.current = {
      isStaff: false,
      isFromDoctorOnboard,
      doctorProfileInfo: {},
      activeCardDetails: {},
      isOnVacation: false,
      upcomingWebinars: [],
      context: 'loading',
    };
  }

  readonly read = (): HomeState => this.current;

  readonly watch = (watcher: () => void): (() => void) => {
    this.watchers.add(watcher);
    return () => this.watchers.delete(watcher);
  };

  set(changes: Partial<HomeState>): void {
    const next = { ...this.current, ...changes };
    if (shallowEqual(next, this.current)) return;
    this.current = next;
    for (const watcher of this.watchers) watcher();
  }

  /** On a slow line a step that asks about the clinic would otherwise run before one is selected. */
  whenClinicIsKnown(step: () => void): void {
    const tryStep = () => {
      if (this.current.context === 'loading') return;
      stop();
      step();
    };
    const stop = this.watch(tryStep);
    tryStep();
  }

  /** Runs a step later, unless the user has signed out by then. */
  later(milliseconds: number, step: () => void): void {
    const isTheirs = sameUser();
    setTimeout(() => {
      if (isTheirs()) step();
    }, milliseconds);
  }
}
