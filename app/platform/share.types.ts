export interface ShareText {
  message: string;
  /** The heading of the sheet itself. */
  title?: string;
  /** Used when the text is sent as a mail. */
  subject?: string;
}

/** The system's share sheet. It ends when it has closed, shared or not. */
export interface Share {
  /** False when the sheet was dismissed, which Android never tells. */
  shareText(text: ShareText): Promise<boolean>;
}
