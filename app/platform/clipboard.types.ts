export interface Clipboard {
  copyText(text: string): Promise<void>;
  /** "" when it holds no text. */
  readCopiedText(): Promise<string>;
}
