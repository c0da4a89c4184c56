export interface DeviceFacts {
  manufacturer: string;
  osName: string;
  osVersion: string;
  /** The version that the store shows, such as "1.4.0". */
  appVersion: string;
  /** The application's id in the store: Android's package, iOS's bundle identifier. */
  packageId: string;
}

export interface Device {
  isTabletDevice(): boolean;
  deviceFacts(): DeviceFacts;
  /** Leaves the application, which goes on out of sight. Only Android has such a thing. */
  exitApplication(): void;
}
