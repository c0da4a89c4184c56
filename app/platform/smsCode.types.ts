export interface SmsCode {
  /**
   * Reports the body of each SMS that is meant for this application, until the returned function is called.
   * iOS offers codes above the keyboard by itself: nothing is reported there.
   */
  watchSms(listener: (body: string) => void): () => void;
}
