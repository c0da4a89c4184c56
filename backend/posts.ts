import { withOffset } from './dates';
import { type Request, refuse } from './operation';
import type { Article, Doctor, PostComment, PostFile, SharedPost } from './records';
import { flagText, nameWithoutPrefix } from './views';

/** Stand in for the first picture of a film and the first page of a document, which nothing cuts here. */
export const POSTERS = { video: 'education/film.png', other: 'education/document.png' };

export const picturesOf = ({ origin }: Request, { profile_picture_url: path }: Doctor) =>
  path ? [`${origin}/files/${path}`] : [];

/** Pages count from 1; who wants all rows gets them at once. */
export function pageOf<Row>(all: Row[], page: string, perPage: string, wantsAll: string) {
  const size = wantsAll === 'true' ? Math.max(1, all.length) : Math.max(1, Number(perPage) || 3);
  const start = wantsAll === 'true' ? 0 : (Math.max(1, Number(page) || 1) - 1) * size;
  return { rows: all.slice(start, start + size), total_pages: Math.ceil(all.length / size) };
}

export function articleOf({ records }: Request, id: unknown): Article {
  return records.articles.get(id) ?? refuse(404, 'This article does not exist');
}

/** Doctors reach their own posts, patients those that were shared with them. */
export const reachesPost = ({ caller }: Request, post: SharedPost): boolean =>
  caller.role === 'patient' ? post.patient_ids.includes(caller.id) : post.doctor_id === caller.id;

export function postOf(request: Request): SharedPost {
  const { records, query, body } = request;
  const post = records.sharedPosts.get(
    query.doctor_shared_content_id ?? body.doctor_shared_content_id,
  );
  if (!post || !reachesPost(request, post)) refuse(404, 'This post does not exist');
  return post;
}

function pictureOf({ key, type }: PostFile): string {
  if (type.startsWith('image')) return key;
  return type.startsWith('video') ? POSTERS.video : POSTERS.other;
}

export function postRecord(request: Request, post: SharedPost) {
  const { records, caller } = request;
  const article = records.articles.get(post.article_id);
  const doctor = records.doctors.get(post.doctor_id)!;
  return {
    doctor_shared_content_id: Number(post.id),
    shared_text: post.shared_text,
    article_id: post.article_id,
    article_title: article?.article_title ?? '',
    article_bookmarked: flagText(Boolean(article?.saved_by.includes(caller.id))),
    article_media_file_presigned_view: article ? [request.link(article.cover)] : [],
    article_media_file_type: article?.media.type ?? '',
    doc_file_presigned_view: post.file ? [request.link(pictureOf(post.file))] : [],
    doc_file_type: post.file?.type ?? '',
    is_recorded: flagText(Boolean(post.file?.is_recorded)),
    created_at: withOffset(post.created_at),
    doctor_full_name: nameWithoutPrefix(doctor),
    doctor_profile_picture_url: picturesOf(request, doctor),
  };
}

export function postDetails(request: Request, { article_id, file }: SharedPost) {
  const media = request.records.articles.get(article_id)?.media;
  return {
    article_id,
    media_file_type: media?.type ?? '',
    media_presigned_view: media ? request.link(media.key) : '',
    media_name: media?.name ?? '',
    doc_file_type: file?.type ?? '',
    doc_file_presigned_view: file ? [request.link(file.key)] : [],
    doc_file_name: file?.name ?? '',
  };
}

/** A patient learns nothing of who the other patients are. */
export function personOf({ records, caller }: Request, user_id: string) {
  const doctor = records.doctors.get(user_id);
  const account = doctor
    ? undefined
    : records.patientAccounts.find(({ patient_id }) => patient_id === user_id);
  const patient = records.patients.get(user_id);
  const isOpen = caller.role !== 'patient' || caller.id === user_id;
  return {
    user_id,
    user_type: doctor ? '1' : '2',
    user_full_name: doctor ? nameWithoutPrefix(doctor) : (isOpen && account?.patient_name) || '',
    phone_no: (isOpen && (doctor ?? patient)?.phone_no) || '',
    user_email: (isOpen && (doctor?.email ?? patient?.login_email)) || '',
  };
}

export function commentRecord(request: Request, comment: PostComment) {
  const { user_full_name, user_type } = personOf(request, comment.user_id);
  return {
    comment_id: comment.id,
    comment: comment.comment,
    user_full_name,
    user_type,
    created_at: withOffset(comment.created_at),
    updated_at: withOffset(comment.updated_at ?? comment.created_at),
    is_edited: flagText(comment.updated_at !== undefined),
  };
}
