import type { ScreenProps } from '@/core/navigation/navigate';
import { put } from '@/core/store/put';
import { forceSave } from '@/screens/prescription/save';
import { SET_IS_AUTO_SAVE } from '@/screens/prescription/slice';
import { StepFrame } from './frame/StepFrame';
import { ChartCard } from './vaccines/ChartCard';

/** The fifth step of a prescription. Its vaccines are saved one by one, its notes with the rest. */
export function VaccineChartsScreen(props: ScreenProps<'VaccineChartsScreen'>) {
  return (
    <StepFrame
      {...props}
      onSave={(goOn) => {
        put(SET_IS_AUTO_SAVE, true);
        void forceSave();
        goOn();
      }}
    >
      <ChartCard />
    </StepFrame>
  );
}
