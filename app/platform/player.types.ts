import type { ComponentType } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';

export interface MediaPlayerProps {
  /** An address, of the network or of a file on the device. */
  source: string;
  /** Sound only: nothing but the controls is drawn. */
  isAudio?: boolean;
  /** Stands at its first picture, without controls. Otherwise it starts at once. */
  isStill?: boolean;
  style?: StyleProp<ViewStyle>;
  onError?: () => void;
}

export interface Player {
  /** A video, shown whole, or a sound. It stops when it is removed. */
  MediaPlayer: ComponentType<MediaPlayerProps>;
}
