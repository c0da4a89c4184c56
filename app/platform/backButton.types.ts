export interface BackButton {
  /**
   * Takes the hardware back key until the returned function is called. The newest handler is asked
   * first; one that returns true ends the press there.
   */
  onBackButton(handler: () => boolean): () => void;
}
