import { palette, typography } from '@/core/theme';
import { announce } from '@/platform/screenReader';

export const SNACKBAR_LONG_MS = 2750;
export const FAILURE_TEXT = 'Something went wrong';

export interface SnackbarMessage {
  text: string;
  backgroundColor?: string;
  fontFamily?: string;
  /** How long it stays; 'indefinite' until it is dismissed or replaced. */
  duration?: number | 'indefinite';
  action?: { text: string; onPress: () => void };
}

export interface ShownSnackbar extends SnackbarMessage {
  id: number;
}

let shown: ShownSnackbar | null = null;
let nextId = 1;
let timer: ReturnType<typeof setTimeout> | undefined;
const watchers = new Set<() => void>();

function set(next: ShownSnackbar | null): void {
  clearTimeout(timer);
  shown = next;
  if (next && next.duration !== 'indefinite') {
    timer = setTimeout(() => set(null), next.duration ?? SNACKBAR_LONG_MS);
  }
  for (const watcher of watchers) watcher();
}

/** Whatever its type says, a reply's `message` may be a record, which can't be drawn. */
export function readable(message: unknown): string | undefined {
  const parts = [message ?? ''].flat();
  return parts.some((part) => typeof part === 'object') ? undefined : parts.join(' ');
}

/** The one snackbar of the application; `SnackbarHost` draws it above whatever is open. */
export const Snackbar = {
  /** Replaces the snackbar that is showing. The id dismisses this message and no other. */
  show(message: SnackbarMessage): number {
    const id = nextId++;
    const text = readable(message.text) ?? FAILURE_TEXT;
    set({ ...message, text, id });
    announce(text);
    return id;
  },
  dismiss(id?: number): void {
    if (shown && (id === undefined || id === shown.id)) set(null);
  },
  current: () => shown,
  watch(watcher: () => void): () => void {
    watchers.add(watcher);
    return () => {
      watchers.delete(watcher);
    };
  },
};

export function emptyFunction(): void {}

/** Shows one short message at the bottom of the screen. */
export function showSnackBar(
  text: string,
  backgroundColor?: string,
  withOkay = false,
  onOkay: unknown = emptyFunction,
): void {
  Snackbar.show({
    text,
    backgroundColor: backgroundColor || palette.darkGrey,
    fontFamily: typography.secondary,
    action: withOkay
      ? {
          text: 'Okay',
          onPress: () => {
            Snackbar.dismiss();
            if (typeof onOkay === 'function') onOkay();
          },
        }
      : undefined,
  });
}
