export type FaqSection = 'Doctor' | 'Patient';

export interface FaqRecord {
  question: string;
  answer: string;
  /** Whom it is meant for; an entry of another section than the two is shown to nobody. */
  section: string;
  category?: string | null;
  /** Stands after the question. */
  index?: string | number | null;
}

/** Both sides ask with the same body, and pick their own entries from the reply. */
export const FAQ_REQUEST = { user_type: 2 };

const UNNAMED_CATEGORY = 'General';

const categoryOf = ({ category }: FaqRecord) => category?.trim() || UNNAMED_CATEGORY;

export const entriesFor = (section: FaqSection, entries: FaqRecord[]): FaqRecord[] =>
  entries.filter((entry) => entry?.section === section);

/** Sorted by character codes: capitals come before small letters. */
export const categoriesOf = (entries: FaqRecord[]): string[] =>
  [...new Set(entries.map(categoryOf))].sort();

export const entriesIn = (category: string | undefined, entries: FaqRecord[]): FaqRecord[] =>
  entries.filter((entry) => categoryOf(entry) === category);

export const questionText = ({ question, index }: FaqRecord): string =>
  `${question ?? ''} ${index ?? ''}`.trim();
