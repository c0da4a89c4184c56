import { type RefObject, useCallback, useMemo } from 'react';
import {
  type Failure,
  type Keys,
  type LoadOptions,
  type Need,
  runLoad,
  sayNotRefreshed,
} from './load';
import { Source, useSource } from './Source';

type Face<Data> =
  | { face: 'loading'; message?: undefined }
  | ({ face: 'failed' } & Failure)
  /** The message is the backend's, where it says that there is nothing. */
  | { face: 'ready'; data: Data; isRefreshing: boolean; message?: string };

export type Load<Data> = Face<Data> & {
  /** Asks again. Data on show stay meanwhile, and also when it fails, which is then said. */
  reload: () => Promise<void>;
  /** Changes the data after a save. It does nothing before they are ready, or to those of other keys. */
  change: (update: (data: Data) => Data) => void;
};

type Options<Data> = LoadOptions & { load: (need: Need) => Promise<Data> };

/**
 * What a screen loads for itself, anew whenever the keys change. The data exist only when every call
 * has succeeded and `load` has read the replies. Those of other keys never show, not for one frame.
 */
export function useLoaded<Data>(
  keys: Keys,
  load: (need: Need) => Promise<Data>,
  options: LoadOptions = {},
): Load<Data> {
  const { source, state, current } = useSource(
    keys,
    { ...options, load },
    (newest) => new LoadSource<Data>(newest),
  );
  const reload = useCallback(() => current.current.reload(), [current]);
  return useMemo(() => ({ ...state, reload, change: source.change }), [state, reload, source]);
}

class LoadSource<Data> extends Source<Face<Data>> {
  constructor(private readonly options: RefObject<Options<Data>>) {
    super({ face: 'loading' });
  }

  async reload(): Promise<void> {
    if (!this.isOpen) return;
    if (this.state.face === 'ready') this.set({ ...this.state, isRefreshing: true });
    if (this.state.face === 'failed') this.set({ face: 'loading' });
    const outcome = await runLoad(this.newest, this.options.current.load);
    if (outcome?.ok) {
      const { data, message } = outcome;
      this.set({ face: 'ready', data, isRefreshing: false, message });
    } else if (outcome) this.fail(outcome.failure);
  }

  readonly change = (update: (data: Data) => Data): void => {
    if (this.state.face !== 'ready') return;
    const { data, isRefreshing } = this.state;
    this.set({ ...this.state, data: update(data) });
    // The answer on its way may be from before the save.
    if (isRefreshing) void this.reload();
  };

  private fail(failure: Failure): void {
    if (this.state.face === 'ready') {
      this.set({ ...this.state, isRefreshing: false });
      sayNotRefreshed(failure);
    } else {
      this.set({ face: 'failed', ...failure });
      this.options.current.onFailed?.(failure);
    }
  }
}
