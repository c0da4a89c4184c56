import { AppStore } from './store';

/** Dispatches from outside a component. */
export function put(type: string, payload?: unknown): void {
  AppStore.dispatch({ type, payload });
}
