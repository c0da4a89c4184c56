export type ArticleSection = 'trending' | 'recommended' | 'health';

/** An article of the library that doctors share with patients. */
export interface Article {
  id: string;
  article_title: string;
  keywords: string[];
  sections: ArticleSection[];
  /** For whose patients it is recommended; all when empty. */
  specializations: string[];
  /** Doctors and patients who keep it, the latest last. */
  saved_by: string[];
}

/** What a doctor has shared with patients: words, an article, or both. */
export interface SharedPost {
  id: string;
  doctor_id: string;
  patient_ids: string[];
  shared_text: string;
  article_id: string;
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
  updated_at: string;
}
