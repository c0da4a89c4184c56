export type ApplicationState = 'active' | 'inactive' | 'background';

export interface AppStateFeature {
  currentAppState(): ApplicationState;
  /** Returns the function that ends it. */
  watchAppState(listener: (state: ApplicationState) => void): () => void;
}
