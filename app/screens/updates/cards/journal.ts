import { getDateFormattedDDthMMMYYYY } from '@/core/time/dates';
import { toMoment } from '@/core/time/india';
import type { MedJournalRecord } from '../records';

type Journal = Partial<MedJournalRecord['journal']>;

export type BadgeKind = 'paid' | 'premium';

export function badgeOf({ ext_type }: Journal): BadgeKind | undefined {
  if (!ext_type) return undefined;
  return ext_type.toLowerCase() === 'paid' ? 'paid' : 'premium';
}

/** "" for an article without a date that can be read. */
export function shownDate({ published_at, updated_at, created_at }: Journal): string {
  const date = published_at || updated_at || created_at;
  return date && !Number.isNaN(toMoment(date).getTime()) ? getDateFormattedDDthMMMYYYY(date) : '';
}

export const pictureOf = ({ journal, journal_document }: MedJournalRecord): string | undefined =>
  journal_document?.path || journal.path;

export const isOpenAtSource = ({ ext_access }: Journal): boolean =>
  ext_access?.toLowerCase() === 'public';

export const isLiked = ({ journal_reaction }: MedJournalRecord): boolean =>
  journal_reaction?.reaction?.toLowerCase() === 'like';

/** The article after a press on its reaction button. */
export function withOtherReaction(article: MedJournalRecord) {
  const [reaction, step] = isLiked(article) ? ['Undecided', -1] : ['Like', 1];
  return {
    ...article,
    journal_reaction: { ...article.journal_reaction, reaction },
    reaction_count: Math.max(0, Number(article.reaction_count ?? 0) + step),
  };
}

/** The entries of a reply's list that hold an article. */
export const journalsIn = (list: MedJournalRecord[] | null | undefined): MedJournalRecord[] =>
  list?.filter((each) => each?.journal) ?? [];
