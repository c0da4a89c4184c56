import { Snackbar } from '@/core/notices/snackbar';
import { pemContentFeeds } from '@/services/education';
import { testPractice, until } from '../../../../tests/testPractice';
import type { PostEdit } from '../params';
import type { ContentPersonRecord, SharedContentRecord } from '../records';
import { completePost, postActions } from './doctorPosts';
import { publicName, sharedWithName } from './postRules';

const { practice, signedInAs } = testPractice();
const refusal = { reply: { statusCode: 500, message: 'Not now' } };

let posts: SharedContentRecord[];
const edit = (change: PostEdit) => {
  posts = posts.map(change);
};
const actions = postActions({ edit, remove: () => {}, likedText: 'Liked' });
const idOfFirst = () => posts[0].doctor_shared_content_id;

beforeEach(async () => {
  await signedInAs('doctor');
  posts = (await pemContentFeeds(false, 2, 1)).article_feed;
  await completePost(posts[0], edit);
  await until(() => posts[0].comments && posts[0].like_details);
});

test.each([
  ['POST doctor/add-content-like', () => actions.likeArticle(posts[0])],
  ['POST doctor/remove-saved-article-content', () => actions.switchSaved(posts[0])],
  [
    'PUT doctor/edit-content-comment',
    () => actions.editCommentApi(idOfFirst(), posts[0].comments![0].comment_id, 'x'),
  ],
  ['PUT doctor/update-shared-content', () => actions.editPostApi(idOfFirst(), 'x')],
  ['POST doctor/add-content-comment', () => actions.addComment(idOfFirst(), 'x')],
])('a refused %s leaves the post as it was, and is said', async (operation, act) => {
  const before = posts[0];
  practice.faults.add({ operation, ...refusal });
  await act();
  expect(posts[0]).toEqual({ ...before, article_bookmarked: expect.stringMatching(/^true$/i) });
  expect(Snackbar.current()?.text).toBe('Not now');
});

test('an article that was saved already counts as saved', async () => {
  edit((post) => ({ ...post, article_bookmarked: 'False' }));
  await actions.switchSaved(posts[0]);
  expect([posts[0].article_bookmarked, Snackbar.current()?.text]).toEqual([
    'true',
    'Article is already saved',
  ]);
});

test('of two quick deletions each takes its own comment', async () => {
  const [first, second, third] = posts[0].comments!;
  await Promise.all(
    [first, second].map(({ comment_id }) => actions.delCommentApi(idOfFirst(), comment_id)),
  );
  expect(posts[0].comments).toEqual([third]);
});

test('likes that were asked for before a like do not take it away', async () => {
  practice.faults.add({
    operation: 'GET doctor/get-content-likes',
    delay: 100,
    reply: { statusCode: 200, like_details: [{ user_id: 4001 }] },
  });
  void completePost(posts[1], edit);
  await actions.likeArticle(posts[1]);
  await until(() => posts[1].like_details?.length === 2);
  expect(posts[1].isLiked).toBe(true);
  expect(publicName(posts[1].like_details![1])).toBe('Dr. Ananya Iyer');
});

test.each([
  [[], ''],
  [[{ user_full_name: 'Asha' }], 'Asha  '],
  [[{ user_email: 'a@b.example', phone_no: '+91' }, {}, {}], 'a@b.example and 2 others '],
  [[{ user_full_name: '', phone_no: '+9198' }], '+9198  '],
])('shared with %j', (people, line) => {
  expect(sharedWithName(people as ContentPersonRecord[])).toBe(line);
});
