import { ask } from './ask';
import { overStored } from './overStored';

test('what cannot be read is not saved, and says why', async () => {
  const send = jest.fn(async () => ({ statusCode: 200 }));
  const save = overStored(
    (need) => need(async () => ({ statusCode: 500, message: 'The records are busy' })),
    send,
  );
  const answer = await ask(save, { say: false });
  expect(answer).toMatchObject({ ok: false, message: 'The records are busy' });
  expect(send).not.toHaveBeenCalled();
});
