import { NavigationContext } from '@react-navigation/native';
import { useContext, useEffect, useSyncExternalStore } from 'react';

const heights = new Map<object, number>();
const watchers = new Set<() => void>();

function watch(watcher: () => void): () => void {
  watchers.add(watcher);
  return () => {
    watchers.delete(watcher);
  };
}

/** Keeps the snackbar above the lowest `height` points while the caller's screen is in front. */
export function useKeepSnackbarAbove(height: number): void {
  const navigation = useContext(NavigationContext);
  useEffect(() => {
    const self = {};
    const claim = (isInFront: boolean) => {
      if (isInFront) heights.set(self, height);
      else heights.delete(self);
      for (const watcher of [...watchers]) watcher();
    };
    claim(navigation?.isFocused() ?? true);
    const stops = [
      navigation?.addListener('focus', () => claim(true)),
      navigation?.addListener('blur', () => claim(false)),
    ];
    return () => {
      for (const stop of stops) stop?.();
      claim(false);
    };
  }, [navigation, height]);
}

/** What the screen in front wants kept free at its bottom. */
export const useSnackbarClearance = () =>
  useSyncExternalStore(watch, () => Math.max(0, ...heights.values()));
