import { testBackend } from '../testClient';

const { practice, call, tokenOf } = testBackend();

test("a like is the sender's own, and counts once", async () => {
  const [ananya, rohan] = [await tokenOf('9876500001'), await tokenOf('9876500002')];
  const { id } = practice.records.medicalUpdates.find(({ liked_by }) => liked_by.length === 0)!;
  const body = { journal_id: id, user_id: '2002', reaction: 'Like', med_type: 'med_for_you' };
  await call('POST api/v1/journals/reactions', body, ananya);
  await call('POST api/v1/journals/reactions', body, ananya);
  const { data } = await call('POST api/v1/journals/view_description', body, rohan);
  expect(data.Searched_article_description).toMatchObject([
    { reaction_count: 1, journal_reaction: { reaction: 'Undecided' } },
  ]);
});

test('a share with one wrong recipient reaches nobody', async () => {
  const token = await tokenOf('9876500001');
  const body = {
    journal_id: 1,
    share_type: 'sms',
    link: 'https://x/1',
    mobile: ['9845023817', '1'],
  };
  expect((await call('POST api/v1/journals/share_content', body, token)).statusCode).toBe(400);
  expect(practice.signIn.messages).toEqual([]);
});

test('staff register and join only with the right, and nobody for what is over', async () => {
  const token = await tokenOf('9876500011', 'staff');
  const [, ahead, over] = practice.records.webinars.all();
  const codeOf = async (operation: string, { id }: { id: string }) =>
    (await call(`POST doctor/${operation}`, { doctor_id: '2001', webinar_id: id }, token))
      .statusCode;
  expect(await codeOf('webinar-registration', ahead)).toBe(500);
  for (const staff of practice.records.staff.all()) {
    staff.permission = { register_for_upcoming_webinar_allow: true };
  }
  expect(await codeOf('webinar-registration', over)).toBe(500);
  expect(await codeOf('webinar-registration', ahead)).toBe(200);
  expect(ahead.registered_doctor_ids).toEqual(['2001']);
  expect(await codeOf('get-webinar-meeting-details', ahead)).toBe(403);
});
