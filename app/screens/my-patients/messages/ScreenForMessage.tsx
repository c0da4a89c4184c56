import { useFocusEffect, useIsFocused } from '@react-navigation/native';
import { useCallback, useMemo, useState } from 'react';
import { Screen } from '@/components/Screen';
import type { AppNavigation, ScreenProps } from '@/core/navigation/navigate';
import { ask } from '@/core/requests/ask';
import { servedDoctorId } from '@/core/session/currentActing';
import { useOnLaterChange } from '@/core/useOnChange';
import { noChoice } from '../contacts/contacts';
import type { Id } from '../records';
import { MessageBottomDrawer } from './MessageBottomDrawer';
import { RecipientPicker } from './RecipientPicker';
import { nobody, pickedGroups, type Recipient, recipientsOf } from './recipients';
import { areRecipientsStale } from './reentry';
import { askForGroups, offeredGroups, useMessageLists } from './useMessageLists';

/** Text messages to patients. Staff write in their doctor's name, and may have chosen another one elsewhere. */
export function ScreenForMessage({ navigation }: ScreenProps<'MessageScreen'>) {
  const [doctorId, setDoctorId] = useState(servedDoctorId);
  useFocusEffect(useCallback(() => setDoctorId(servedDoctorId()), []));
  return <Messages key={doctorId} navigation={navigation} doctorId={doctorId} />;
}

function Messages({ navigation, doctorId }: { navigation: AppNavigation; doctorId: string }) {
  const { templates, sent, contacts, groups, reload } = useMessageLists(doctorId);
  const isFocused = useIsFocused();
  const [isPicking, setIsPicking] = useState(false);
  const [choice, setChoice] = useState(noChoice);
  const [groupIds, setGroupIds] = useState<Id[]>([]);
  /** The picks as "Select" left them. */
  const [picks, setPicks] = useState(nobody);
  const recipients = useMemo(() => recipientsOf(picks), [picks]);
  const offered = groups.face === 'ready' ? groups.data : undefined;
  const chosenGroups = pickedGroups(groupIds, offered ?? []);
  useOnLaterChange([offered], () => setGroupIds(chosenGroups.map(({ group_id }) => group_id)));
  // Meanwhile somebody may have become a patient, or a colleague has written.
  useOnLaterChange([isFocused], () => {
    if (isFocused) reload();
  });

  /** The groups may have lost a member since, or be closed. Nothing when that can't be told. */
  const recipientsNow = async (): Promise<Recipient[] | undefined> => {
    if (picks.groups.length === 0) return recipients.info;
    const { ok, reply } = await ask(() => askForGroups(doctorId), { loader: 'busy', say: false });
    if (!ok) return undefined;
    const ids = picks.groups.map(({ group_id }) => group_id);
    const current = { ...picks, groups: pickedGroups(ids, offeredGroups(reply)) };
    setPicks(current);
    return recipientsOf(current).info;
  };

  return (
    <Screen showMenu currrentScene="MessageScreen" onNavigate={navigation}>
      <MessageBottomDrawer
        navigation={navigation}
        userId={doctorId}
        recipients={recipients}
        recipientsNow={recipientsNow}
        templates={templates}
        sent={sent}
        openMessageDrawer={() => {
          if (areRecipientsStale()) reload();
          setIsPicking(true);
        }}
        afterSentSmsClearSelection={() => {
          setChoice(noChoice);
          setGroupIds([]);
          setPicks(nobody);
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
            setPicks({ contacts: [...choice.picked.values()], groups: chosenGroups });
            setIsPicking(false);
          }}
          onClose={() => setIsPicking(false)}
        />
      )}
    </Screen>
  );
}
