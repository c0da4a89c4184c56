import { http, testBackend } from '../testClient';

const { practice, call, tokenOf } = testBackend();
const SHARE = 'POST doctor/share-pem-content';

let doctor: string;
let patient: string;
beforeEach(async () => {
  doctor = await tokenOf('9876500001');
  patient = await tokenOf('9845023817', 'patient');
});

test('a share makes a post of each article and of the file, for its patients alone', async () => {
  const { records, storage } = practice;
  const [first, second] = records.articles.all();
  storage.put('main_content/1/a.mp4', 'video/mp4', Buffer.from('0123456789'), '2001');
  const body = {
    article_ids: [first.id, second.id],
    is_recorded: true,
    recorded_media_path: 'main_content/1/a.mp4',
    recorded_media_type: 'video/mp4',
    patient_ids: ['4001'],
    shared_text: 'For you',
  };
  await call(SHARE, body, doctor);
  const { article_feed } = await call(
    'GET patient/get-content-feeds?content_per_page=3',
    {},
    patient,
  );
  expect(article_feed).toMatchObject([
    { article_id: first.id, shared_text: 'For you', created_at: expect.stringMatching(/\+05:30$/) },
    { article_id: second.id, shared_text: 'For you' },
    { article_id: '', is_recorded: 'True', shared_text: 'For you' },
  ]);

  const view = `view-feed-content?doctor_shared_content_id=${article_feed[2].doctor_shared_content_id}`;
  const { feed_content_details } = await call(`GET patient/${view}`, {}, patient);
  const piece = await http.get(feed_content_details.doc_file_presigned_view[0], {
    headers: { range: 'bytes=2-4' },
    responseType: 'text',
  });
  expect([piece.status, piece.data]).toEqual([206, '234']);
  const strangers = [
    await call(`GET patient/${view}`, {}, await tokenOf('9845011246', 'patient')),
    await call(`GET doctor/${view}`, {}, await tokenOf('9876500002')),
  ];
  expect(strangers.map(({ statusCode }) => statusCode)).toEqual([404, 404]);
});

test.each([
  ['nothing', { shared_text: ' ' }, 400],
  ['nobody', { patient_ids: [] }, 400],
  ['a stranger', { patient_ids: ['4001', '999'] }, 404],
  [
    'a file that the doctor has not stored',
    { is_media: true, media_path: 'education/knee.png' },
    400,
  ],
])('a share of %s is refused', async (_what, facts, code) => {
  const before = practice.records.sharedPosts.all().length;
  const reply = await call(SHARE, { patient_ids: ['4001'], shared_text: 'x', ...facts }, doctor);
  expect([reply.statusCode, practice.records.sharedPosts.all().length]).toEqual([code, before]);
});

test('a patient is refused in the body only, and learns nothing of other patients', async () => {
  expect(await call('GET doctor/get-trending-patient-content', {}, patient)).toMatchObject({
    http: 200,
    statusCode: 403,
  });
  const [{ id }] = practice.records.sharedPosts.all();
  const { like_details } = await call(
    `GET patient/get-content-likes?doctor_shared_content_id=${id}`,
    {},
    patient,
  );
  expect(like_details[0]).toMatchObject({
    user_id: '4002',
    user_full_name: '',
    phone_no: '',
    user_email: '',
  });
});

test('a clinic’s desk shares only with whom the doctor knows there', async () => {
  const { records } = practice;
  const [article] = records.articles.all();
  const link = records.instantLinks.all()[0];
  const invite = (patient_id: string, clinic_id: string) =>
    records.instantLinks.add({
      ...{ ...link, id: patient_id, doctor_id: '2001' },
      ...{ patient_id, clinic_id },
    });
  invite('at-the-clinic', '610001');
  invite('at-home', '');
  const desk = await tokenOf('9876500012', 'staff');
  const share = (...patient_ids: string[]) =>
    call(SHARE, { article_ids: [article.id], patient_ids }, desk);
  expect(await share('at-the-clinic', 'at-home')).toMatchObject({ statusCode: 404 });
  expect(await share('at-the-clinic')).toMatchObject({ statusCode: 200 });
});
