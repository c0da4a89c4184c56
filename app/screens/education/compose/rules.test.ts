import { getFileObj } from '@/components/documents/fileRecord';
import type { PEMArticleRecord } from '../records';
import { picksAfter, shownArticles } from './picks';
import { matching, patientIdsOf, toggled } from './recipients';
import { hasContent, mediaRecord, shareRequest } from './shareRequest';

const article = (article_id: number | string) => ({ article_id }) as PEMArticleRecord;

test('picks stand first, in the order of picking, and a fourth finds no room', () => {
  const touch = (...ids: (number | string)[]) =>
    ids.reduce<PEMArticleRecord[]>((picks, id) => picksAfter(picks, article(id))!, []);
  const shown = (picks: PEMArticleRecord[], source = [1, 2, 3, 4, 5]) =>
    shownArticles(picks, source.map(article)).map(({ article_id }) => article_id);

  expect(shown(touch(4, 2))).toEqual([4, 2, 1, 3, 5]);
  expect(shown(touch(4, 2, '4'))).toEqual([2, 1, 3, 4, 5]);
  expect(shown(touch(4, 2, 4), [5, 2, 6])).toEqual([2, 5, 6]);
  expect(picksAfter(touch(1, 2, 3), article(4))).toBeUndefined();
  expect(shown(touch(1, 2, 3, 2, 4), [])).toEqual([1, 3, 4]);
});

test('members of a family are chosen one by one, and their id is sent once', () => {
  const [ab, ba, bab, ce] = [
    { patient_id: 1, user_full_name: 'Ab' },
    { patient_id: 2, user_full_name: 'Ba' },
    { patient_id: 2, user_full_name: 'Bab' },
    { patient_id: 3, user_full_name: 'Ce', registered_phone_no: '+919845' },
  ];
  const rows = [ab, ba, bab, ce, { patient_id: 4 }];
  const allFound = matching(rows, 'ba');
  expect(patientIdsOf(toggled(allFound, ab))).toEqual([2, 1]);
  expect(toggled(allFound, { ...ba })).toEqual([bab]);
  expect(matching(rows, '984')).toEqual([ce]);
  expect(matching(rows, '')).toEqual(rows);
});

const xRay = getFileObj({
  name: 'X ray 1.png',
  size: 2_500_000,
  type: 'image/png',
  uri: 'file:///x',
});
const LOCATION = 'https://storage.example/pem%2Fmain_content%2F77%2FX-ray-1.png';

test('a stored file is named by the address that storage answered with', () => {
  expect(mediaRecord(xRay, LOCATION, false)).toMatchObject({
    media_name: 'X-ray-1.png',
    media_path: 'main_content/77/X-ray-1.png',
    media_thumbnail_path: 'thumbnail_content/77/X-ray-1.png',
    media_size: 2437.12,
  });
  expect(mediaRecord(xRay, 'https://s.example/a%2Fb', false).media_path).toBe(
    'https://s.example/a/b',
  );
});

test.each([
  ['a picked file', mediaRecord(xRay, LOCATION, false), 'is_media', 'media_'],
  ['a recording', mediaRecord(xRay, LOCATION, true), 'is_recorded', 'recorded_'],
])('%s fills its own eight fields and no others', (_what, media, flag, start) => {
  const body = shareRequest({ selectedArticles: [], media, description: '' }, [], undefined);
  const filled = Object.entries(body).filter(([, value]) => value && !Array.isArray(value));
  const [first, ...fields] = filled.map(([name]) => name);
  expect(first).toBe(flag);
  expect(fields.map((name) => name.startsWith(start))).toEqual(Array(8).fill(true));
});

test('blanks count as content, and go out as no text', () => {
  const post = { selectedArticles: [], media: {}, description: '  ' };
  expect([hasContent(post), hasContent({ ...post, description: '' })]).toEqual([true, false]);
  expect(shareRequest(post, [1], '7')).toMatchObject({
    is_shared_text: false,
    shared_text: '',
    is_media: false,
  });
});
