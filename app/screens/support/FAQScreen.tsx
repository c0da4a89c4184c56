import { useWindowSize } from '@/components/useWindowSize';
import { isIOS } from '@/core/device';
import type { ScreenProps } from '@/core/navigation/navigate';
import { FaqPage } from './parts/FaqPage';

/** The questions of doctors and staff. */
export function FAQScreen({ navigation }: ScreenProps<'FAQScreen'>) {
  return (
    <FaqPage
      navigation={navigation}
      section="Doctor"
      ticketRoute="ZohoTicket"
      foldMs={isIOS ? 300 : 200}
      area={{ maxHeight: useWindowSize().screenHeight }}
    />
  );
}
