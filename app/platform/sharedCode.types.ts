export interface SharedCode {
  /** Loads a file of the application that isn't there from the start, with `() => import(...)`. */
  loadLater<Module>(load: () => Promise<Module>): Promise<Module>;
}
