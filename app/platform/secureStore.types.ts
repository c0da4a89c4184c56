/** The system's credential store. It holds one entry: the session token. */
export interface SecureStore {
  getToken(): Promise<string | null>;
  setToken(token: string): Promise<void>;
  removeToken(): Promise<void>;
}
