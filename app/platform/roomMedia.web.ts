import type { Sending } from './roomSignals.types';

type Kind = keyof Sending;

/** The browser's own camera and microphone during a call. What is switched off is really closed. */
export class RoomMedia {
  readonly wanted: Sending = { audio: true, video: true };
  readonly tracks: Record<Kind, MediaStreamTrack | null> = { audio: null, video: null };
  isFront = true;
  private isOpen = false;
  private turn: Promise<void> = Promise.resolve();

  constructor(
    private readonly onChange: () => void,
    private readonly onRefused: (kind: Kind) => void,
  ) {}

  get sending(): Sending {
    return { audio: this.tracks.audio !== null, video: this.tracks.video !== null };
  }

  open(): Promise<void> {
    this.isOpen = true;
    return this.follow();
  }

  close(): void {
    this.isOpen = false;
    this.stop('audio');
    this.stop('video');
    this.onChange();
  }

  async set(kind: Kind, isOn: boolean): Promise<boolean> {
    this.wanted[kind] = isOn;
    if (!isOn) {
      // Muting never waits for a device that is still opening.
      this.stop(kind);
      this.onChange();
      return false;
    }
    await this.follow();
    return this.isOpen ? this.sending[kind] : isOn;
  }

  flip(): Promise<void> {
    this.isFront = !this.isFront;
    this.stop('video');
    return this.follow();
  }

  private stop(kind: Kind): void {
    this.tracks[kind]?.stop();
    this.tracks[kind] = null;
  }

  /** Opens what is wanted, one request after another. */
  private follow(): Promise<void> {
    this.turn = this.turn.then(async () => {
      await Promise.all([this.start('audio'), this.start('video')]);
      this.onChange();
    });
    return this.turn;
  }

  private async start(kind: Kind): Promise<void> {
    const isNeeded = () => this.isOpen && this.wanted[kind] && !this.tracks[kind];
    if (!isNeeded()) return;
    const facingMode = this.isFront ? 'user' : 'environment';
    const camera = { facingMode, width: 640, height: 480, frameRate: 24 };
    try {
      const stream = await navigator.mediaDevices.getUserMedia(
        kind === 'audio' ? { audio: true } : { video: camera },
      );
      const [track] = stream.getTracks();
      if (isNeeded()) this.tracks[kind] = track;
      else track.stop();
    } catch {
      // Who has no camera, or refuses it, still sees and hears the others.
      this.wanted[kind] = false;
      this.onRefused(kind);
    }
  }
}
