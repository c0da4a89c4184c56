export type ArticleSection = 'trending' | 'recommended' | 'health';

export interface PostFile {
  /** In storage. */
  key: string;
  name: string;
  type: string;
}

/** An article of the library that doctors share with patients. */
export interface Article {
  id: string;
  article_title: string;
  article_description: string;
  keywords: string[];
  /** Storage key of its picture. */
  cover: string;
  /** The article itself: a picture, a leaflet or a film. */
  media: PostFile;
  sections: ArticleSection[];
  /** For whose patients it is recommended; all when empty. */
  specializations: string[];
  /** Doctors and patients who keep it, the latest last. */
  saved_by: string[];
}

/** What a doctor has shared with patients: words, an article or a file, or words with one of the two. */
export interface SharedPost {
  id: string;
  doctor_id: string;
  patient_ids: string[];
  shared_text: string;
  article_id: string;
  file?: PostFile & { is_recorded: boolean };
  created_at: string;
  /** Doctors and patients, in the order of their likes. */
  liked_by: string[];
  /** The latest first. */
  comments: PostComment[];
}

export interface PostComment {
  id: string;
  user_id: string;
  comment: string;
  created_at: string;
  /** Absent until it is edited. */
  updated_at?: string;
}
