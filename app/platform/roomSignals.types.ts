/** What browsers and the local backend say to each other about a video room. */

export interface Member {
  sid: string;
  identity: string;
}

export interface Sending {
  audio: boolean;
  video: boolean;
}

/** From one browser to another; the backend doesn't look inside. */
export interface Signal {
  description?: { type: 'offer' | 'answer'; sdp?: string };
  candidate?: { candidate?: string; sdpMid?: string | null; sdpMLineIndex?: number | null };
  sending?: Sending;
}

export interface ToRoom {
  to: string;
  signal: Signal;
}

export type FromRoom =
  | { type: 'welcome'; members: Member[] }
  | { type: 'joined'; member: Member }
  | { type: 'left'; sid: string }
  | { type: 'signal'; from: string; signal: Signal }
  /** The meeting is over, or the seat was taken from another device. */
  | { type: 'closed' };
