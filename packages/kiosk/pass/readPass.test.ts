/*
 * Checks readPass with one valid pass, given as plain JSON and as Base64, and with codes that must
 * give undefined. The objects in the second table break one rule of the valid pass each.
 */
import { encode } from 'js-base64';

import { readPass } from './readPass';

const selection = {
  'end-user.id': 'theo',
  'session.id': 'explorers',
  'session.title': 'Explorers',
};
const pass = { 'event.id': 'sunday', 'household.id': 'hart', selections: [selection] };

test('a pass is read as text and as Base64', () => {
  expect(readPass(JSON.stringify(pass))).toEqual(pass);
  expect(readPass(encode(JSON.stringify(pass)))).toEqual(pass);
});

// Strings reach readPass as they stand, objects as JSON. The encoded null parses without an error;
// reading a field of it throws, and the catch in readPass makes that undefined.
test.each([
  ['an address', 'https://example.org/'],
  ['a number', '12345'],
  ['no record', '{"event.id"'],
  ['null', encode('null')],
  ['an event that is no text', { ...pass, 'event.id': 7 }],
  ['no event', { ...pass, 'event.id': '' }],
  ['a household that is no text', { ...pass, 'household.id': { id: 'hart' } }],
  ['no selections', { 'event.id': 'sunday' }],
  ['selections that are no list', { ...pass, selections: 'theo' }],
  ['selections that are no records', { ...pass, selections: [null] }],
  ['a selection without a session', { ...pass, selections: [{ 'end-user.id': 'theo' }] }],
])('%s is no pass', (_, code) =>
  expect(readPass(typeof code === 'string' ? code : JSON.stringify(code))).toBeUndefined(),
);
