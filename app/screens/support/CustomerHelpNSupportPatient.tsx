import { Screen } from '@/components/Screen';
import { ScrollingPage } from '@/components/ScrollingPage';
import { Text } from '@/components/Text';
import type { ScreenProps } from '@/core/navigation/navigate';
import { HelpContent } from './parts/HelpContent';

/** Help for patients: a scene of their side menu. */
export function CustomerHelpNSupportPatient({
  navigation,
  route,
}: ScreenProps<'CustomerHelpNSupportPatient'>) {
  return (
    <Screen isPatient showMenu currrentScene={route.name} onNavigate={navigation}>
      <ScrollingPage>
        <Text variant="title" accessibilityRole="header" text="Help & Support" />
        <HelpContent navigation={navigation} faqRoute="PFAQScreen" />
      </ScrollingPage>
    </Screen>
  );
}
