/*
 * Checks that check-ins are grouped by person, and by their own id where they name none.
 */
import type { CheckIn } from '~/service/CheckInService';

import { toAttendees } from './attendees';

test('each person is there once, but nobody can tell who has no account', () => {
  const checkIn = (id: string, person?: string) =>
    ({ id, ...(person && { _embedded: { 'end-user': { id: person } } }) }) as CheckIn;
  // 1 and 3 merge at the place of Mia's first check-in.
  const people = toAttendees([
    checkIn('1', 'Mia'),
    checkIn('2'),
    checkIn('3', 'Mia'),
    checkIn('4'),
  ]);
  expect(people.map(({ id, checkIns }) => [id, ...checkIns.map(({ id }) => id)])).toEqual([
    ['Mia', '1', '3'],
    ['2', '2'],
    ['4', '4'],
  ]);
});
