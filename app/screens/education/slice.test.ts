import type { Action } from '@/core/store/action';
import { PEMPatientContentReducer, SET_PATIENT_CONTENT } from './patientFeedSlice';
import { PEMReducer, SET_SAVED_CONTENT, SET_TP_CONTENT, SET_TP_SELECTED_KEYWORDS } from './slice';

const run = (...actions: Action[]) =>
  actions.reduce(PEMReducer, PEMReducer(undefined, { type: 'start' }));

test('a list is kept whole and cut short, and each setting of a list is signalled', () => {
  const articles = [5, 3, 4, 1, 2].map((article_id) => ({ article_id }));
  const one = run({ type: SET_TP_CONTENT, payload: articles });
  expect(one.trendingPatients).toEqual(articles);
  expect(one.short_tp_content).toEqual(articles.slice(0, 3));
  expect(one.loadListAgain).toBe(false);

  const few = articles.slice(0, 2);
  const two = PEMReducer(one, { type: SET_SAVED_CONTENT, payload: few });
  expect([two.savedContent, two.short_saved_content]).toEqual([few, few]);
  expect(two.loadListAgain).toBe(true);
  // A reply without its list takes nothing away.
  expect(PEMReducer(two, { type: SET_SAVED_CONTENT })).toBe(two);
});

test('a reset leaves nothing of the last visit', () => {
  const visited = run(
    { type: SET_TP_SELECTED_KEYWORDS, payload: 'Heart' },
    { type: 'SET_SELECTED_CONTENT_TAB', payload: 1 },
    { type: 'SET_TOTAL_SAVED_CONTENT', payload: 4 },
    { type: 'RELOAD_MY_CONTENT' },
    { type: 'RESET_PEM' },
  );
  expect(visited).toEqual(run());
});

test.each([
  ['the same id as a text', { doctorSharedContentId: '7', index: 0 }, ['new', 'other']],
  ['an id that is not in the feed', { doctorSharedContentId: 9, index: 0 }, ['old', 'other']],
  ['no position', { doctorSharedContentId: 7 }, ['old', 'other']],
])('an update of a post with %s', (_what, update, texts) => {
  const post = (doctor_shared_content_id: number, shared_text: string) => ({
    doctor_shared_content_id,
    shared_text,
  });
  const feed = [post(7, 'old'), post(8, 'other')];
  const state = [feed, { ...update, item: post(7, 'new') }].reduce(
    (held, payload) => PEMPatientContentReducer(held, { type: SET_PATIENT_CONTENT, payload }),
    PEMPatientContentReducer(undefined, { type: 'start' }),
  );
  expect(state.content.map(({ shared_text }) => shared_text)).toEqual(texts);
});
