export interface StoreLookups {
  /** Gets the answer of the App Store's lookup service for this application. */
  askAppStore: () => Promise<unknown>;
  /** The application's page in the Play Store, which has no such service. */
  playStorePage: string;
}

export interface StoreVersion {
  /** The version that this device's store offers, such as "1.2.10"; nothing when its answer names none. */
  publishedVersion(lookups: StoreLookups): Promise<string | undefined>;
}
