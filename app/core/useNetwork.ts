import { useAppSelector } from '@/core/store/hooks';
import { useOnLaterChange } from './useOnChange';

export const useIsOnline = (): boolean =>
  useAppSelector((state) => state.DeviceInfoReducer.isNetworkConnected);

/** Runs the action each time the network comes back. */
export function useOnReconnect(action: () => void): void {
  const isOnline = useIsOnline();
  useOnLaterChange([isOnline], () => {
    if (isOnline) action();
  });
}
