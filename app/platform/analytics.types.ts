export interface Analytics {
  /**
   * Notes that the user has opened something, such as ("doctor_id", "12"). Rejects when it can't be logged.
   * A build without an analytics service logs nothing.
   */
  logSelectContent(contentType: string, itemId?: string): Promise<void>;
}
