/*
 * Shows the chosen doctor or resource as a picker row and opens a modal page for choosing another.
 * The choice belongs to the parent: this field only holds whether the modal is open, and passes
 * the picked account up.
 */
import { useState } from 'react';
import { Keyboard } from 'react-native';
import { SystemModal } from '@/components/modals/SystemModal';
import { PickerRow } from '@/components/slots/PickerRow';
import type { Load } from '@/core/requests/useLoaded';
import { Headed, Note } from '../booking/parts';
import type { BookedAccount, BookingOption } from '../records';
import { ResourceSelectionModal } from './ResourceSelectionModal';

interface Props {
  heading: string;
  kind: BookingOption['booking'];
  accounts: Load<BookedAccount[]>;
  /**
   * While this is undefined, the row shows its placeholder and the note on shared time slots stays
   * away.
   */
  chosen: BookedAccount | undefined;
  onChoose: (account: BookedAccount) => void;
}

/** The doctor or the resource of a booking. */
export function AccountField({ heading, kind, accounts, chosen, onChoose }: Props) {
  // The modal is mounted only while this is true, so the search typed in it is gone at the next
  // opening. A pick closes the modal first and then reports the account.
  const [isOpen, setIsOpen] = useState(false);
  const close = () => setIsOpen(false);
  return (
    <Headed heading={heading}>
      <PickerRow
        value={chosen?.doctor_name}
        placeholder={kind === 'Account' ? 'Select Doctor' : 'Select Resource'}
        onPress={() => {
          Keyboard.dismiss();
          setIsOpen(true);
        }}
      />
      {chosen?.common_procedure && (
        <Note text="One time slot can be used for booking various procedures under this resource" />
      )}
      {isOpen && (
        <SystemModal onRequestClose={close}>
          <ResourceSelectionModal
            kind={kind}
            accounts={accounts}
            onClose={close}
            onChoose={(account) => {
              close();
              onChoose(account);
            }}
          />
        </SystemModal>
      )}
    </Headed>
  );
}
