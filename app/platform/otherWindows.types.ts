/** A browser can show the application in several windows, which share one login. */
export interface OtherWindows {
  /** Tells when the signed-in user was signed out, or replaced, in another window, and how to follow it. */
  watchOtherWindows(onReplaced: (restart: () => void) => void): void;
}
