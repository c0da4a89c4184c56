import type { ComponentType, Ref } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';

export type CameraPosition = 'back' | 'front';

export interface CapturedPhoto {
  /** Goes to the cropper as it is. */
  uri: string;
}

export interface CameraViewHandle {
  /** Null while no camera of the chosen position is running. */
  takePhoto(): Promise<CapturedPhoto | null>;
}

export interface CameraViewProps {
  position: CameraPosition;
  /** Lights the next photo, not the live picture. */
  flash?: boolean;
  style?: StyleProp<ViewStyle>;
  ref?: Ref<CameraViewHandle>;
}

export interface Camera {
  /** The live picture of the wide-angle camera, for still photos. Empty when there is no such camera. */
  CameraView: ComponentType<CameraViewProps>;
}
