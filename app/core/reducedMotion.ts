import { useEffect, useState } from 'react';
import { AccessibilityInfo } from 'react-native';

let isReduced = false;

/** Whether the user has asked the system for less movement: then things fade and don't slide. */
export function useReducedMotion(): boolean {
  const [answer, setAnswer] = useState(isReduced);
  useEffect(() => {
    const take = (value: boolean) => {
      if (value === isReduced) return;
      isReduced = value;
      setAnswer(value);
    };
    AccessibilityInfo.isReduceMotionEnabled().then(take, () => {});
    const subscription = AccessibilityInfo.addEventListener('reduceMotionChanged', take);
    return () => subscription?.remove();
  }, []);
  return answer;
}
