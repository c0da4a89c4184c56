import type { RoomMedia } from './roomMedia.web';
import type { Member, Sending, Signal } from './roomSignals.types';
import type { RoomEvent } from './videoRoom.types';

/** The pictures of the other participants, by their ids. */
export const remotePictures = new Map<string, MediaStream>();

const kinds = ['audio', 'video'] as const;

/**
 * The line to one other browser. It carries sound and picture from the start, whether or not there
 * are any, so that switching them never needs a new offer.
 */
export class RoomPeer {
  private readonly line = new RTCPeerConnection();
  private readonly sound = new Audio();
  private readonly picture = new MediaStream();
  private heard: Sending = { audio: true, video: false };
  private hasTrack = false;
  private turn: Promise<void> = Promise.resolve();

  constructor(
    private readonly member: Member,
    private readonly media: RoomMedia,
    private readonly send: (signal: Signal) => void,
    private readonly tell: (event: RoomEvent) => void,
  ) {
    remotePictures.set(member.sid, this.picture);
    this.line.onicecandidate = ({ candidate }) => {
      if (candidate) send({ candidate: candidate.toJSON() });
    };
    this.line.ontrack = ({ track }) => {
      if (track.kind === 'video') return this.picture.addTrack(track);
      this.sound.srcObject = new MediaStream([track]);
      this.sound.play().catch(() => {});
    };
    tell({ type: 'joined', identity: member.identity });
  }

  /** The one who comes later calls. */
  call(): void {
    this.inTurn(async () => {
      for (const kind of kinds) this.line.addTransceiver(kind);
      await this.describe('offer');
    });
  }

  hear({ description, candidate, sending }: Signal): void {
    this.inTurn(async () => {
      if (sending) this.follow(sending);
      if (candidate) await this.line.addIceCandidate(candidate);
      if (description) await this.line.setRemoteDescription(description);
      if (description?.type === 'offer') await this.describe('answer');
    });
  }

  mediaChanged(): void {
    if (this.line.localDescription) this.inTurn(() => this.sendMedia());
  }

  close(): void {
    const { sid, identity } = this.member;
    this.line.close();
    this.sound.srcObject = null;
    remotePictures.delete(sid);
    if (this.hasTrack) this.tell({ type: 'trackRemoved', identity });
    this.tell({ type: 'left', identity });
  }

  private inTurn(step: () => Promise<void>): void {
    // A step fails when the line has been closed under it.
    this.turn = this.turn
      .then(() => (this.line.signalingState === 'closed' ? undefined : step()))
      .catch(() => {});
  }

  private async describe(type: 'offer' | 'answer'): Promise<void> {
    for (const each of this.line.getTransceivers()) each.direction = 'sendrecv';
    await this.line.setLocalDescription();
    this.send({ description: { type, sdp: this.line.localDescription?.sdp } });
    await this.sendMedia();
  }

  private async sendMedia(): Promise<void> {
    for (const { sender, receiver } of this.line.getTransceivers()) {
      await sender.replaceTrack(this.media.tracks[receiver.track.kind as keyof Sending]);
    }
    this.send({ sending: this.media.sending });
  }

  private follow(sending: Sending): void {
    const { sid, identity } = this.member;
    if (sending.video && !this.hasTrack) {
      this.hasTrack = true;
      this.tell({
        type: 'trackAdded',
        identity,
        track: { participantSid: sid, videoTrackSid: sid },
      });
    }
    for (const type of kinds) {
      if (sending[type] !== this.heard[type]) this.tell({ type, identity, isOn: sending[type] });
    }
    this.heard = sending;
  }
}
