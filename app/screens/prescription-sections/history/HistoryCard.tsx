import type { Ref } from 'react';
import { useLoaded } from '@/core/requests/useLoaded';
import { UserData } from '@/core/session/userData';
import { IstLetterCapStr } from '@/core/text';
import type { TermChip } from '@/screens/prescription/types';
import { getPrevSuggestList } from '@/services/prescriptionOutput';
import { useIsSelected, usePrescription } from '../frame/prescriptionState';
import { StepCard } from '../frame/StepCard';
import { ObstetricHistoryFields } from '../obstetric/ObstetricHistoryFields';
import type { TagInputHandle } from '../terms/TagTextInput';
import { HistoryField } from './HistoryField';
import { type HistoryList, historyFields } from './historyFields';

export function HistoryCard({ complaintsRef }: { complaintsRef?: Ref<TagInputHandle> }) {
  const hasHistories = useIsSelected('PatientHistory');
  const isLMPVisible = usePrescription((prescription) => prescription.isLMPVisible);
  const suggestions = useLoaded([], async (need) => {
    const reply = await need(() => getPrevSuggestList(`medical_terms/${UserData.user_id}`));
    const lists = Object.entries(historyFields).map(([list, { savePath }]) => {
      const terms: TermChip[] = reply[`${savePath}_rev`] ?? [];
      const titled = terms.filter(({ title }) => title);
      return [list, titled.map((term) => ({ ...term, title: IstLetterCapStr(term.title) }))];
    });
    return Object.fromEntries(lists) as Record<HistoryList, TermChip[]>;
  });

  // Suggestions are a short cut: without them the fields are all there is.
  const suggested = (list: HistoryList) => {
    if (suggestions.face === 'ready') return suggestions.data[list];
    return suggestions.face === 'failed' ? [] : undefined;
  };
  const field = (list: HistoryList, ref?: Ref<TagInputHandle>) => (
    <HistoryField list={list} ref={ref} suggestions={suggested(list)} />
  );

  return (
    <StepCard header="Patient History">
      {field('chiefComplaints', complaintsRef)}
      {hasHistories && (
        <>
          {field('pastMedicalHistory')}
          {field('familyHistory')}
          {isLMPVisible && <ObstetricHistoryFields />}
          {isLMPVisible && field('menstrualHistory')}
          {field('lifestyleHistory')}
        </>
      )}
    </StepCard>
  );
}
