import { useCallback, useEffect, useRef } from 'react';

/**
 * For what ends after a while and is no load: a photo, a slide, a save. What a screen loads goes
 * through `useLoaded`, which needs no such question.
 */
export function useIsMounted(): () => boolean {
  const isMounted = useRef(true);
  useEffect(() => {
    isMounted.current = true;
    return () => {
      isMounted.current = false;
    };
  }, []);
  return useCallback(() => isMounted.current, []);
}
