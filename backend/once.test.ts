/** @jest-environment node */
import { testBackend } from './testClient';

const { practice, call, tokenOf, lastCode } = testBackend();
const SEND = 'POST doctor/send-sms';
const SHARE = 'POST doctor/share-pem-content';

const message = { message_body: 'Sugar test on Friday', request: [{ patient_id: '4001' }] };
const post = { patient_ids: ['4001'], shared_text: 'Drink more water' };
const ravi = { staff_phone_no: '+919123456780', staff_first_name: 'Ravi' };

test('what is sent twice comes once', async () => {
  const token = await tokenOf('9876500001');
  const { staff, sentMessages, sharedPosts } = practice.records;
  const ownPost = sharedPosts.find(({ doctor_id }) => doctor_id === '2001')!;
  const comment = { doctor_shared_content_id: ownPost.id, comment: 'Come on Friday' };
  const journal = { journal_id: 1, share_type: 'sms', link: 'https://x/1', mobile: ['9845023817'] };
  await call('POST doctor/staff-addition-rev1', { ...ravi, doctor_id: '2001' }, token);
  const requests = [
    [SEND, message, () => sentMessages.all()],
    [SHARE, post, () => sharedPosts.all()],
    ['POST doctor/staff-verification', { ...ravi, OTP: lastCode() }, () => staff.all()],
    ['POST doctor/add-content-comment', comment, () => ownPost.comments],
    ['POST api/v1/journals/share_content', journal, () => practice.signIn.messages],
  ] as const;
  for (const [operation, body, all] of requests) {
    const before = all().length;
    const first = await call(operation, body, token);
    expect([200, 201]).toContain(first.statusCode);
    expect(await call(operation, body, token)).toEqual(first);
    expect(all().length).toBe(before + 1);
  }
});

test('what is meant to be sent again is sent', async () => {
  const token = await tokenOf('9876500001');
  const { sentMessages, sharedPosts } = practice.records;
  const before = sentMessages.all().length;
  await call(SEND, message, token);
  await call(SEND, message, await tokenOf('9876500011', 'staff'));
  practice.clock.moveBy(61_000);
  await call(SEND, message, token);
  expect(sentMessages.all().length).toBe(before + 3);

  await call(SHARE, post, token);
  const [{ id }] = sharedPosts.all().slice(-1);
  await call('POST doctor/delete-shared-content', { doctor_shared_content_id: id }, token);
  await call(SHARE, post, token);
  expect(sharedPosts.all().at(-1)?.shared_text).toBe(post.shared_text);
});
