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
  /** Lets the user choose one file of the given MIME types ("image/*" for every picture). Null: cancelled. */
  pickDocument(types: readonly string[]): Promise<PickedDocument | null>;
}
