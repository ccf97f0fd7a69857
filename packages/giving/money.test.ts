/*
 * Checks how typed amounts become cents, field text and displayed text, and which inputs count as
 * no amount.
 */
import { formatCurrency, formatCurrencyInput, toCents } from './money';

test.each([
  ['1,250.5', 125_050],
  ['12.', 1200],
  ['0.07', 7],
  ['', 0],
  ['-5', 0],
  ['1e3', 0],
  ['1.234', 0],
])('reads %j as %d cents', (amount, cents) => expect(toCents(amount)).toBe(cents));

// Text is cut where it stops fitting: "1.2.3" keeps "1.2", but ".5" has no leading digit and gives
// "".
test.each([
  ['1234.567', '1,234.56'],
  ['12.', '12.'],
  ['0.5', '0.5'],
  ['1.2.3', '1.2'],
  ['00', '0'],
  ['0', ''],
  ['0.00', '0.00'],
  ['1,2,3', '123'],
  ['12abc', '12'],
  ['.5', ''],
  ['-5', ''],
])('an amount field shows %j as %j', (typed, shown) =>
  expect(formatCurrencyInput(typed)).toBe(shown),
);

test('formats amounts for people', () => {
  expect(formatCurrency('1,234.5', 'USD', false, true)).toBe('$1,234.50');
  // With `inCents`, 2550 is divided by 100 before the currency style pads it to two decimals.
  expect(formatCurrency(2550, 'USD', true, true)).toBe('$25.50');
  expect(formatCurrency(25, 'USD')).toBe('25');
  expect(formatCurrency('none', 'USD')).toBe('NaN');
});
