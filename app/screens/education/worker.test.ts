import { waitFor } from '@testing-library/react-native';
import { setUserData } from '@/core/session/userData';
import { createStore } from '@/core/store/store';
import { setAuthHeader } from '@/services/headers';
import { env } from '@/services/settings';
import { createBackend } from '../../../backend/server';
import { SET_PATIENT_CONTENT } from './patientFeedSlice';
import * as worker from './worker';

const TRENDING = 'GET doctor/get-trending-patient-content';
const KEYWORDS = 'GET doctor/get-trending-patient-keywords';
const SAVED = 'GET doctor/get-saved-article-content';
const LIKES = 'GET patient/get-content-likes';
const COMMENTS = 'GET patient/get-content-comments';

const backend = createBackend({ port: 0 });
const { practice } = backend;
let store: ReturnType<typeof createStore>;

const dispatch = (type: string, payload?: object) => store.dispatch({ type, payload } as any);
const library = () => store.getState().PEMReducer;
const pause = (ms: number) => new Promise((next) => setTimeout(next, ms));
const until = (isSo: () => unknown) =>
  waitFor(() => expect(isSo()).toBeTruthy(), { timeout: 4000 });
const calls = () => practice.journal.calls;
function signIn(role: 'doctor' | 'patient', id: string) {
  setAuthHeader(practice.signIn.openSession({ role, id, name: '' }));
  setUserData({
    user_id: id,
    specialization_id: practice.records.doctors.get(id)?.specialization_id,
  });
}

beforeAll(async () => {
  await backend.start();
  env.pemPath = `${backend.url}/api/education/`;
});
afterAll(() => backend.stop());
beforeEach(() => {
  practice.reset({ busyDay: 5, largeClinic: 5 });
  store = createStore();
  signIn('doctor', '2001');
});

test('of two fetches of a list the newer counts, whichever answers last; other lists go on', async () => {
  practice.faults.add({ operation: TRENDING, times: 1, delay: 150 });
  dispatch(worker.FETCH_TP_CONTENT, { keyword: 'Diabetes' });
  dispatch(worker.FETCH_RP_CONTENT, { articles: 50 });
  await pause(50);
  dispatch(worker.FETCH_TP_CONTENT, { keyword: 'Fever' });
  await until(() => calls().length === 3 && library().trendingPatients.length);
  await pause(50);
  expect(library().trendingPatients.map(({ keywords }) => keywords[0])).toEqual(['Fever']);
  expect(library().recommendedPatients.length).toBeGreaterThan(3);

  const asked = calls().map(({ query }) => [query.keyword, query.articles_per_page]);
  expect(asked.sort()).toEqual([
    ['All', '50'],
    ['Diabetes', '3'],
    ['Fever', '3'],
  ]);
});

test('a refusal empties a list; without an answer it stays, and the fetch is known as failed', async () => {
  dispatch(worker.FETCH_SAVED_CONTENT);
  dispatch(worker.FETCH_TP_KEYWORDS);
  await until(() => library().totalSavedContent && library().trendingPatientsKeywords.length);
  const { trendingPatientsKeywords, totalSavedContent, savedContent } = library();
  expect(totalSavedContent).toBe(savedContent.length);
  expect(trendingPatientsKeywords[0].title).toBe('All');

  practice.faults.add({ operation: SAVED, reply: { statusCode: 401, response: savedContent } });
  practice.faults.add({ operation: KEYWORDS, times: 1, drop: true });
  dispatch(worker.FETCH_SAVED_CONTENT);
  dispatch(worker.FETCH_TP_KEYWORDS);
  await until(() => library().totalSavedContent === 0 && library().failedFetches.length);
  expect(library()).toMatchObject({
    savedContent: [],
    trendingPatientsKeywords,
    failedFetches: [worker.FETCH_TP_KEYWORDS],
  });
  dispatch(worker.FETCH_TP_KEYWORDS);
  expect(library().failedFetches).toEqual([]);
});

test.each([LIKES, COMMENTS])(
  'a post gets its likes and its comments when %s answers last',
  async (operation) => {
    signIn('patient', '4001');
    const [{ id, liked_by, comments }, quiet] = practice.records.sharedPosts.all();
    const posts = [id, quiet.id].map((each) => ({ doctor_shared_content_id: Number(each) }));
    const feed = () => store.getState().PEMPatientContentReducer.content;
    practice.faults.add({ operation, delay: 60 });
    dispatch(SET_PATIENT_CONTENT, posts);
    for (const [index, item] of posts.entries()) {
      dispatch(worker.FETCH_PATIENT_CONTENT_LIKES, { item, index });
      dispatch(worker.FETCH_PATIENT_CONTENT_COMMENTS, { item, index });
    }
    await until(() => feed().every((post) => post.like_details && post.comments));
    expect(feed()[0].like_details?.map(({ user_id }) => user_id)).toEqual(liked_by);
    expect(feed()[0].comments).toHaveLength(comments.length);
    expect(feed()[0].isLiked).toBe(true);
    expect(feed()[1]).toMatchObject({ like_details: [], comments: [], isLiked: false });
  },
);
