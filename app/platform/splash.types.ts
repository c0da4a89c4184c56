export interface Splash {
  /** Keeps the native splash screen up until `hideSplash`. Call it before the first render. */
  holdSplash(): void;
  hideSplash(): void;
}
