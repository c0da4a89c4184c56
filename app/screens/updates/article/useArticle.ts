/*
 * Loads an article page and its short link as two separate requests, so a slow or failed link
 * doesn't hold back the text. Both depend on the journal id and the type, and both wait for the
 * network. The first journal found becomes the article, and the suggestions are trimmed to a few.
 * The page is returned with its loading state, the link as a plain string that stays empty until
 * it is there.
 */
import { GlobalLoader } from '@/core/notices/loaders';
import { useLoaded } from '@/core/requests/useLoaded';
import { UserData } from '@/core/session/userData';
import { useIsOnline } from '@/core/useNetwork';
import { fetchShortURL, muDetails } from '@/services/updates';
import { journalsIn } from '../cards/journal';
import type { ArticleParams } from '../params';
import type { MedJournalRecord } from '../records';
import { longLink } from '../share/shareRules';
import { useUpdates } from '../useUpdates';

const SUGGESTED = 3;

export interface ArticlePage {
  /** The service may answer with suggestions alone. */
  article?: MedJournalRecord;
  suggestions: MedJournalRecord[];
}

/** An article with its suggestions and its short link, anew whenever the network comes back. */
export function useArticle({ journal_id, med_type, isFromDeeplink }: ArticleParams) {
  const when = useIsOnline();
  const speciality_id = useUpdates((state) => state.selectedSpecilization.id);

  const shortLink = useLoaded(
    [journal_id, med_type],
    async (need): Promise<string> => {
      // A reply without a short address is not accepted, so a link that counts as ready is never
      // empty.
      const { url_short } = await need(() => fetchShortURL(longLink(med_type, journal_id)), {
        accept: (reply) => Boolean(reply?.url_short),
      });
      return url_short;
    },
    { when },
  );

  const page = useLoaded(
    [journal_id, med_type],
    async (need): Promise<ArticlePage> => {
      // The home that followed the link may still be showing it.
      if (isFromDeeplink) GlobalLoader.hideLoader();
      const body = { journal_id, speciality_id, user_id: UserData.user_id, med_type };
      const { data } = await need(() => muDetails(body), {
        accept: (reply) => Boolean(reply?.data),
      });
      const article = journalsIn(data.Searched_article_description).at(0);
      // The cut comes before the filter, so fewer than three can remain. With ids 5, 8 and 9 and
      // article 8, the result is 5 and 9. Without an article nothing matches undefined, and all
      // three stay.
      const suggestions = journalsIn(data.Suggestion_data)
        .slice(0, SUGGESTED)
        .filter(({ journal }) => journal.id !== article?.journal.id);
      return { article, suggestions };
    },
    { when },
  );

  return { page, shortLink: shortLink.face === 'ready' ? shortLink.data : '' };
}
