import { type RefObject, useEffect, useMemo, useRef, useSyncExternalStore } from 'react';
import { Newest } from './ask';
import { type Keys, type LoadOptions, useLoader } from './load';

interface Faced {
  face: 'loading' | 'failed' | 'ready';
}

/** What was loaded for one set of keys. Other keys get another source, so data never mix. */
export abstract class Source<State extends Faced> {
  protected readonly newest = new Newest();
  /** Whether a screen is waiting for it. */
  protected isOpen = false;
  private readonly watchers = new Set<() => void>();

  constructor(protected state: State) {}

  abstract reload(): Promise<void>;

  readonly read = (): State => this.state;

  readonly watch = (watcher: () => void): (() => void) => {
    this.watchers.add(watcher);
    return () => this.watchers.delete(watcher);
  };

  /** Starts loading; the function that it returns gives up whatever is still on its way. */
  open(): () => void {
    this.isOpen = true;
    void this.reload();
    return () => {
      this.isOpen = false;
      this.newest.cancel();
    };
  }

  protected set(state: State): void {
    this.state = state;
    for (const watcher of this.watchers) watcher();
  }
}

/** The source of these keys and its state; `current` follows when the keys change. */
export function useSource<Kind extends Source<Faced>, Options extends LoadOptions>(
  keys: Keys,
  options: Options,
  create: (options: RefObject<Options>) => Kind,
) {
  const { when = true, loader } = options;
  const newestOptions = useRef(options);
  newestOptions.current = options;
  const key = JSON.stringify([when, keys]);
  // biome-ignore lint/correctness/useExhaustiveDependencies: the keys say when it is another one
  const source = useMemo(() => create(newestOptions), [key]);
  const current = useRef(source);
  current.current = source;

  useEffect(() => (when ? source.open() : undefined), [source, when]);
  const state = useSyncExternalStore(source.watch, source.read) as ReturnType<Kind['read']>;
  useLoader(loader, when && state.face === 'loading');
  return { source, state, current };
}
