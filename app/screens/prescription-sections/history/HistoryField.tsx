import type { Ref } from 'react';
import { put } from '@/core/store/put';
import { currentPrescription } from '@/screens/prescription/currentPrescription';
import type { TermChip } from '@/screens/prescription/types';
import { LoadingIndicator } from '../frame/LoadingIndicator';
import { markTemplateChanged, usePrescription } from '../frame/prescriptionState';
import { Labelled } from '../frame/StepCard';
import { addTag, suggestedChip } from '../terms/chips';
import { PrevSuggestionList } from '../terms/PrevSuggestionList';
import type { TagInputHandle } from '../terms/TagTextInput';
import { TermField } from '../terms/TermField';
import { type HistoryList, historyFields } from './historyFields';

interface Props {
  list: HistoryList;
  /** Absent while they are loading. */
  suggestions: readonly TermChip[] | undefined;
  ref?: Ref<TagInputHandle>;
}

/** The complaints or one of the histories, above what the doctor has written there before. */
export function HistoryField({ list, suggestions, ref }: Props) {
  const { action, ...field } = historyFields[list];
  const chips = usePrescription((prescription) => prescription[list]);
  const store = (changed: TermChip[]) => {
    put(action, changed);
    if (list === 'chiefComplaints') markTemplateChanged();
  };
  return (
    <Labelled label={field.label}>
      <TermField {...field} ref={ref} height={84} chips={chips} onChange={store} />
      {suggestions ? (
        <PrevSuggestionList
          data={suggestions}
          selectedList={chips}
          onSelectedListChange={(term) =>
            store(addTag(currentPrescription()[list], suggestedChip(term)))
          }
        />
      ) : (
        <LoadingIndicator />
      )}
    </Labelled>
  );
}
