import type { Ref } from 'react';
import { useLoaded } from '@/core/requests/useLoaded';
import { UserData } from '@/core/session/userData';
import { put } from '@/core/store/put';
import { IstLetterCapStr } from '@/core/text';
import { currentPrescription } from '@/screens/prescription/currentPrescription';
import {
  SET_INSTRUCTIONS_AND_NOTES,
  SET_SUGGESTED_INVESTIGATIONS,
} from '@/screens/prescription/slice';
import type { TermChip } from '@/screens/prescription/types';
import { getPrevSuggestList } from '@/services/prescriptionOutput';
import { LoadingIndicator } from '../frame/LoadingIndicator';
import { markTemplateChanged, usePrescription } from '../frame/prescriptionState';
import { Labelled, StepCard } from '../frame/StepCard';
import { TemplateBlock } from '../templates/TemplateBlock';
import { addTag, suggestedChip } from '../terms/chips';
import { PrevSuggestionList } from '../terms/PrevSuggestionList';
import type { TagInputHandle } from '../terms/TagTextInput';
import { TermField } from '../terms/TermField';

const capitalised = (chips: readonly TermChip[]) =>
  chips.map((chip) => ({ ...chip, title: IstLetterCapStr(chip.title) }));

export function InvestigationsCard({ firstRef }: { firstRef: Ref<TagInputHandle> }) {
  return (
    <StepCard header="S. Investigations & Instructions">
      <TemplateBlock section="investigations" />
      <Investigations ref={firstRef} />
      <Instructions />
    </StepCard>
  );
}

function Investigations({ ref }: { ref: Ref<TagInputHandle> }) {
  const label = 'Suggested Investigations';
  const retitle = (title: string, position: number) => {
    if (title === '') return;
    const chips = currentPrescription().suggestedInvestigations;
    put(
      SET_SUGGESTED_INVESTIGATIONS,
      chips.map((chip, at) => (at === position ? { ...chip, title } : chip)),
    );
  };
  return (
    <Labelled label={label}>
      <TermField
        ref={ref}
        label={label}
        name="SuggestedInvestigations"
        searchPath="master_investigation_terms"
        searchesAsTyped
        toTitleCaseFirst
        height={120}
        chips={usePrescription(({ suggestedInvestigations }) => suggestedInvestigations)}
        onEditText={retitle}
        onChange={(chips) => {
          put(SET_SUGGESTED_INVESTIGATIONS, chips);
          markTemplateChanged();
        }}
      />
    </Labelled>
  );
}

function Instructions() {
  const label = 'Instructions and Notes';
  const chips = usePrescription(({ instructionsAndNotes }) => instructionsAndNotes);
  const suggestions = useLoaded([], async (need) => {
    const reply = await need(() => getPrevSuggestList(`instruction_terms/${UserData.user_id}`));
    return capitalised(reply.suggested_instructions ?? []).filter(({ title }) => title);
  });
  const store = (changed: TermChip[]) => {
    put(SET_INSTRUCTIONS_AND_NOTES, capitalised(changed));
    markTemplateChanged();
  };
  const add = (term: TermChip) => {
    const chip = { ...suggestedChip(term), slug: term.slug ?? '' };
    store(addTag(currentPrescription().instructionsAndNotes, chip));
  };
  return (
    <Labelled label={label}>
      <TermField
        label={label}
        name="InstructionsAndNotes"
        searchPath="master_instruction_terms"
        savePath="instructions_and_notes"
        toTitleCaseFirst
        height={120}
        maxLength={250}
        chips={chips}
        onChange={store}
      />
      {suggestions.face === 'loading' && <LoadingIndicator />}
      {suggestions.face === 'ready' && (
        <PrevSuggestionList
          data={suggestions.data}
          selectedList={chips}
          onSelectedListChange={add}
        />
      )}
    </Labelled>
  );
}
