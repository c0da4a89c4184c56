import { useWindowSize } from '@/components/useWindowSize';
import type { ScreenProps } from '@/core/navigation/navigate';
import { FaqPage } from './parts/FaqPage';

/** The questions of patients. */
export function PFAQScreen({ navigation }: ScreenProps<'PFAQScreen'>) {
  return (
    <FaqPage
      navigation={navigation}
      section="Patient"
      ticketRoute="ZohoTicketPatient"
      foldMs={0}
      area={{ height: (useWindowSize().screenHeight * 2) / 3 }}
    />
  );
}
