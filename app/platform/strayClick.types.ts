export interface StrayClick {
  /** Called as a swipe ends: what lies under the pointer is not pressed by it. */
  dropStrayClick(): void;
}
