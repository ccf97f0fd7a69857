/*
 * Checks that ten or eleven digits are formatted whole, of twelve only the first ten, and that
 * shorter numbers stay as typed.
 */
import { formatCheckInPhoneNumber } from './phoneNumbers';

test.each([
  ['5035550142', '(503) 555-0142'],
  ['503.555.0142', '(503) 555-0142'],
  ['+1 503 555 0142', '+1 (503) 555-0142'],
  ['123456789012', '(123) 456-789012'],
  ['555 0142', '555 0142'],
  [undefined, ''],
  [null, ''],
])('the phone number %s is shown as %s', (phone, shown) =>
  expect(formatCheckInPhoneNumber(phone)).toBe(shown),
);
