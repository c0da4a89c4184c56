import { type ComponentProps, type ComponentType, useEffect, useReducer, useState } from 'react';
import { showSnackBar } from '@/core/notices/snackbar';
import { palette } from '@/core/theme';
import { isTourBuild } from './tourBuild';

type AnyComponent = ComponentType<any>;

interface Placeholders {
  /** Drawn until the code has come; nothing when absent. */
  Waiting?: ComponentType;
  /** Drawn when it can't be had. When absent, a message says so, and it is tried again by itself. */
  Failed?: ComponentType<{ retry: () => void }>;
}

const RETRY_MS = 5000;

const fetches = new WeakMap<AnyComponent, () => Promise<void>>();

/** Loads a deferred component that is about to be needed. If that fails, drawing it tries again. */
export function loadAhead(component: AnyComponent): void {
  fetches
    .get(component)?.()
    .catch(() => {});
}

/**
 * A component whose file is loaded when it is first drawn. From then on it is there at once: no
 * placeholder flashes, and the toolkit holds nothing back for the sake of one.
 */
export function deferred<Module, Name extends keyof Module>(
  load: () => Promise<Module>,
  name: Name,
  { Waiting, Failed }: Placeholders = {},
): ComponentType<Module[Name] extends AnyComponent ? ComponentProps<Module[Name]> : never> {
  let loaded: AnyComponent | undefined;
  const fetch = async () => {
    loaded ??= (await load())[name] as AnyComponent;
  };

  // biome-ignore lint/correctness/noComponentHookFactories: called once for each file, at its top
  function Deferred(props: object) {
    const [, redraw] = useReducer((count: number) => count + 1, 0);
    const [attempt, setAttempt] = useState(0);
    const [hasFailed, setHasFailed] = useState(false);
    // biome-ignore lint/correctness/useExhaustiveDependencies: each attempt loads anew
    useEffect(() => {
      if (loaded) return;
      let isMounted = true;
      let again: ReturnType<typeof setTimeout>;
      fetch().then(
        () => isMounted && redraw(),
        (error) => {
          // It may also be a fault in the file itself, which a test has to see.
          if (isTourBuild) console.error(error);
          if (!isMounted) return;
          setHasFailed(true);
          if (Failed) return;
          showSnackBar('Something is wrong with network', palette.lightRed);
          again = setTimeout(() => setAttempt((count) => count + 1), RETRY_MS);
        },
      );
      return () => {
        isMounted = false;
        clearTimeout(again);
      };
    }, [attempt]);

    const Component = loaded;
    if (Component) return <Component {...props} />;
    if (!hasFailed) return Waiting ? <Waiting /> : null;
    const retry = () => {
      setHasFailed(false);
      setAttempt(attempt + 1);
    };
    return Failed ? <Failed retry={retry} /> : null;
  }
  fetches.set(Deferred, fetch);
  return Deferred as AnyComponent;
}
