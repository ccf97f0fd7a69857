/*
 * A leading +1 is dropped, but "+6591234567" keeps eleven characters and fails.
 */
import { validatePhoneNumberLength } from './KitInputPhoneNumber';

test.each([
  ['(205) 555-0123', true],
  ['+1 205 555 0123', true],
  ['+65 9123 4567', false],
])('%s is an American number: %s', (text, isAmerican) =>
  expect(validatePhoneNumberLength(text)).toBe(isAmerican),
);
