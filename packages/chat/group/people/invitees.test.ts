/*
 * Covers how typed text becomes an invitee, how duplicates are dropped, and how users and contacts
 * are searched by name.
 */
import type { GroupUser } from '~/chatClient/GroupChannel';

import { addChip, findContacts, findUsers, readInvitee } from './invitees';

// Rows with undefined expect no invitee at all. 555-0142 fails because the pattern needs at least
// ten digits (3 + 3 + 4), and -people fails because a domain label can't begin with a hyphen.
test.each([
  ['phone', '3035550142'],
  ['phone', '303-555-0142'],
  ['phone', '(303) 555.0142'],
  ['phone', '+1 303 555 0142 '],
  ['email', 'Sofia.Reyes@people.example'],
  [undefined, '555-0142'],
  [undefined, '12 34 56 78'],
  [undefined, 'sofia@people'],
  [undefined, 'sofia@-people.example'],
  [undefined, 'Sofia'],
])('recognises %s in %j', (type, text) => expect(readInvitee(text)?.type).toBe(type));

// Only data is compared, so the chip titled Ann stays and the typed one is dropped.
test('the same number or address is invited once', () => {
  const typed = readInvitee('3035550142')!;
  const contact = { type: 'phone', data: '3035550142', title: 'Ann' } as const;
  expect(addChip([contact], typed)).toEqual([contact]);
});

test('suggests users by any part of their name, without those who are there already', () => {
  const names = ['Ann', 'Joanna', 'Ben', 'Hannah'];
  const users = names.map(nickname => ({ userId: nickname, nickname }) as GroupUser);
  const found = findUsers('AN', users, [[{ userId: 'Ann' }], undefined]);
  expect(found.map(({ title }) => title)).toEqual(['Joanna', 'Hannah']);
  expect(findUsers('', users, [])).toEqual([]);
});

// The third contact matches by name but has neither number nor address, so it is left out.
test('suggests contacts with their first number, or else their first address', () => {
  const contacts = [
    { givenName: 'Ann', familyName: 'Lee', phones: [{ number: '1' }, { number: '2' }], emails: [] },
    { familyName: 'Leeds', emails: [{ address: 'leeds@people.example' }] },
    { givenName: 'Lee' },
  ];
  expect(findContacts('lee', contacts)).toEqual([
    { type: 'phone', data: '1', title: 'Ann Lee' },
    { type: 'email', data: 'leeds@people.example', title: 'Leeds' },
  ]);
});
