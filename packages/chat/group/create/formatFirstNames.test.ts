/*
 * Checks names at a limit of four: a repeated one gets an initial if it has a last name.
 */
import { formatFirstNames } from './formatFirstNames';

test.each([
  [
    ['Anna Smith', 'Anna Brown', 'Ben', 'Carl Dow', 'Dan', 'Eve'],
    'Anna, Anna B., Ben, Carl, +2 others',
  ],
  [['Ben', 'Ben', 'Dan', 'Eve', 'Finn'], 'Ben, Ben, Dan, Eve, +1 other'],
  [['Anna Smith'], 'Anna'],
])('%j become %j', (nicknames, text) => expect(formatFirstNames(nicknames, 4)).toBe(text));
