import { useEffect, useRef } from 'react';
import { onBackButton } from '@/platform/backButton';

/** Takes the hardware back key while the component is mounted; true keeps it from everyone else. */
export function useBackButton(handler: () => boolean): void {
  const newest = useRef(handler);
  newest.current = handler;
  useEffect(() => onBackButton(() => newest.current()), []);
}
