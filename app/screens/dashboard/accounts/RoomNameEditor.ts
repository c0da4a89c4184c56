import { acceptsRoomName } from './rooms';

/** The one room name that is being written, whichever card it belongs to. */
export class RoomNameEditor {
  private doctorId = '';
  private text = '';
  /** By account: names that were refused while another one was being written. */
  private readonly unsaved = new Map<string, string>();
  private readonly watchers = new Set<() => void>();

  readonly watch = (watcher: () => void): (() => void) => {
    this.watchers.add(watcher);
    return () => this.watchers.delete(watcher);
  };

  /** The text typed so far; nothing for an account that is not being edited. */
  readonly textOf = (doctorId: string): string | undefined =>
    doctorId === this.doctorId ? this.text : undefined;

  start(doctorId: string, name = ''): void {
    this.doctorId = doctorId;
    this.set(this.unsaved.get(doctorId) ?? name);
    this.unsaved.delete(doctorId);
  }

  /** A name that could not be saved returns to its field: now, or when that is next opened. */
  giveBack(doctorId: string, name: string): void {
    if (!this.doctorId) this.start(doctorId, name);
    else if (this.doctorId !== doctorId) this.unsaved.set(doctorId, name);
  }

  /**
   * A text with anything but letters and digits is refused as a whole. A name from elsewhere may have
   * more in it: that can be deleted.
   */
  type(text: string): void {
    if (acceptsRoomName(text) || text.length < this.text.length) this.set(text);
  }

  stop(): void {
    this.doctorId = '';
    this.set('');
  }

  private set(text: string): void {
    this.text = text;
    for (const watcher of this.watchers) watcher();
  }
}
