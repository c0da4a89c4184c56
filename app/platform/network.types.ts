/** `null` while the system has not found out yet. */
export type NetworkReport = boolean | null;

export interface Network {
  isNetworkConnected(): Promise<boolean>;
  /** Reports the present state first, then every change. Returns the function that ends it. */
  watchNetwork(listener: (isConnected: NetworkReport) => void): () => void;
}
