import type { RateScreenParams } from '@/screens/consultation/params';
import type { Id, PEMArticleRecord, RecordedMediaRecord, SharedContentRecord } from './records';
import type { SectionName } from './sections';

/** With one of the four flags, the post is for the one patient who is given. */
export interface ConsultationEntry {
  isFromConsultation?: boolean;
  isFromAfterConsultation?: boolean;
  isFromApptHistory?: boolean;
  isFromPatientDetails?: boolean;
  patient_id?: Id;
  /** These two are only handed on to the rating. */
  appointment?: RateScreenParams['appointment'];
  isOnHold?: boolean;
}

export interface ArticlePickerParams extends ConsultationEntry {
  /** Callers say these; the screen is the same with and without them. */
  doNotNavigate?: boolean;
  isDoctor?: boolean;
}

export interface ComposerParams extends ConsultationEntry {
  /** Opens the choice of a file at once. */
  isMedia?: boolean;
  /** Opens the choice of a recording at once. */
  isRecording?: boolean;
}

export interface CompleteListParams {
  selectedScreen: SectionName;
  isFromPatient?: boolean;
  isFromViewAll?: boolean;
}

export interface ArticleParams {
  item: Pick<PEMArticleRecord, 'article_id'>;
  category?: SectionName;
  isFromPatient?: boolean;
  /** The article alone, without related ones. */
  isFromSearch?: boolean;
  isDeepLinking?: boolean;
  isFromViewAll?: boolean;
  /** Reloads the patient's list that the article was opened from; a link gives only a flag. */
  fetchAll?: (() => void) | boolean;
}

/** Without parameters the patients are chosen for the composer. */
export type PatientPickerParams =
  | { isShareNVR: true; item: Pick<PEMArticleRecord, 'article_id'> }
  | { isShareMyContent: true; item: Pick<SharedContentRecord, 'doctor_shared_content_id'> };

/** Gives a post that it doesn't concern back as it is. */
export type PostEdit = (post: SharedContentRecord) => SharedContentRecord;

export interface PostParams {
  item: SharedContentRecord;
  /** Makes a change of the post's page in the feed, which tells the page of it and of its own ones. */
  updateContentFeed?: (edit: PostEdit) => void;
  delPost?: (postId: Id) => void;
}

export interface RecorderParams {
  isAudio: boolean;
  uploadMedia: (file: RecordedMediaRecord) => void;
}
