import { isOk, saysNone } from '@/core/requests/ask';
import { UserData } from '@/core/session/userData';
import type { Worker, WorkerHandler } from '@/core/store/workers';
import {
  getAllSavedContentPEMPatient,
  pemContentCommentsPatient,
  pemContentLikesPatient,
  pemHealthContent,
  pemHealthContentKeywords,
  pemRecommendedPatientContent,
  pemRecommendedPatientContentKeywords,
  pemSavedContent,
  pemTrendingPatientContent,
  pemTrendingPatientContentKeywords,
} from '@/services/education';
import type { ReplyOf, ServiceReply } from '@/services/request';
import { isPost, type PEMPatientContentState, SET_PATIENT_CONTENT } from './patientFeedSlice';
import { setLikes } from './posts/edits';
import { listOf, type SharedContentRecord } from './records';
import {
  type FetchFace,
  SET_HEALTH_CONTENT,
  SET_HEALTH_KEYWORDS,
  SET_PATIENT_SAVED_CONTENT,
  SET_PEM_FETCH_FACE,
  SET_RC_CONTENT,
  SET_RC_KEYWORDS,
  SET_SAVED_CONTENT,
  SET_TOTAL_SAVED_CONTENT,
  SET_TP_CONTENT,
  SET_TP_KEYWORDS,
} from './slice';

export const FETCH_TP_CONTENT = 'FETCH_TP_CONTENT';
export const FETCH_TP_KEYWORDS = 'FETCH_TP_KEYWORDS';
export const FETCH_RP_CONTENT = 'FETCH_RP_CONTENT';
export const FETCH_RP_KEYWORDS = 'FETCH_RP_KEYWORDS';
export const FETCH_HEALTH_CONTENT = 'FETCH_HEALTH_CONTENT';
export const FETCH_HEALTH_KEYWORDS = 'FETCH_HEALTH_KEYWORDS';
export const FETCH_SAVED_CONTENT = 'FETCH_SAVED_CONTENT';
export const FETCH_PATIENT_SAVED_CONTENT = 'FETCH_PATIENT_SAVED_CONTENT';
export const FETCH_PATIENT_CONTENT_LIKES = 'FETCH_PATIENT_CONTENT_LIKES';
export const FETCH_PATIENT_CONTENT_COMMENTS = 'FETCH_PATIENT_CONTENT_COMMENTS';

/** What a screen may ask of a list: the chip that filters it, and the page size. */
interface ListQuery {
  keyword?: string;
  articles?: number;
}

type Fetch = [type: string, ask: (query: ListQuery) => Promise<ServiceReply>, put: string];

const section =
  (service: typeof pemTrendingPatientContent): Fetch[1] =>
  ({ keyword, articles }) =>
    service(keyword, true, articles);

const fetches: Fetch[] = [
  [FETCH_TP_CONTENT, section(pemTrendingPatientContent), SET_TP_CONTENT],
  [FETCH_TP_KEYWORDS, () => pemTrendingPatientContentKeywords(), SET_TP_KEYWORDS],
  [FETCH_RP_CONTENT, section(pemRecommendedPatientContent), SET_RC_CONTENT],
  [FETCH_RP_KEYWORDS, () => pemRecommendedPatientContentKeywords(), SET_RC_KEYWORDS],
  [FETCH_HEALTH_CONTENT, section(pemHealthContent), SET_HEALTH_CONTENT],
  [FETCH_HEALTH_KEYWORDS, () => pemHealthContentKeywords(), SET_HEALTH_KEYWORDS],
  [FETCH_SAVED_CONTENT, ({ articles }) => pemSavedContent(true, articles), SET_SAVED_CONTENT],
  [
    FETCH_PATIENT_SAVED_CONTENT,
    () => getAllSavedContentPEMPatient(true),
    SET_PATIENT_SAVED_CONTENT,
  ],
];

/** Loads the library's lists. A refusal empties a list; without an answer it stays as it was. */
export const PEMSaga: Worker = (host) => {
  for (const [type, ask, put] of fetches) {
    host.latest(type, async ({ payload }, run) => {
      const show = (face: FetchFace) =>
        run.dispatch({ type: SET_PEM_FETCH_FACE, payload: { [type]: face } });
      show('loading');
      const reply = await run.wait(ask(payload ?? {}).catch(() => null));
      if (reply === null) return show('failed');
      const isGood = isOk(reply);
      run.dispatch({ type: put, payload: isGood ? reply.response : [] });
      show(isGood || saysNone(reply) ? 'ready' : 'failed');
      if (type !== FETCH_SAVED_CONTENT) return;
      const total = (isGood && reply.total_article_count) || 0;
      run.dispatch({ type: SET_TOTAL_SAVED_CONTENT, payload: total });
    });
  }
};

/** Adds what a post's own request brings to the post, as the feed holds it by then. */
const completePost =
  <Reply extends ServiceReply>(
    ask: (postId: string | number) => Promise<Reply>,
    read: (reply: Reply, post: SharedContentRecord) => Partial<SharedContentRecord>,
  ): WorkerHandler =>
  async ({ payload }, run) => {
    const id = payload.item.doctor_shared_content_id;
    const reply = await run.wait(ask(id).catch(() => null));
    const { content }: PEMPatientContentState = run.getState().PEMPatientContentReducer;
    const post = content.find((each) => isPost(each, id));
    if (!reply || !post) return;
    const item = { ...post, ...read(reply, post) };
    run.dispatch({
      type: SET_PATIENT_CONTENT,
      payload: { item, index: payload.index, doctorSharedContentId: id },
    });
  };

const readLikes = (reply: ReplyOf<typeof pemContentLikesPatient>, post: SharedContentRecord) =>
  setLikes(post.doctor_shared_content_id, listOf(reply.like_details), UserData.user_id)(post);

/** Completes the posts of the patient's feed: each request runs to its end. */
export const PEMPatientSaga: Worker = (host) => {
  host.every(FETCH_PATIENT_CONTENT_LIKES, completePost(pemContentLikesPatient, readLikes));
  host.every(
    FETCH_PATIENT_CONTENT_COMMENTS,
    completePost(pemContentCommentsPatient, ({ comments }) => ({ comments: listOf(comments) })),
  );
};
