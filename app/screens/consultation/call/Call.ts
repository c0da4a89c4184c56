import type { AppNavigation } from '@/core/navigation/navigate';
import type { OwnDevice, RoomHandle } from '@/platform/videoRoom.types';
import type { AppointmentRecord } from '@/services/parsers';
import type { CallAppointment, CallScreenParams } from '../params';
import type { Others, Role } from './roomState';

export interface CallState {
  /** With the real start and the end that follows from it, once they are known. */
  appointment: CallAppointment;
  /** False while the doctor is waited for. */
  isRunning: boolean;
  purpose: string;
  roomStatus: 'connecting' | 'connected' | 'disconnected';
  others: Others;
  isAudioOn: boolean;
  isVideoOn: boolean;
  isPreviewShown: boolean;
  isNetworkConnected: boolean;
  isThankYouShown: boolean;
  prescriptionPrompt?: 'missing' | 'later';
  /** The booked appointment into which an instant consultation runs. */
  overlapped?: AppointmentRecord;
}

/** What the screen of one call shows and remembers. The files beside this one say what it does. */
export class Call {
  readonly id: string;
  readonly role: Role;
  readonly room: { current: RoomHandle | null } = { current: null };
  state: CallState;

  token = '';
  /** Settles when the system has asked for camera and microphone. */
  permissions: Promise<unknown> = Promise.resolve();
  /** The next disconnection is followed by joining again. */
  isReconnectRequested = false;
  /** Another device has taken the place, or the room is closed: only a press joins it again. */
  isShownOut = false;
  /** The meeting has ended by itself, not by the doctor's wish. */
  hasTimeRunOut = false;
  /** The end has been asked for because the time is up. Not again until that is settled. */
  isEndAsked = false;
  /** The meeting has ended or was left: nothing joins the room or winds the clock again. */
  isOver = false;
  isClosed = false;
  documentCount = 0;
  stopClock = () => {};
  /** Also of a clock that was wound anew meanwhile: no reminder may fall between the two. */
  lastTick?: number;
  stopStartRetry = () => {};
  /** A start that has failed and waits for its next attempt is made at once. */
  retryStart = () => {};
  /** When the backend was last asked, and has answered, whether a visitor has been given more time. */
  timeCheckedAt = 0;
  /** Since when a visitor's time has been up without such an answer. */
  overdueSince?: number;
  /** What of this device the system has refused to the room. */
  readonly refused = new Set<OwnDevice>();

  private readonly watchers = new Set<() => void>();
  private readonly endings = new Set<() => void>();

  constructor(
    readonly params: CallScreenParams,
    readonly navigation: AppNavigation,
  ) {
    this.id = String(params.appointment.id ?? '');
    const visitor = params.isReceiver ? 'receiver' : 'patient';
    this.role = params.isDoctor ? 'doctor' : visitor;
    this.state = {
      appointment: { ...params.appointment, isHavingEndTime: false },
      isRunning: true,
      purpose: '',
      roomStatus: 'connecting',
      others: {},
      isAudioOn: true,
      isVideoOn: false,
      isPreviewShown: true,
      isNetworkConnected: false,
      isThankYouShown: false,
    };
  }

  get isDoctor(): boolean {
    return this.role === 'doctor';
  }

  /** What every request about the call says. */
  get body() {
    return { appointment_id: this.params.appointment.id };
  }

  set(change: Partial<CallState>): void {
    if (this.isClosed) return;
    this.state = { ...this.state, ...change };
    for (const watcher of this.watchers) watcher();
  }

  readonly watch = (watcher: () => void) => {
    this.watchers.add(watcher);
    return () => void this.watchers.delete(watcher);
  };

  /** A timer that doesn't outlive the screen. Returns the function that ends it sooner. */
  later(ms: number, action: () => void): () => void {
    const timer = setTimeout(action, ms);
    const stop = () => clearTimeout(timer);
    this.onClose(stop);
    return stop;
  }

  onClose(ending: () => void): void {
    if (this.isClosed) ending();
    else this.endings.add(ending);
  }

  close(): void {
    this.isClosed = true;
    this.isOver = true;
    this.stopClock();
    for (const ending of this.endings) ending();
  }
}
