import type { ComponentType, ReactNode } from 'react';

export interface WindowLayerFeature {
  /**
   * Lays its content over all that the application shows, for as long as it is rendered. Null where the
   * toolkit's own modal windows can come, go and stand over each other in any order.
   */
  WindowLayer: ComponentType<{ children: ReactNode }> | null;
}
