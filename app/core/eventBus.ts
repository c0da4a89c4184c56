export type BusListener = (...payload: any[]) => void;

export interface BusSubscription {
  remove(): void;
}

const listeners = new Map<string, { listener: BusListener }[]>();

/** The process-wide event bus: named events, delivered at once to whoever listens. */
export const AppEventBus = {
  emit(name: string, ...payload: unknown[]): void {
    for (const entry of [...(listeners.get(name) ?? [])]) entry.listener(...payload);
  },

  addListener(name: string, listener: BusListener): BusSubscription {
    const entry = { listener };
    listeners.set(name, [...(listeners.get(name) ?? []), entry]);
    return {
      remove() {
        listeners.set(
          name,
          (listeners.get(name) ?? []).filter((other) => other !== entry),
        );
      },
    };
  },

  removeAllListeners(name: string): void {
    listeners.delete(name);
  },
};
