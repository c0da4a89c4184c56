import { memo } from 'react';
import { ActionBar } from '@/components/ActionBar';
import { Card } from '@/components/Card';
import { type DoctorAccount, isResource } from '../doctorAccount';
import type { AccountTools } from './accountTools';
import { openAccountBooking } from './openAccountBooking';
import { AccountHead } from './parts/AccountHead';
import { AvailabilityStrip } from './parts/AvailabilityStrip';
import { RoomRow } from './parts/RoomRow';

interface Props {
  account: DoctorAccount;
  tools: AccountTools;
}

/** A doctor or resource of the clinic on the chosen day. */
export const AccountCard = memo(function AccountCard({ account, tools }: Props) {
  const book = (isOnline: boolean) => () => openAccountBooking(tools, account, isOnline);
  return (
    <Card>
      <AccountHead account={account} tools={tools} />
      <AvailabilityStrip account={account} tools={tools} />
      <RoomRow account={account} tools={tools} />
      <ActionBar
        isOneLine
        style={{ marginTop: 8 }}
        actions={
          isResource(account)
            ? [{ icon: 'test-tube', label: 'Book Procedure', onPress: book(false) }]
            : [
                { icon: 'hospital-building', label: 'Book In-Clinic', onPress: book(false) },
                { icon: 'video-outline', label: 'Book Online', onPress: book(true) },
              ]
        }
      />
    </Card>
  );
});
