import { UniversalNavigationHeader } from '@/components/headers/UniversalNavigationHeader';
import { Screen } from '@/components/Screen';
import { isIOS } from '@/core/device';
import type { AppNavigation } from '@/core/navigation/navigate';
import { checkNetInfo } from '@/core/notices/offline';
import { palette } from '@/core/theme';
import { useOnChange } from '@/core/useOnChange';
import { env } from '@/services/settings';
import { ticketAddress } from './pageRules';
import { PageView } from './parts/PageView';

interface Props {
  navigation: AppNavigation;
  title?: string;
  /** Says at its opening when there is no network. */
  checksNetwork?: boolean;
}

/** The form on which a ticket is raised at the help desk. */
export function TicketPage({ navigation, title = 'Raise a Ticket', checksNetwork = true }: Props) {
  useOnChange([], () => {
    if (checksNetwork) void checkNetInfo();
  });
  return (
    <Screen backgroundColor={palette.white}>
      <UniversalNavigationHeader title={title} goBack={() => navigation.goBack()} />
      <PageView uri={ticketAddress(env.url, isIOS)} label={title} />
    </Screen>
  );
}
