import type { MedDisplay, MedJournalRecord } from './records';

export interface ShownJournals {
  medDisplay: MedDisplay;
  medListing: MedJournalRecord[];
}

/** The lists with a journal's new reaction wherever they hold it. The deck of the day shows none. */
export function checkIfDataExists(
  { medDisplay, medListing }: ShownJournals,
  { journal, journal_reaction, reaction_count }: MedJournalRecord,
): ShownJournals {
  const updated = (list: MedJournalRecord[]) =>
    list.map((each) =>
      each?.journal?.id === journal.id ? { ...each, journal_reaction, reaction_count } : each,
    );
  const { med_for_you } = medDisplay;
  return {
    medDisplay: med_for_you ? { ...medDisplay, med_for_you: updated(med_for_you) } : medDisplay,
    medListing: updated(medListing),
  };
}
