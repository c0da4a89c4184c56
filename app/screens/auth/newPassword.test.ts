import { canContinue, type NewPasswordForm, type Purpose, passwordErrors } from './newPassword';

const TOO_SHORT = 'Password should be atleast 6 characters.';
const DIFFERENT = 'New Password and Confirm Password should be same.';

const form = (changes: Partial<NewPasswordForm>): NewPasswordForm => ({
  phone: '9876543210',
  code: '482913',
  password: 'secret',
  confirmation: 'secret',
  presses: 1,
  ...changes,
});

test.each([
  ['secret', 'secret', '', ''],
  ['secre', 'secre', TOO_SHORT, TOO_SHORT],
  ['secret', 'Secret', '', DIFFERENT],
  ['secret', '', '', DIFFERENT],
])('%s, repeated as %s', (password, confirmation, first, second) => {
  expect(passwordErrors(form({ password, confirmation }))).toEqual({
    password: first,
    confirmation: second,
  });
});

test.each<[Purpose['side'], boolean, Partial<NewPasswordForm>, boolean]>([
  ['doctor', false, { confirmation: '' }, false],
  ['patient', false, { confirmation: '' }, true],
  ['doctor', true, { code: '48291' }, false],
  ['pharmacist', false, { presses: 17 }, false],
  ['doctor', false, { presses: 17 }, true],
])(
  'a %s with a new account (%s) and %j can go on: %s',
  (side, isNewAccount, changes, isPossible) => {
    expect(canContinue({ side, isNewAccount }, form(changes))).toBe(isPossible);
  },
);
