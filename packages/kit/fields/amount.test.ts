/*
 * Checks how typed or pasted text becomes an amount and how that amount is shown again. The first
 * table sends single changes through readAmount and writeAmount; the second plays whole key
 * sequences through one reader, which remembers a typed comma between keys. The last test swaps
 * the locale and currency.
 */
import { createAmountReader, getAmountFormat, readAmount, writeAmount } from './amount';

const dollars = getAmountFormat('en-US', 'USD');
const euros = getAmountFormat('de-DE', 'EUR');

test.each([
  ['', '5', '5'],
  ['1,234', '1,2345', '12,345'],
  ['1,234', '1,23', '123'],
  ['1,234', '1,234.', '1,234.'],
  ['', '.', '0.'],
  // Backspace deletes the separator, and the digit before it
  ['1,234', '1234', '234'],
  ['12.5', '125', '125'],
  ['0', '05', '5'],
  ['12.34', '12.345', '12.34'],
  // a second point
  ['12.5', '12.5.', '12.5'],
  // the keypads of some countries have a comma in place of a point
  ['1,234', '1,234,', '1,234.'],
  ['1,234.', '1,234.5', '1,234.5'],
  // pasted
  ['', '1,234', '1,234'],
  ['', 'USD 1,234.50', '1,234.50'],
  ['', '1.234,50 €', '1,234.50'],
  ['1,234.00', '12,50', '12.50'],
  ['', '١٬٢٣٤٫٥٠', '1,234.50'],
  ['1', '1۲', '12'],
])('a change from %j to %j shows %j', (before, after, shown) =>
  expect(writeAmount(readAmount(after, before, dollars), dollars)).toBe(shown),
);

test.each([
  ['5,000', '5,000'],
  ['1,234,567.89', '1,234,567.89'],
  ['12,50', '12.50'],
  ['12.505', '12.50'],
])('the keys %j show %j', (keys, shown) => {
  const read = createAmountReader();
  const press = (before: string, key: string) =>
    writeAmount(read(before + key, before, dollars), dollars);
  // The keys "5," show "5.", two zeros make it "5.00", and the third gives "5.000", which is read
  // as 5000 and shown as "5,000".
  expect([...keys].reduce(press, '')).toBe(shown);
});

test('uses the separators of the locale and the decimals of the currency', () => {
  expect(readAmount('1.234,5', '1.234,', euros)).toBe('1234.5');
  expect(writeAmount('1234567.5', euros)).toBe('1.234.567,5');
  expect(readAmount('500.', '500', getAmountFormat('en-US', 'JPY'))).toBe('500');
});
