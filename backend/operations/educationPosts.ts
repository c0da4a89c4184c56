import { withOffset } from '../dates';
import { once } from '../once';
import { type Operations, type Request, refuse, text } from '../operation';
import {
  commentRecord,
  pageOf,
  personOf,
  postDetails,
  postOf,
  postRecord,
  reachesPost,
} from '../posts';
import type { PostComment, SharedPost } from '../records';

/** Posts that doctors have shared, as both sides see them and talk about them. */
export const operations = {
  'GET doctor/get-content-feeds': feed,
  'GET patient/get-content-feeds': feed,
  'GET doctor/view-feed-content': details,
  'GET patient/view-feed-content': details,
  'GET doctor/get-content-likes': likes,
  'GET patient/get-content-likes': likes,
  'GET doctor/get-content-comments': comments,
  'GET patient/get-content-comments': comments,
  'POST doctor/add-content-like': like,
  'POST patient/add-content-like': like,

  'GET doctor/get-content-shares': (request) => ({
    shared_details: postOf(request).patient_ids.map((id) => personOf(request, id)),
  }),

  'POST doctor/add-content-comment': once((request: Request) => {
    const post = postOf(request);
    const { records, caller, now } = request;
    const comment = {
      id: records.newId(),
      user_id: caller.id,
      comment: wordsOf(request),
      created_at: now,
    };
    post.comments.unshift(comment);
    return { statusCode: 201, data: commentRecord(request, comment) };
  }),

  'PUT doctor/edit-content-comment': (request) => {
    const comment = commentOf(request, postOf(request));
    if (comment.user_id !== request.caller.id) refuse(403, 'You can only edit your own comments');
    Object.assign(comment, { comment: wordsOf(request), updated_at: request.now });
    return { updated_at: withOffset(request.now) };
  },

  'POST doctor/delete-content-comment': once((request: Request) => {
    const post = postOf(request);
    post.comments.splice(post.comments.indexOf(commentOf(request, post)), 1);
    return { statusCode: 204, message: 'Comment deleted successfully' };
  }),

  'PUT doctor/update-shared-content': (request) => {
    postOf(request).shared_text = String(request.body.shared_text ?? '');
    return { message: 'Content updated' };
  },

  'POST doctor/delete-shared-content': once((request: Request) => {
    request.records.sharedPosts.remove(postOf(request).id);
    return { statusCode: 204, message: 'Content deleted' };
  }),
} satisfies Operations;

/** The latest first; the posts of one share keep their order. */
function feed(request: Request) {
  const { page_number, content_per_page, all_content } = request.query;
  const posts = request.records.sharedPosts
    .where((post) => reachesPost(request, post))
    .sort((one, other) => other.created_at.localeCompare(one.created_at));
  const { rows, total_pages } = pageOf(posts, page_number, content_per_page, all_content);
  return { article_feed: rows.map((post) => postRecord(request, post)), total_pages };
}

function details(request: Request) {
  return { feed_content_details: postDetails(request, postOf(request)) };
}

function likes(request: Request) {
  return { like_details: postOf(request).liked_by.map((id) => personOf(request, id)) };
}

function comments(request: Request) {
  return { comments: postOf(request).comments.map((comment) => commentRecord(request, comment)) };
}

function like(request: Request) {
  const post = postOf(request);
  const { caller, body } = request;
  if (body.is_deleted === true) post.liked_by = post.liked_by.filter((id) => id !== caller.id);
  else if (!post.liked_by.includes(caller.id)) post.liked_by.push(caller.id);
  return undefined;
}

function commentOf({ body }: Request, post: SharedPost): PostComment {
  const comment = post.comments.find(({ id }) => id === text(body.comment_id));
  return comment ?? refuse(404, 'This comment does not exist');
}

const wordsOf = ({ body }: Request): string =>
  text(body.comment) ? String(body.comment) : refuse(400, 'A comment needs a text');
