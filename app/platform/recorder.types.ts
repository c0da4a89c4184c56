import type { ComponentType, Ref } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import type { CameraPosition } from './camera.types';

export interface RecordedFile {
  /** An address of its own: no later recording writes to it. */
  path: string;
  /** In bytes. */
  size: number;
}

export interface RecorderHandle {
  /** Starts, and answers once the recording has ended and its file is whole. Rejects without a file. */
  record(): Promise<RecordedFile>;
  stop(): void;
}

export interface VoiceRecorderProps {
  ref?: Ref<RecorderHandle>;
}

export interface VideoRecorderProps extends VoiceRecorderProps {
  position: CameraPosition;
  torch: boolean;
  hasSound: boolean;
  style?: StyleProp<ViewStyle>;
}

/** Both give the camera and the microphone back when they are removed. */
export interface Recorder {
  /** Draws nothing. */
  VoiceRecorder: ComponentType<VoiceRecorderProps>;
  /** The live picture; empty when there is no such camera. */
  VideoRecorder: ComponentType<VideoRecorderProps>;
}
