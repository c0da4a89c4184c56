import { type ComponentProps, lazy, Suspense } from 'react';
import { ContentSpinner } from '../../../components/tabs/ContentSpinner';

const Accounts = lazy(async () => ({
  default: (await import('../accounts/DoctorAccountsTab')).MultiDoctorAccounts,
}));
const Delay = lazy(async () => ({
  default: (await import('../delay/MarkDelayBottomDrawer')).MarkDelayBottomDrawer,
}));

/** Parts of the home that most openings don't need: their code comes when they are first shown. */

export const DoctorAccounts = (props: ComponentProps<typeof Accounts>) => (
  <Suspense fallback={<ContentSpinner />}>
    <Accounts {...props} />
  </Suspense>
);

export const MarkDelay = (props: ComponentProps<typeof Delay>) => (
  <Suspense fallback={null}>
    <Delay {...props} />
  </Suspense>
);
