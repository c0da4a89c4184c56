import { useWindowDimensions } from 'react-native';
import { useAppSelector } from '@/core/store/hooks';

/** The window's size as the store knows it, and whether the device is a tablet. */
export function useWindowSize() {
  const window = useWindowDimensions();
  const { screenHeight, screenWidth, isTablet } = useAppSelector(
    (state) => state.DeviceInfoReducer,
  );
  return {
    screenHeight: screenHeight || window.height,
    screenWidth: screenWidth || window.width,
    isTablet,
  };
}
