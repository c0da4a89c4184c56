export interface PickedDocument {
  name: string;
  /** MIME type. */
  type: string;
  /** In bytes. */
  size: number;
  uri: string;
  /** The copy in the temporary folder, which stays readable. */
  fileCopyUri: string;
}

export interface DocumentPicker {
  /**
   * Lets the user choose one file of the given MIME types ("image/*" for every picture). Null: cancelled.
   * On Android the file may yet have to come from a cloud storage: `wait` is given what is awaited.
   */
  pickDocument(
    types: readonly string[],
    wait?: (coming: Promise<string>) => Promise<string>,
  ): Promise<PickedDocument | null>;
}
