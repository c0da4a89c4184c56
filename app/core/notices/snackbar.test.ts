import { ask } from '@/core/requests/ask';
import { Snackbar, showSnackBar } from './snackbar';

afterEach(() => Snackbar.dismiss());

test.each<[any, string]>([
  [{ code: 7 }, 'Something went wrong'],
  [[{ code: 7 }], 'Something went wrong'],
  [['No name.', 'No number.'], 'No name. No number.'],
])('a refusal with the message %j reads "%s"', async (message, text) => {
  showSnackBar(message);
  expect(Snackbar.current()?.text).toBe(text);
  expect((await ask(async () => ({ statusCode: 500, message }))).message).toBe(text);
});
