/** Texts by key, read and written at once. For caches; application code goes through `app/core/storage`. */
export interface FastStore {
  getItem(key: string): string | null;
  /** Throws when there is no room. */
  setItem(key: string, value: string): void;
  removeItem(key: string): void;
  clear(): void;
}

export interface FastStoreFeature {
  fastStore: FastStore;
}
