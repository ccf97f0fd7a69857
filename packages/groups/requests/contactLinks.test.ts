/*
 * Checks getMessageAddress with ten digits, eleven digits that start with 1, a leading plus, and a
 * short number.
 */
import { getMessageAddress } from './contactLinks';

test.each([
  ['(303) 555-0142', 'sms:+13035550142'],
  ['1 303 555 0142', 'sms:+13035550142'],
  ['+13035550142', 'sms:+13035550142'],
  ['+44 20 7946 0958', 'sms:+442079460958'],
  ['55501', 'sms:55501'],
])('a message to %s opens %s', (phone, address) => expect(getMessageAddress(phone)).toBe(address));
