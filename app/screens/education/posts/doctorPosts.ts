import { ask, type Call } from '@/core/requests/ask';
import { UserData } from '@/core/session/userData';
import {
  pemContentAddComment,
  pemContentComments,
  pemContentDeleteComments,
  pemContentDeletePost,
  pemContentEditComment,
  pemContentEditPost,
  pemContentLike,
  pemContentLikes,
  pemContentShares,
} from '@/services/education';
import type { ServiceReply } from '@/services/request';
import { loadAllContent } from '../library/lists';
import { sayDone, sayFailed } from '../messages';
import { type ContentCommentRecord, type Id, listOf, type SharedContentRecord } from '../records';
import { changeComment, dropComment, editPost, putCommentFirst, setLikes } from './edits';
import { type ApplyEdit, like, switchBookmark } from './reactions';

/** Whoever shows posts of the doctor. */
export interface PostHolder {
  edit: ApplyEdit;
  remove: (postId: Id) => void;
  likedText: string;
}

/**
 * Asks for the shares, likes and comments that a post lacks, all at once. What fails stays missing, and
 * is asked for again by the post's own page. It answers when the shares have.
 */
export async function completePost(post: SharedContentRecord, edit: ApplyEdit): Promise<void> {
  const id = post.doctor_shared_content_id;
  const read = async <Reply extends ServiceReply>(service: (post: Id) => Promise<Reply>) => {
    const { ok, reply } = await ask(() => service(id), { say: false });
    return ok ? reply : undefined;
  };
  const shares = post.shared_details ? undefined : read(pemContentShares);
  if (!post.like_details) {
    void read(pemContentLikes).then(
      (reply) => reply && edit(setLikes(id, listOf(reply.like_details), UserData.user_id)),
    );
  }
  if (!post.comments) {
    void read(pemContentComments).then(
      (reply) => reply && edit(editPost(id, () => ({ comments: listOf(reply.comments) }))),
    );
  }
  const reply = await shares;
  if (reply) edit(editPost(id, () => ({ shared_details: listOf(reply.shared_details) })));
}

async function send<Reply extends ServiceReply>(call: Call<Reply>, accept: number[]) {
  const answer = await ask(call, { accept, say: false });
  if (!answer.ok) sayFailed(answer);
  return answer;
}

const ownLike = () => ({
  user_id: UserData.user_id ?? '',
  user_full_name: (UserData.full_name ?? '').replace(/Dr\.? /, ''),
  phone_no: UserData.user_name ?? '',
});

/** What a doctor does to a post. Those that take typed words answer whether they were kept. */
export function postActions({ edit, remove, likedText }: PostHolder) {
  /** On a post's own page "Delete" stays within reach until the answer. */
  const beingDeleted = new Set<Id>();
  return {
    async switchSaved(post: SharedContentRecord): Promise<void> {
      if (await switchBookmark('doctor', post, edit)) loadAllContent();
    },

    async likeArticle(post: SharedContentRecord): Promise<void> {
      const { doctor_shared_content_id } = post;
      const call = () => pemContentLike({ doctor_shared_content_id, is_deleted: false });
      await like(post, { call, liker: ownLike(), success: likedText }, edit);
    },

    async addComment(doctor_shared_content_id: Id, comment: string): Promise<boolean> {
      const answer = await send(
        () => pemContentAddComment({ doctor_shared_content_id, comment }),
        [201],
      );
      const added: ContentCommentRecord | undefined = answer.ok ? answer.reply.data : undefined;
      if (added)
        edit(putCommentFirst(doctor_shared_content_id, { ...added, updated_at: added.created_at }));
      return answer.ok;
    },

    async editCommentApi(
      doctor_shared_content_id: Id,
      comment_id: Id,
      comment: string,
    ): Promise<boolean> {
      const body = { doctor_shared_content_id, comment, comment_id };
      const answer = await send(() => pemContentEditComment(body), [200]);
      if (!answer.ok) return false;
      const { updated_at } = answer.reply;
      edit(
        changeComment(doctor_shared_content_id, comment_id, {
          comment,
          updated_at,
          is_edited: 'true',
        }),
      );
      sayDone('Comment Edited Successfully', true);
      return true;
    },

    async delCommentApi(doctor_shared_content_id: Id, comment_id: Id): Promise<void> {
      const answer = await send(
        () => pemContentDeleteComments({ comment_id, doctor_shared_content_id }),
        [204],
      );
      if (!answer.ok) return;
      edit(dropComment(doctor_shared_content_id, comment_id));
      if (answer.message) sayDone(answer.message);
    },

    async editPostApi(doctor_shared_content_id: Id, shared_text: string): Promise<boolean> {
      const answer = await send(
        () => pemContentEditPost({ doctor_shared_content_id, shared_text }),
        [200],
      );
      if (!answer.ok) return false;
      edit(editPost(doctor_shared_content_id, () => ({ shared_text })));
      sayDone('Content Edited Successfully', true);
      return true;
    },

    async delPostApi(doctor_shared_content_id: Id): Promise<void> {
      if (beingDeleted.has(doctor_shared_content_id)) return;
      beingDeleted.add(doctor_shared_content_id);
      const answer = await send(() => pemContentDeletePost({ doctor_shared_content_id }), [204]);
      beingDeleted.delete(doctor_shared_content_id);
      if (!answer.ok) return;
      remove(doctor_shared_content_id);
      sayDone('Content Deleted Successfully');
    },
  };
}
