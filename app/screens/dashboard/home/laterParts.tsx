import { ContentSpinner } from '@/components/lists/ContentSpinner';
import { deferred } from '@/core/navigation/deferred';

/** Parts of the home that most openings don't need: their code comes when they are first shown. */

export const DoctorAccounts = deferred(
  () => import('../accounts/DoctorAccountsTab'),
  'MultiDoctorAccounts',
  { Waiting: ContentSpinner },
);

export const MarkDelay = deferred(
  () => import('../delay/MarkDelayBottomDrawer'),
  'MarkDelayBottomDrawer',
);
