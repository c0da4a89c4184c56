import { NoAppointmentsArt } from '@/assets/art/NoAppointmentsArt';
import { ContentSpinner } from '@/components/lists/ContentSpinner';
import { EmptyView } from '@/components/lists/EmptyView';
import { FailedView } from '@/components/lists/FailedView';
import type { PagesState } from '../AccountPages';

interface Props extends Pick<PagesState, 'isLoading' | 'hasFailed'> {
  onRetry: () => void;
}

/** Why there is no account to see. */
export function NoAccounts({ isLoading, hasFailed, onRetry }: Props) {
  if (isLoading) return <ContentSpinner />;
  if (hasFailed) return <FailedView onRetry={onRetry} />;
  return (
    <EmptyView
      picture={<NoAppointmentsArt width={250} height={120} />}
      title="No Accounts"
      text="There are no accounts found"
      style={{ paddingTop: 40 }}
    />
  );
}
