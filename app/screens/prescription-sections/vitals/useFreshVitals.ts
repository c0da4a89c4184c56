import { useIsFocused } from '@react-navigation/native';
import { useBusEvent } from '@/core/store/hooks';
import { EveryMinute } from '@/core/time/clock';
import { useOnChange } from '@/core/useOnChange';
import { currentPrescription } from '@/screens/prescription/currentPrescription';
import { refreshVitals } from '@/screens/prescription/shownVitals';

/** While this screen is on top, the open prescription has the vitals that the desk corrects meanwhile. */
export function useFreshVitals(): void {
  const isFocused = useIsFocused();
  const refresh = () => {
    if (isFocused) void refreshVitals(currentPrescription().appointment_id);
  };
  useOnChange([isFocused], refresh);
  useBusEvent(EveryMinute, refresh);
}
