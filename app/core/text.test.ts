import { stringNumberRegex, twoDecimalRegex } from './constants';
import {
  addDotToDoctorNamePrefix,
  camalize,
  camelCaseName,
  decimalToFraction,
  formatNumber,
  getHighlitedText,
  getInitials,
  IstLetterCapStr,
  isEmptyObject,
  isNumeric,
  isValidEmail,
  isValidPhoneNumberTenDigit,
  isValidPincode,
  nestedConditionalFunction,
  parseBoolean,
  replaceBreak,
  sanitizeMobileNo,
  toTitleCase,
  validateEmail,
  validatePhoneNumber,
} from './text';

test.each<[(value: any) => boolean, accepted: unknown[], refused: unknown[]]>([
  [validatePhoneNumber, ['5123456789', '+919123456789'], ['4123456789', '912345678', undefined]],
  [
    isValidPhoneNumberTenDigit,
    ['6123456789'],
    ['5123456789', '+919123456789', '61234567890', null],
  ],
  [isValidPincode, ['560001', 560001], ['012345', '5600011', '']],
  [
    isValidEmail,
    ['A.b-c@clinic.co.in', 'a_1@x.com'],
    ['a@x.info', '.a@x.com', 'a..b@x.com', 'a@x', 'a b@x.com', undefined],
  ],
  [
    validateEmail,
    ['A.b-c@clinic.co.in', 'a@x.info', 'a+b@x.com', '"a b"@x.com', 'a@[10.0.0.1]'],
    ['.a@x.com', 'a..b@x.com', 'a@x.c', 'a,b@x.com', 'a@b@x.com', '@x.com', null],
  ],
  [isNumeric, ['-12', '007', 5], ['1.5', '+1', '', undefined]],
  [parseBoolean, ['TRUE', 'T', '1', 1, true], ['yes', '', 'false', '0', 0, false, null, undefined]],
  [isEmptyObject, [null, 'abc', 3, {}], [[], { a: undefined }]],
])('%p', (check, accepted, refused) => {
  expect(accepted.filter((value) => !check(value))).toEqual([]);
  expect(refused.filter(check)).toEqual([]);
});

test('patterns of fields', () => {
  const amounts = ['12.', '.5', '12.34', '', '12.345', '1.2.3', 'a'];
  expect(amounts.filter((amount) => twoDecimalRegex.test(amount))).toEqual(amounts.slice(0, 4));
  const ids = ['SNJ0045', 'a_1', '7', 'SNJ', 'SN 1'];
  expect(ids.filter((id) => stringNumberRegex.test(id))).toEqual(ids.slice(0, 2));
});

test.each<[(...values: any[]) => unknown, given: unknown[], shown: unknown]>([
  [toTitleCase, ['gENERAL  pHYSICIAN'], 'General  Physician'],
  [toTitleCase, [null], ''],
  [toTitleCase, ['60,000 IU ONCE'], '60,000 IU Once'],
  [toTitleCase, ['ﬂuconazole 150 MG at once'], 'Fluconazole 150 MG At Once'],
  [IstLetterCapStr, ['ﬂuconazole'], 'Fluconazole'],
  [IstLetterCapStr, ['dr X'], 'Dr X'],
  [IstLetterCapStr, ['eGFR'], 'eGFR'],
  [IstLetterCapStr, ['µg, not mg'], 'µg, not mg'],
  [camalize, [' NEW  delhi '], ' NEW  Delhi '],
  [camalize, ['50 µg in 5 ml twice'], '50 µg In 5 ml Twice'],
  [addDotToDoctorNamePrefix, ['dr ab'], 'dr. ab'],
  [addDotToDoctorNamePrefix, ['Dr. Ab'], 'Dr. Ab'],
  [addDotToDoctorNamePrefix, ['Mrs Ab'], 'Mrs Ab'],
  [getInitials, ['ab cd ef'], 'AE'],
  [getInitials, ['ab'], 'A'],
  [getInitials, [undefined], ''],
  [sanitizeMobileNo, ['98450 12345'], '+91 9845012345'],
  [sanitizeMobileNo, ['+919845012345'], '+91 9845012345'],
  [sanitizeMobileNo, [undefined], ''],
  [getHighlitedText, ['paracetamol', 'A'], 'P<b>a</b>r<b>a</b>cet<b>a</b>mol'],
  [getHighlitedText, ['vitamin (b12)', ' (B12 '], 'Vitamin <b>(b12</b>)'],
  [getHighlitedText, ['paracetamol', '  ', true], 'Paracetamol'],
  [getHighlitedText, ['paracetamol', '  '], 'paracetamol'],
  [replaceBreak, ['Fever<br> <br>Cough'], ['Fever', 'Cough']],
  [replaceBreak, [null], []],
  [formatNumber, ['72.00'], 72],
  [formatNumber, ['72.50'], '72.50'],
  [formatNumber, [''], ''],
  [formatNumber, [null], null],
  [decimalToFraction, [3], 3],
  [decimalToFraction, [0.33], '⅓'],
  [decimalToFraction, [2.5], '2½'],
  [decimalToFraction, [1.75], '1¾'],
  [decimalToFraction, [1.25], 1.25],
  [nestedConditionalFunction, [false, 'a', false, 'b'], ''],
  [nestedConditionalFunction, [false, 'a', true, 'b', 'c'], 'b'],
])('%p of %j', (format, given, shown) => {
  expect(format(...given)).toEqual(shown);
});

test.each([
  [{ prefix_name: 'dr', first_name: 'ab', last_name: 'ef' }, 'Dr. Ab Ef', 'AE'],
  [
    { prefix_name: 'Dr.', first_name: 'ab', middle_name: 'cd', last_name: 'ef' },
    'Dr. Ab Cd Ef',
    'AC',
  ],
  [{ prefix_name: 'Dr', first_name: ' ', last_name: null }, 'Dr.', ''],
  [null, '', ''],
])('the name of %j', (person, name, initials) => {
  expect(camelCaseName(person)).toEqual({ name, initials });
});
