/** Texts by key, kept until they are removed. Requests are served in the order they are issued. */
export interface PersistentStore {
  getItem(key: string): Promise<string | null>;
  /** Rejects when there is no room. */
  setItem(key: string, value: string): Promise<void>;
  removeItem(key: string): Promise<void>;
  clear(): Promise<void>;
}

export interface PersistentStoreFeature {
  persistentStore: PersistentStore;
}
