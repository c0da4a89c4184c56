import type { ScreenProps } from '@/core/navigation/navigate';
import { TicketPage } from './TicketPage';

export function ZohoTicket({ navigation }: ScreenProps<'ZohoTicket'>) {
  return <TicketPage navigation={navigation} />;
}

export function ZohoTicketPatient({ navigation }: ScreenProps<'ZohoTicketPatient'>) {
  return <TicketPage navigation={navigation} checksNetwork={false} />;
}
