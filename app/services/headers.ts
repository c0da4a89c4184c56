import { forgetLinks } from './fileLinks';
import { env } from './settings';

/** What every backend request carries. */
export const headers = {
  'Content-Type': 'application/json',
  'x-application-source': env.applicationSource,
} as const;

/** The token that requests are sent with: the application's own until a login brings one. */
export const authHeaders = { authorization: env.applicationToken };

export function setAuthHeader(token: string): void {
  authHeaders.authorization = token;
}

/** Back to a client that has not logged in. */
export function resetAuthHeader(): void {
  forgetLinks();
  setAuthHeader(env.applicationToken);
}

export function isLoggedIn(): boolean {
  return authHeaders.authorization !== env.applicationToken;
}

/** A fresh copy: a request already built keeps its token. */
export function authorizedHeaders(): Record<string, string> {
  return { ...headers, ...authHeaders };
}
