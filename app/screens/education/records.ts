/** Records of the patient-education service. Its yes and no are texts, read with `parseBoolean`. */

export type Id = string | number;

export interface PEMArticleRecord {
  article_id: Id;
  article_title: string;
  keywords: string[];
  /** The signed-in user has saved it. */
  bookmarked: string;
  thumbnail_presigned_view: string;
  /** The first is the picture of an article's row. */
  article_media_presigned_url: string[];
}

/** An article as its own page gets it. */
export interface ArticleDetailRecord extends PEMArticleRecord {
  article_description: string;
  article_bookmarked: string;
  media_presigned_view: string;
  media_file_type: string;
  media_name: string;
}

export interface PEMKeywordRecord {
  title: string;
  /** Articles that carry it. */
  count: number;
}

export interface ContentPersonRecord {
  user_id: Id;
  user_full_name: string;
  /** "2" for a patient. */
  user_type?: Id;
  phone_no: string;
  user_email?: string;
}

export interface ContentCommentRecord {
  comment_id: Id;
  comment: string;
  user_full_name: string;
  /** "2" for a patient. */
  user_type: Id;
  created_at: string;
  updated_at: string;
  is_edited: string;
}

/** A post that a doctor has shared with patients. */
export interface SharedContentRecord {
  doctor_shared_content_id: Id;
  shared_text: string;
  article_id?: Id;
  article_title: string;
  article_bookmarked: string;
  article_media_file_presigned_view: string[];
  article_media_file_type: string;
  doc_file_presigned_view: string[];
  doc_file_type: string;
  is_recorded: string;
  created_at: string;
  doctor_full_name: string;
  doctor_profile_picture_url: string[];

  /** Fetched for each post by itself. */
  shared_details?: ContentPersonRecord[];
  like_details?: ContentPersonRecord[];
  isLiked?: boolean;
  comments?: ContentCommentRecord[];
}

/** What a post's own page gets of its article or file. */
export interface FeedContentDetails {
  article_id?: Id;
  media_file_type?: string;
  doc_file_type?: string;
  media_presigned_view?: string;
  article_media_file_presigned_view?: string[];
  doc_file_presigned_view?: string[];
  media_name?: string;
  article_media_file_name?: string;
  doc_file_name?: string;
}

export interface FollowUpDoctorRecord {
  user_full_name: string;
  speciality: string;
  profile_picture_presigned_url: string[];
  /** Ends in the doctor's short code. */
  slug_url: string;
}

export interface RecordedMediaRecord {
  path: string;
  name: string;
  type: 'video/mp4' | 'audio/mpeg';
  /** In bytes. */
  size: number;
}

/** The file of a post that is being written, once it lies in storage. */
export interface PEMMediaRecord {
  media_name: string;
  media_path: string;
  media_size: number;
  media_type: string;
  media_thumbnail_name: string;
  media_thumbnail_path: string;
  media_thumbnail_size: number;
  media_thumbnail_type: string;
  /** On this device, for the preview. */
  uri: string;
  /** Made with the recorder, not picked. */
  isRecordedMedia: boolean;
}

/** A row of the patient picker, or only the id when the patient is given. */
export interface PEMRecipientRecord {
  patient_id: Id;
  patient_dob?: string;
  user_full_name?: string;
  patient_phone_no?: string;
  registered_phone_no?: string;
}

/** A list of a reply, which may be missing or null. */
export const listOf = <Row>(value: readonly Row[] | null | undefined): Row[] =>
  Array.isArray(value) ? value : [];
