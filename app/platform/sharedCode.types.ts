export interface SharedCode {
  /** Has the code that several screens share fetched with the first of them, not at every start. */
  fetchSharedCodeLate(): void;
}
