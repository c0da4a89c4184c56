export interface PageClosing {
  /**
   * Lets a browser ask before it closes or reloads the page, whenever `isUnsaved` says so at that moment.
   * A phone has no such moment: an application that goes was in the background before.
   */
  askBeforeClosing(isUnsaved: () => boolean): void;
}
