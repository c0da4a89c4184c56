import { UniversalNavigationHeader } from '@/components/headers/UniversalNavigationHeader';
import { Screen } from '@/components/Screen';
import { ScrollingPage } from '@/components/ScrollingPage';
import type { ScreenProps } from '@/core/navigation/navigate';
import { HelpContent } from './parts/HelpContent';

/** Help for doctors and staff. */
export function CustomerHelpNSupport({ navigation }: ScreenProps<'CustomerHelpNSupport'>) {
  return (
    <Screen>
      <UniversalNavigationHeader title="Help & Support" goBack={() => navigation.goBack()} />
      <ScrollingPage>
        <HelpContent navigation={navigation} faqRoute="FAQScreen" />
      </ScrollingPage>
    </Screen>
  );
}
