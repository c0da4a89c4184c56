import { doctorSlug } from '@/core/links/classify';

/** What a patient has entered to find a doctor. */
export interface DoctorEntry {
  /** The text of the field: a pasted link, or a name. */
  url: string;
  /** A suggestion was chosen: its slug counts, not the text. */
  isFromSlug: boolean;
  slug_url: string;
}

export const slugOf = ({ url, isFromSlug, slug_url }: DoctorEntry): string =>
  isFromSlug ? slug_url : doctorSlug(url);

export const notFoundText = (url: string): string =>
  url.toLowerCase().includes('https')
    ? 'Please input the valid URL'
    : 'Sorry! We couldn’t find the doctor you entered.';
