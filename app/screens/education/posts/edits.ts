import { isSameId } from '@/core/records/ids';
import type { PostEdit } from '../params';
import { isPost } from '../patientFeedSlice';
import {
  type ContentCommentRecord,
  type ContentPersonRecord,
  type Id,
  listOf,
  type SharedContentRecord,
} from '../records';

/** On the bus, with a `PostEdit`: the feed has changed a post, which may have a page open over it. */
export const POST_EDITED = 'PostEdited';

/** Changes of posts. They find posts and comments by their ids: places shift while a request is out. */

export const editPost =
  (id: Id, changes: (post: SharedContentRecord) => Partial<SharedContentRecord>): PostEdit =>
  (post) =>
    isPost(post, id) ? { ...post, ...changes(post) } : post;

/** An article is saved for every post that carries it. */
export const setBookmark =
  (article_id: Id, isSaved: boolean): PostEdit =>
  (post) =>
    isSameId(post.article_id, article_id) ? { ...post, article_bookmarked: String(isSaved) } : post;

export const setLike = (id: Id, liker: ContentPersonRecord, isLiked: boolean): PostEdit =>
  editPost(id, ({ like_details }) => {
    const others = listOf(like_details).filter(({ user_id }) => !isSameId(user_id, liker.user_id));
    return { isLiked, like_details: isLiked ? [...others, liker] : others };
  });

/** The backend's list, which may be from before a like that was given meanwhile. */
export const setLikes = (id: Id, likes: ContentPersonRecord[], ownId: Id | undefined): PostEdit =>
  editPost(id, ({ like_details }) => {
    const isOwn = ({ user_id }: ContentPersonRecord) => isSameId(user_id, ownId);
    const all = likes.some(isOwn) ? likes : [...likes, ...listOf(like_details).filter(isOwn)];
    return { like_details: all, isLiked: all.some(isOwn) };
  });

const without = (comments: ContentCommentRecord[] | undefined, comment_id: Id) =>
  listOf(comments).filter((comment) => !isSameId(comment.comment_id, comment_id));

export const putCommentFirst = (id: Id, comment: ContentCommentRecord): PostEdit =>
  editPost(id, ({ comments }) => ({
    comments: [comment, ...without(comments, comment.comment_id)],
  }));

export const dropComment = (id: Id, comment_id: Id): PostEdit =>
  editPost(id, ({ comments }) => ({ comments: without(comments, comment_id) }));

export const changeComment = (
  id: Id,
  comment_id: Id,
  changes: Partial<ContentCommentRecord>,
): PostEdit =>
  editPost(id, ({ comments }) => ({
    comments: listOf(comments).map((comment) =>
      isSameId(comment.comment_id, comment_id) ? { ...comment, ...changes } : comment,
    ),
  }));
