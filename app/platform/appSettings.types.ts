export interface AppSettings {
  /** Opens the page of the system's settings where the user allows this application the camera and more. */
  openAppSettings: (() => Promise<void>) | undefined;
}
