import { NoAppointmentsArt } from '@/assets/art/NoAppointmentsArt';
import { EmptyView } from '@/components/lists/EmptyView';

export function NoAccounts() {
  return (
    <EmptyView
      picture={<NoAppointmentsArt width={250} height={120} />}
      title="No Accounts"
      text="There are no accounts found"
      style={{ paddingTop: 40 }}
    />
  );
}
