export interface Print {
  /** Prints a PDF or a picture, given its path or address. */
  printFile(path: string): Promise<void>;
  printHtml(html: string): Promise<void>;
}
