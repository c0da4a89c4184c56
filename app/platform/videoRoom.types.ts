import type { ComponentType, Ref } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';

export interface RemoteTrack {
  participantSid: string;
  videoTrackSid: string;
}

/** `identity` is what the backend wrote into the participant's token. */
export type RoomEvent =
  | { type: 'connected' | 'disconnected' | 'failed' }
  /** The own camera or microphone can't be opened. Only a browser tells. */
  | { type: 'refused'; device: 'audio' | 'video' }
  | { type: 'joined' | 'left' | 'trackRemoved'; identity: string }
  | { type: 'trackAdded'; identity: string; track: RemoteTrack }
  | { type: 'video' | 'audio'; identity: string; isOn: boolean };

export interface RoomEntry {
  accessToken: string;
  roomName: string;
  /** Without it a phone joins with its camera on, a browser with the camera as it was. */
  enableVideo?: boolean;
  /** Where browsers find each other. */
  signalUrl: string;
}

export interface RoomHandle {
  connect(entry: RoomEntry): void;
  /** Frees camera and microphone. "disconnected" always follows, also outside of a room. */
  disconnect(): void;
  /** Both answer with what holds afterwards. */
  setLocalAudioEnabled(isOn: boolean): Promise<boolean>;
  setLocalVideoEnabled(isOn: boolean): Promise<boolean>;
  flipCamera(): Promise<void>;
}

export interface VideoRoomProps {
  ref: Ref<RoomHandle>;
  onEvent: (event: RoomEvent) => void;
}

export interface LocalVideoProps {
  style?: StyleProp<ViewStyle>;
}

export interface RemoteVideoProps extends LocalVideoProps {
  track: RemoteTrack;
  /** It lies over another video. */
  isInFront?: boolean;
}

export interface VideoRoomFeature {
  /** Draws nothing. The room is left when it goes. */
  VideoRoom: ComponentType<VideoRoomProps>;
  RemoteVideo: ComponentType<RemoteVideoProps>;
  LocalVideo: ComponentType<LocalVideoProps>;
}
