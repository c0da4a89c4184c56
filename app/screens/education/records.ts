/** Records of the patient-education service. Its yes and no are texts, read with `parseBoolean`. */

type Id = string | number;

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

export interface PEMKeywordRecord {
  title: string;
  /** Articles that carry it. */
  count: number;
}

export interface ContentPersonRecord {
  user_id: Id;
  user_full_name: string;
  /** "2" for a patient. */
  user_type: Id;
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
}

/** A row of the patient picker, or only the id when the patient is given. */
export interface RecipientRecord {
  patient_id: Id;
  patient_dob?: string;
  user_full_name?: string;
  patient_phone_no?: string;
  registered_phone_no?: string;
  [field: string]: unknown;
}
