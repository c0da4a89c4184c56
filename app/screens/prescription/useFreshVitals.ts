import { useIsFocused } from '@react-navigation/native';
import { useBusEvent } from '@/core/store/hooks';
import { EveryMinute } from '@/core/time/clock';
import { useOnChange } from '@/core/useOnChange';
import { refreshVitals } from './shownVitals';

/** While this screen is on top, the open prescription has the vitals that the desk corrects meanwhile. */
export function useFreshVitals(appointment_id: string | number, isTyping = () => false): void {
  const isFocused = useIsFocused();
  const refresh = () => {
    if (isFocused && !isTyping()) void refreshVitals(appointment_id);
  };
  useOnChange([isFocused], refresh);
  useBusEvent(EveryMinute, refresh);
}
