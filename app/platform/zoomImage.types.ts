import type { ComponentType } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';

export interface ZoomImageProps {
  uri: string;
  /** The box that the picture is shown whole in, at zoom 1. */
  width: number;
  height: number;
  minZoom?: number;
  maxZoom?: number;
  /** How far a double tap zooms. */
  zoomStep?: number;
  /** Free room that stays between the picture and the edges of the view. */
  inset?: number;
  accessibilityLabel?: string;
  style?: StyleProp<ViewStyle>;
  onLoad?: () => void;
  onError?: () => void;
}

export interface ZoomImageFeature {
  /** A picture that is zoomed and moved with the fingers, and never leaves the view. */
  ZoomImage: ComponentType<ZoomImageProps>;
}
