import { type ReactNode, useCallback } from 'react';
import { pressedAt } from '@/platform/doublePress';
import { WithinReach } from '@/platform/pressable';
import { isUnderLoader } from '@/services/unanswered';

interface Props {
  navigation: { isFocused(): boolean };
  children: ReactNode;
}

/** What is pressed on a screen counts only while it is the one in front, without the loader. */
export function ReachableScreen({ navigation, children }: Props) {
  const isWithinReach = useCallback(
    () => navigation.isFocused() && !isUnderLoader(pressedAt()),
    [navigation],
  );
  return <WithinReach value={isWithinReach}>{children}</WithinReach>;
}
