export interface Social {
  /** Switches advertiser tracking on, then starts the social SDK. */
  startSocialSdk(): Promise<void>;
}
