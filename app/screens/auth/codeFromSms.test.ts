import { codeFromSms } from './codeFromSms';

test.each([
  ['OTP is 482913 for login', '482913'],
  ['Your OTP is 482913', null],
  ['OTP is 48291', null],
  ['OTP is 4829l3 for login', null],
])('%s', (body, code) => {
  expect(codeFromSms(body)).toBe(code);
});
