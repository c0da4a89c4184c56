import type { ReactNode } from 'react';
import type { Load } from '@/core/requests/useLoaded';
import { ContentSpinner } from './ContentSpinner';
import { FailedView } from './FailedView';

interface Props<Data> {
  load: Load<Data>;
  children: (data: Data) => ReactNode;
  /** Instead of the large spinner. */
  loading?: ReactNode;
  /** Names what could not be loaded, above the reason. */
  failedTitle?: string;
  /** Instead of the whole failure view, where there is no room for it. */
  failed?: ReactNode;
}

/** The three faces of a load. The content is drawn only when its data are there. */
export function Loaded<Data>({
  load,
  children,
  loading = <ContentSpinner />,
  failedTitle = 'This could not be loaded',
  failed,
}: Props<Data>) {
  if (load.face === 'ready') return children(load.data);
  if (load.face === 'loading') return loading;
  if (failed !== undefined) return failed;
  return <FailedView title={failedTitle} text={load.message} onRetry={load.reload} />;
}
