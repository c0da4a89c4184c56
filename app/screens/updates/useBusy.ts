import { useIsFocused } from '@react-navigation/native';
import { useLoader } from '@/core/requests/load';
import { useIsOnline } from '@/core/useNetwork';

/**
 * The global loader while a screen waits. It takes every touch, so it is never shown without a
 * network, nor for a screen that lies beneath another.
 */
export function useBusy(isWaiting: boolean): void {
  const isOnline = useIsOnline();
  const isFocused = useIsFocused();
  useLoader('busy', isWaiting && isOnline && isFocused);
}
