export interface FileFacts {
  /** In bytes. */
  size: number;
}

/**
 * Files by their full path. In the browser they lie in memory, and each file that is written, downloaded or
 * moved into the target folder is also saved as a download of the browser.
 */
export interface Files {
  /** Where the user finds saved files: the documents folder on iOS, the shared download folder on Android. */
  targetFolder(): string;
  /** For files that nobody needs later. The system may empty it. */
  temporaryFolder(): string;
  /**
   * Empties that folder, and removes the copies of what was viewed, picked, photographed or cropped. Saved
   * files stay. It never rejects: what can't be removed doesn't hold up the rest.
   */
  removeTemporaryFiles(): Promise<void>;
  /**
   * Removes what of that is more than a day old. A user may never sign out, and the systems don't tidy up
   * everywhere. The packages' own caches stay: they keep themselves small.
   */
  removeOldCopies(): Promise<void>;
  writeText(path: string, text: string): Promise<void>;
  writeBase64(path: string, base64: string): Promise<void>;
  /**
   * Gets an address into a file and answers with the HTTP status. The file takes its place on status 200
   * only, when it is whole: after anything else, what lay at the path before is still there.
   */
  downloadFile(url: string, path: string): Promise<number>;
  /** Replaces what lies at `to`. */
  moveFile(from: string, to: string): Promise<void>;
  /** No file there is no failure. */
  removeFile(path: string): Promise<void>;
  /** Null when there is no file. */
  statFile(path: string): Promise<FileFacts | null>;
  readBase64(path: string): Promise<string>;
  /** Shows the file in another application of the user's choice. */
  openFile(path: string): Promise<void>;
}
