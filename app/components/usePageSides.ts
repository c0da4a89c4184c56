/*
 * Gives a page's side padding: 24 on a tablet, otherwise 16.
 */
import { useAppSelector } from '@/core/store/hooks';

export function usePageSides() {
  const isTablet = useAppSelector((state) => state.DeviceInfoReducer.isTablet);
  return { paddingHorizontal: isTablet ? 24 : 16 };
}
