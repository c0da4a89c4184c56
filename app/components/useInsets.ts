import { useContext } from 'react';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';

const none = { top: 0, right: 0, bottom: 0, left: 0 };

/** The device's safe-area insets; none where no provider stands above. */
export function useInsets() {
  return useContext(SafeAreaInsetsContext) ?? none;
}
