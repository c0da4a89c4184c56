import type { MedType } from './records';
import type { WebinarRecord } from './webinarRecords';

export interface ArticleParams {
  journal_id: number | string;
  /** Heads the suggestions. */
  viewMoreTitle: string;
  med_type: MedType;
  isFromDeeplink?: boolean;
}

export interface WebinarParams {
  webinar_id: WebinarRecord['webinar_id'];
}

export interface WebinarDetailsParams extends WebinarParams {
  isPastAppointment: boolean;
  /** The doctor has not registered. */
  isPersistingRegisterState: boolean;
  /** Callers say these; the screen goes by the details that it loads. */
  isShowJoinNow?: boolean;
  webinar_link?: string;
}

/** An article as one of a section. */
export const articleParams = (journal_id: number, med_type: MedType): ArticleParams => ({
  journal_id,
  viewMoreTitle: med_type === 'med_for_you' ? 'More Med For You' : 'More Med of the Day',
  med_type,
});
