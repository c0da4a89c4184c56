import { useIsFocused } from '@react-navigation/native';
import { useState } from 'react';
import { useBackButton } from '@/components/useBackButton';

/** Whether a screen that is waiting shows its veil: the back key lifts it, and the wait goes on. */
export function useVeil(isWaiting: boolean): boolean {
  const [isLifted, setIsLifted] = useState(false);
  const isFocused = useIsFocused();
  if (isLifted && !isWaiting) setIsLifted(false);
  const isShown = isWaiting && !isLifted;
  useBackButton(() => {
    if (!isShown || !isFocused) return false;
    setIsLifted(true);
    return true;
  });
  return isShown;
}
