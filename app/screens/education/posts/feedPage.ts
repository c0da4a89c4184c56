import { saysNone } from '@/core/requests/ask';
import type { Need } from '@/core/requests/load';
import type { Page } from '@/core/requests/usePages';
import type { pemContentFeeds } from '@/services/education';
import { listOf, type SharedContentRecord } from '../records';

export const postIdOf = (post: SharedContentRecord) => post.doctor_shared_content_id;

/** Room for the menu button below the last post. */
export const feedEnd = { paddingBottom: 100 };

export async function feedPage(
  need: Need,
  service: typeof pemContentFeeds,
  size: number,
  page: number,
): Promise<Page<SharedContentRecord>> {
  // A later page is asked for only where the one before has said that there is one.
  const none = page === 1 ? saysNone : [];
  const reply = await need(() => service(false, size, page), { none });
  return { rows: listOf(reply?.article_feed), isLast: !(Number(reply?.total_pages) > page) };
}
