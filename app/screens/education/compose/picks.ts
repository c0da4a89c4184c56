import { isSameId } from '@/core/records/ids';
import type { PEMArticleRecord } from '../records';

export const MOST_PICKS = 3;

export const isPicked = (picks: PEMArticleRecord[], { article_id }: PEMArticleRecord): boolean =>
  picks.some((pick) => isSameId(pick.article_id, article_id));

/** The picks stay on top, whatever the keyword or the search. */
export const shownArticles = (picks: PEMArticleRecord[], source: PEMArticleRecord[]) => [
  ...picks,
  ...source.filter((article) => !isPicked(picks, article)),
];

export const withoutPick = (picks: PEMArticleRecord[], { article_id }: PEMArticleRecord) =>
  picks.filter((pick) => !isSameId(pick.article_id, article_id));

/** The picks after a touch on an article; undefined when there is no room for it. */
export function picksAfter(picks: PEMArticleRecord[], touched: PEMArticleRecord) {
  if (isPicked(picks, touched)) return withoutPick(picks, touched);
  return picks.length < MOST_PICKS ? [...picks, touched] : undefined;
}
