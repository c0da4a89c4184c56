/*
 * Addresses and sends messages from two parts: the drawer, which is given the recipients, and the
 * picker, which stands over it while isPicking holds. The picker writes to `choice` and
 * `groupIds`; `recipients` is filled from them in onSelect alone, so closing the picker without
 * "Select" leaves the drawer's recipients as they were.
 */
import { useState } from 'react';
import { Screen } from '@/components/Screen';
import type { ScreenProps } from '@/core/navigation/navigate';
import { UserData } from '@/core/session/userData';
import { useOnLaterChange } from '@/core/useOnChange';
import { noChoice } from '../contacts/contacts';
import type { Id } from '../records';
import { MessageBottomDrawer } from './MessageBottomDrawer';
import { RecipientPicker } from './RecipientPicker';
import { nobody, pickedGroups, recipientsOf } from './recipients';
import { areRecipientsStale } from './reentry';
import { useMessageLists } from './useMessageLists';

/** Text messages to patients. Staff write in their doctor's name. */
export function ScreenForMessage({ navigation }: ScreenProps<'MessageScreen'>) {
  const doctorId = UserData.user_id ?? '';
  const { templates, sent, contacts, groups, reload } = useMessageLists(doctorId);
  const [isPicking, setIsPicking] = useState(false);
  const [choice, setChoice] = useState(noChoice);
  const [groupIds, setGroupIds] = useState<Id[]>([]);
  /** The picks as "Select" left them. */
  const [recipients, setRecipients] = useState(nobody);
  const offered = groups.face === 'ready' ? groups.data : undefined;
  const chosenGroups = pickedGroups(groupIds, offered ?? []);
  // The ids are rebuilt from chosenGroups, so an id for which pickedGroups found no group in the
  // new list drops out.
  useOnLaterChange([offered], () => setGroupIds(chosenGroups.map(({ group_id }) => group_id)));

  return (
    <Screen showMenu currrentScene="MessageScreen" onNavigate={navigation}>
      <MessageBottomDrawer
        navigation={navigation}
        userId={doctorId}
        recipients={recipients}
        templates={templates}
        sent={sent}
        openMessageDrawer={() => {
          // The picker opens without waiting for the reload.
          if (areRecipientsStale()) reload();
          setIsPicking(true);
        }}
        afterSentSmsClearSelection={() => {
          // All three are reset together: if just the recipients were, the old picks would stand
          // in the picker again and "Select" would bring them back.
          setChoice(noChoice);
          setGroupIds([]);
          setRecipients(nobody);
        }}
      />
      {isPicking && (
        <RecipientPicker
          contacts={contacts}
          groups={groups}
          choice={choice}
          onChoice={setChoice}
          groupIds={groupIds}
          onGroupIds={setGroupIds}
          onSelect={() => {
            setRecipients(recipientsOf([...choice.picked.values()], chosenGroups));
            setIsPicking(false);
          }}
          onClose={() => setIsPicking(false)}
        />
      )}
    </Screen>
  );
}
