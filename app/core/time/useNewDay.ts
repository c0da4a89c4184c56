import { useFocusEffect, useNavigation } from '@react-navigation/native';
import { useCallback, useRef } from 'react';
import { useBusEvent } from '@/core/store/hooks';
import { EverySec } from './clock';
import { practiceToday } from './india';

/**
 * Runs when India's day has changed under a screen that stays open: at once if it is in front, else when
 * it comes back. The action is given the day that was today until then. `lasting` holds that day for a
 * screen whose successor goes on with what it showed.
 */
export function useNewDay(action: (before: string) => void, lasting?: { current: string }): void {
  const navigation = useNavigation();
  const own = useRef(practiceToday());
  const known = lasting ?? own;
  const newest = useRef(action);
  newest.current = action;
  const look = useCallback(() => {
    const before = known.current;
    known.current = practiceToday();
    if (known.current !== before) newest.current(before);
  }, [known]);
  useFocusEffect(look);
  useBusEvent(EverySec, () => {
    if (navigation.isFocused()) look();
  });
}
