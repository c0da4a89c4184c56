import type { FileObj } from '@/components/documents/fileRecord';
import type { Id, PEMArticleRecord, PEMMediaRecord } from '../records';
import type { PEMShareContentState } from '../shareSlice';

/** What a post is made of. */
export interface Composition {
  selectedArticles: Pick<PEMArticleRecord, 'article_id'>[];
  media: PEMShareContentState['media'];
  description: string;
}

export const hasContent = ({ selectedArticles, media, description }: Composition): boolean =>
  description !== '' || selectedArticles.length > 0 || Boolean(media?.uri);

export const storedName = ({ name }: FileObj): string => name.replaceAll(' ', '-');

/** The service counts in kilobytes, from megabytes with two decimals. */
export const storedSize = ({ size }: FileObj): number => Number(size) * 1024;

export function uploadFormRequest(file: FileObj, file_size: number) {
  return {
    doc_title: storedName(file),
    file_size,
    thumbnail_file_size: file_size,
    thumbnail_title: storedName(file),
    use_case: 'upload-pem-content',
  };
}

/** Of a file that storage has taken, by the address that it answered with. */
export function mediaRecord(
  file: FileObj,
  location: string,
  isRecordedMedia: boolean,
): PEMMediaRecord {
  const address = location.replaceAll('%2F', '/');
  const media_path = address.slice(Math.max(0, address.indexOf('main_content')));
  return {
    media_name: storedName(file),
    media_path,
    media_size: storedSize(file),
    media_thumbnail_name: storedName(file),
    media_thumbnail_path: media_path.replace('main_content', 'thumbnail_content'),
    media_thumbnail_size: storedSize(file),
    media_thumbnail_type: file.type,
    media_type: file.type,
    uri: file.uri ?? '',
    isRecordedMedia,
  };
}

export function shareRequest(
  { selectedArticles, media, description }: Composition,
  patient_ids: Id[],
  specialization_id: string | undefined,
) {
  const picked = media?.uri && !media.isRecordedMedia ? media : undefined;
  const recorded = media?.uri && media.isRecordedMedia ? media : undefined;
  const shared_text = description.trim();
  return {
    article_ids: selectedArticles.map(({ article_id }) => article_id),
    is_article: selectedArticles.length > 0,
    is_media: picked !== undefined,
    is_recorded: recorded !== undefined,
    is_shared_text: shared_text !== '',
    media_name: picked?.media_name ?? '',
    media_path: picked?.media_path ?? '',
    media_size: picked?.media_size ?? '',
    media_thumbnail_name: picked?.media_thumbnail_name ?? '',
    media_thumbnail_path: picked?.media_thumbnail_path ?? '',
    media_thumbnail_size: picked?.media_thumbnail_size ?? '',
    media_thumbnail_type: picked?.media_thumbnail_type ?? '',
    media_type: picked?.media_type ?? '',
    patient_ids,
    recorded_media_name: recorded?.media_name ?? '',
    recorded_media_path: recorded?.media_path ?? '',
    recorded_media_size: recorded?.media_size ?? '',
    recorded_thumbnail_name: recorded?.media_thumbnail_name ?? '',
    recorded_thumbnail_path: recorded?.media_thumbnail_path ?? '',
    recorded_thumbnail_size: recorded?.media_thumbnail_size ?? '',
    recorded_thumbnail_type: recorded?.media_thumbnail_type ?? '',
    recorded_media_type: recorded?.media_type ?? '',
    shared_text,
    specialization_id,
  };
}

export type PEMShareRequest = ReturnType<typeof shareRequest>;

/** One article, shared straight from the library. */
export function articleShareRequest(
  article_id: Id,
  patient_ids: Id[],
  specialization_id: string | undefined,
): Partial<PEMShareRequest> {
  return {
    article_ids: [article_id],
    is_article: true,
    is_media: false,
    is_recorded: false,
    is_shared_text: false,
    patient_ids,
    recorded_media_name: '',
    recorded_media_path: '',
    recorded_media_size: '',
    recorded_media_type: '',
    shared_text: '',
    specialization_id,
  };
}
