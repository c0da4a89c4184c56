/** Records of the medical-updates service. */

export interface MedJournalRecord {
  journal: {
    id: number;
    title: string;
    description: string;
    /** "paid" in any case, another word for premium, empty for neither. */
    ext_type?: string;
    /** The journal or publisher. */
    ext_name: string;
    ext_weblink: string;
    /** "public" in any case when the full text is open. */
    ext_access: string;
    /** The first of these that is filled is the date shown. */
    published_at?: string;
    updated_at?: string;
    created_at?: string;
    /** Second choice for the picture. */
    path?: string;
  };
  journal_document?: { path?: string };
  /** This doctor's. */
  journal_reaction?: { reaction: string };
  reaction_count?: number;
}

export type { MedSpecialityRecord } from '@/core/records/doctorProfile';

/** Without an id it stands for all. */
export interface SpecialityChoice {
  id: string | number | null;
  name: string;
}

export interface MedDisplay {
  med_of_the_day?: MedJournalRecord[];
  med_for_you?: MedJournalRecord[];
}

export interface SearchPage {
  data?: MedJournalRecord[];
  /** Of all pages; missing when there are no more. */
  total_count?: number;
}

/** The two sections of the home, by the names that the service gives them. */
export type MedType = keyof MedDisplay;

/** Its name is sent as `filter_type`. */
export interface JournalTypeOption {
  id: 0 | 1 | 2;
  name: 'All' | 'Paid' | 'Premium';
}
