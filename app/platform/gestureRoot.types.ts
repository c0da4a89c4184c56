import type { ComponentType } from 'react';
import type { ViewProps } from 'react-native';

export interface GestureRootFeature {
  /** Stands around everything that takes part in gestures. */
  GestureRoot: ComponentType<ViewProps>;
}
