import axios, { type CancelToken, type CancelTokenSource } from 'axios';

/** A new cancel source and its token, for one request that a newer one may supersede. */
export function getCancelToken(): [CancelTokenSource, CancelToken] {
  const source = axios.CancelToken.source();
  return [source, source.token];
}
