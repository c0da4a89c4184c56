import { getFeesWithServiceTax, roundMoney, rupees, toPaise, twoDecimals } from './money';

test.each([
  ['100', 105.9],
  [499, 528.44],
  [750, 794.25],
  [999, 1057.94],
  [1000, 1059],
  [944.287, 1000],
  // 18.003: a fraction of a paisa or less is not charged.
  [17, 18],
  // 36.006, which rounding would make 36.01.
  [34, 36],
  ['', 0],
  ['free', ''],
])('a fee of %p costs the patient %p', (fee, paid) => {
  expect(getFeesWithServiceTax(fee)).toBe(paid);
});

test.each([
  [529.55, 529.55, '529.55', 52955],
  ['953.1', 953.1, '953.10', 95310],
  [475.596, 475.6, '475.60', 47560],
  [0.3 - 0.1 - 0.2, 0, '0.00', 0],
  [null, 0, '0.00', 0],
  ['free', Number.NaN, '', Number.NaN],
])('%p is rounded to %p, written %p, and %p paise', (amount, ...expected) => {
  expect([roundMoney(amount), twoDecimals(amount), toPaise(amount)]).toEqual(expected);
});

test('an amount with its sign', () => {
  expect([rupees(1000.456), rupees('953.10'), rupees(null)]).toEqual([
    '₹ 1000.46',
    '₹ 953.10',
    '₹ 0',
  ]);
  expect(rupees(0.1 + 0.2, '')).toBe('₹0.3');
});
