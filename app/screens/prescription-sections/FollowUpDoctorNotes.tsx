import { useEffect, useRef, useState } from 'react';
import type { TextInput } from '@/components/TextInput';
import type { ScreenProps } from '@/core/navigation/navigate';
import { put } from '@/core/store/put';
import type { FieldKey } from '@/screens/prescription/fieldFocus';
import { SET_IS_AUTO_SAVE } from '@/screens/prescription/slice';
import { UPDATE_PRESCRIPTION } from '@/screens/prescription/worker';
import { FollowUpCard } from './follow-up/FollowUpCard';
import { InvestigationsCard } from './follow-up/InvestigationsCard';
import { NotesCard } from './follow-up/NotesCard';
import { FollowUpReminder } from './follow-up/reminder';
import { useIsSelected } from './frame/prescriptionState';
import { StepFrame } from './frame/StepFrame';
import type { StepScroll } from './frame/stepScroll';
import type { TagInputHandle } from './terms/TagTextInput';

/** The fourth step of a prescription. */
export function FollowUpDoctorNotes(props: ScreenProps<'FollowUpDoctorNotes'>) {
  const page = useRef<StepScroll>(null);
  const investigations = useRef<TagInputHandle>(null);
  const notes = useRef<TextInput>(null);
  const hasInvestigations = useIsSelected('SuggestedInvestigation');
  const [reminder] = useState(() => new FollowUpReminder());
  useEffect(() => reminder.follow(), [reminder]);

  const focusField = (key: FieldKey) => {
    if (key === 'SuggestedInvestigations') investigations.current?.focusInputField();
    if (key === 'DoctorNotes') {
      notes.current?.focus();
      page.current?.scrollToEnd();
    }
  };

  const save = async (goOn: () => void) => {
    put(UPDATE_PRESCRIPTION, {});
    put(SET_IS_AUTO_SAVE, true);
    if (await reminder.save()) goOn();
  };

  return (
    <StepFrame {...props} ref={page} focusField={focusField} onSave={save}>
      <FollowUpCard />
      {hasInvestigations && <InvestigationsCard firstRef={investigations} />}
      <NotesCard inputRef={notes} />
    </StepFrame>
  );
}
