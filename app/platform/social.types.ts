export interface Social {
  /** Switches advertiser tracking on, then starts the social SDK. Without an application id there is none. */
  startSocialSdk(appId: string): Promise<void>;
}
