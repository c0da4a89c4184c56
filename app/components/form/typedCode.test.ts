import { typedCode } from './typedCode';

test.each([
  ['typed', '48', '482', '482'],
  ['a letter', '48', '48x', '48'],
  ['a digit too many', '482913', '4829137', '482913'],
  ['pasted with blanks', '', ' 482 913 ', '482913'],
  ['pasted in place of a few digits', '48', '482913', '482913'],
  ['pasted behind an old code', '000000', '000000482913', '482913'],
  ['taken away', '482913', '48291', '48291'],
])('%s', (_, before, text, code) => {
  expect(typedCode(before, text)).toBe(code);
});
