import { optimistic } from '@/core/requests/optimistic';
import { parseBoolean } from '@/core/text';
import type { ServiceReply } from '@/services/request';
import { type Reader, savingRequest, saySaving } from '../library/saving';
import { sayDone, sayFailed } from '../messages';
import type { PostEdit } from '../params';
import type { ContentPersonRecord, SharedContentRecord } from '../records';
import { setBookmark, setLike } from './edits';

/** What doctors and patients both do to a post. It shows at once, and goes back when it fails. */

export type ApplyEdit = (edit: PostEdit) => void;

export async function switchBookmark(
  reader: Reader,
  { article_id, article_bookmarked }: SharedContentRecord,
  edit: ApplyEdit,
): Promise<boolean> {
  if (!article_id) return false;
  const toSave = !parseBoolean(article_bookmarked);
  const answer = await optimistic({
    ...savingRequest(reader, article_id, toSave),
    key: `article ${article_id}`,
    apply: () => edit(setBookmark(article_id, toSave)),
    undo: () => edit(setBookmark(article_id, !toSave)),
  });
  saySaving(answer, toSave);
  return answer.ok;
}

interface Like {
  liker: ContentPersonRecord;
  call: () => Promise<ServiceReply>;
  success: string;
}

export async function like(
  { doctor_shared_content_id: id, isLiked }: SharedContentRecord,
  { liker, call, success }: Like,
  edit: ApplyEdit,
): Promise<boolean> {
  if (isLiked) return false;
  const answer = await optimistic({
    key: `like ${id}`,
    call,
    accept: [200, 201],
    say: false,
    apply: () => edit(setLike(id, liker, true)),
    undo: () => edit(setLike(id, liker, false)),
  });
  if (answer.ok) sayDone(success);
  else sayFailed(answer);
  return answer.ok;
}
