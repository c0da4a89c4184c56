import { camalize, parseBoolean } from '@/core/text';
import type { MediaProps } from '../media/MediaContentPEM';
import { mediaKind } from '../media/mediaKind';
import {
  type ContentPersonRecord,
  type FeedContentDetails,
  listOf,
  type SharedContentRecord,
} from '../records';

const PATIENT = '2';

/** The first of those who got a post, and how many others did. */
export function sharedWithName(people: ContentPersonRecord[] | undefined): string {
  const [first, ...others] = listOf(people);
  if (!first) return '';
  const name = first.user_full_name || first.user_email || first.phone_no;
  return `${name ? `${name} ` : ''}${others.length > 0 ? `and ${others.length} others ` : ' '}`;
}

/** In lists and above comments a patient stays without a name. */
export function publicName(
  person: Pick<ContentPersonRecord, 'user_full_name' | 'user_type'>,
): string {
  const { user_full_name, user_type } = person;
  return String(user_type) === PATIENT || !user_full_name ? '' : `Dr. ${camalize(user_full_name)}`;
}

/** A name without a middle one comes with two blanks in its place. */
export const doctorTitle = (name: string | null | undefined): string =>
  `Dr. ${camalize((name ?? '').replace('  ', ' '))}`;

export const phoneLine = (phone_no: string | null | undefined): string =>
  (phone_no ?? '').replace('+91', '+91 ');

const thumbnailOf = (post: SharedContentRecord): string | undefined =>
  listOf(
    post.article_id ? post.article_media_file_presigned_view : post.doc_file_presigned_view,
  )[0];

/** What stands for a post's article or file in a feed; undefined for words alone. */
export function feedPicture(post: SharedContentRecord) {
  if (!post.article_id && listOf(post.doc_file_presigned_view).length === 0) return undefined;
  const hasArticleMedia = listOf(post.article_media_file_presigned_view).length > 0;
  const kind = mediaKind(hasArticleMedia ? post.article_media_file_type : post.doc_file_type);
  return {
    uri: thumbnailOf(post),
    isAudio: kind === 'Audio',
    isPlayable: parseBoolean(post.is_recorded) || kind === 'Video',
  };
}

/** The article or file on a post's own page. */
export function attachmentOf(
  post: SharedContentRecord,
  details: FeedContentDetails,
): MediaProps | undefined {
  const src =
    details.media_presigned_view ||
    listOf(details.article_media_file_presigned_view)[0] ||
    listOf(details.doc_file_presigned_view)[0] ||
    '';
  if (!details.article_id && !src) return undefined;
  return {
    src,
    mediaType: details.media_file_type || details.doc_file_type,
    name: details.media_name || details.article_media_file_name || details.doc_file_name || '',
    thumbnail: thumbnailOf(post),
  };
}
