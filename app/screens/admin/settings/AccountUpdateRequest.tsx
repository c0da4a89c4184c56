import type { ScreenProps } from '@/core/navigation/navigate';
import { TicketPage } from '@/screens/support/TicketPage';

export function AccountUpdateRequest({ navigation }: ScreenProps<'AccountUpdate'>) {
  return <TicketPage navigation={navigation} title="Request Account Update" />;
}
