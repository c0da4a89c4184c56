import {
  askForCode,
  canContinue,
  chooseCode,
  choosePassword,
  emptyLoginForm,
  type LoginForm,
  typePhone,
} from './loginForm';
import { readAnswer } from './readAnswer';

const form = (changes: Partial<LoginForm>): LoginForm => ({ ...emptyLoginForm, ...changes });
const byCode = form({ mode: 'otp', phone: '9876543210', code: '482913', isCodeSent: true });

test.each<[string, LoginForm, 'doctor' | 'pharmacist', boolean]>([
  ['a short number', form({ phone: '987654321', password: 'secret' }), 'doctor', false],
  ['a short password', form({ phone: '9876543210', password: 'secre' }), 'doctor', false],
  ['number and password', form({ phone: '9876543210', password: 'secret' }), 'doctor', true],
  ['five digits of a code', { ...byCode, code: '48291' }, 'doctor', false],
  ['a code', byCode, 'doctor', true],
  ['a missing first password', { ...byCode, needsPassword: true }, 'pharmacist', false],
  ['the sixteenth press', { ...byCode, presses: 16 }, 'pharmacist', true],
  ['a press too many', { ...byCode, presses: 17 }, 'pharmacist', false],
  ['as many presses of a doctor', { ...byCode, presses: 17 }, 'doctor', true],
])('with %s', (_name, given, side, isPossible) => {
  expect(canContinue(given, side)).toBe(isPossible);
});

test('a new code gives a pharmacist new presses', () => {
  expect(askForCode({ ...byCode, presses: 17 }, 'pharmacist')).toMatchObject({
    presses: 1,
    role: 'pharmacist',
    code: '',
  });
  expect(askForCode({ ...byCode, presses: 9 }, 'pharmacist').presses).toBe(9);
});

test('another number forgets what was known of the last one; letters are not taken', () => {
  const known = { ...byCode, role: 'staff', isUnregistered: true, hasPhoneError: true } as const;
  expect(typePhone(known, '98765x')).toBe(known);
  expect(typePhone(known, '987')).toEqual(form({ mode: 'otp', phone: '987', code: '482913' }));
});

test('each way to log in forgets what was entered for the other', () => {
  expect(choosePassword({ ...byCode, isCodeWrong: true })).toEqual(form({ phone: byCode.phone }));
  expect(chooseCode(form({ password: 'x', hasPasswordError: true }), 'doctor')).toEqual(
    form({ mode: 'otp' }),
  );
});

test.each(['doctor', 'staff', 'patient'] as const)(
  'a wrong proof of a %s is never passed over',
  (role) => {
    for (const way of ['password', 'otp'] as const) {
      expect([510, 513, 429].map((code) => readAnswer(role, way, code))).toEqual([
        'wrong',
        'wrong',
        'refused',
      ]);
    }
  },
);
