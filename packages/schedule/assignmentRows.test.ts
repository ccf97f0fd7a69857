/*
 * Checks how `toAssignmentSections` groups assignments and when it names a person, with the clock
 * held at a fixed time so that "Today" and "Tomorrow" are predictable.
 */
import i18next from '~/kit/i18n';
import type { Assignment } from '~/service/AssignmentsService';

import { toAssignmentSections } from './assignmentRows';

/**
 * Null keeps i18next's current language, and the expected texts below are English.
 */
const t = i18next.getFixedT(null, 'schedule');

const assignment = (id: string, start: Date, person = 'me'): Assignment => ({
  id,
  confirmation_status: 'unknown',
  team: 'Music',
  position: 'Alto',
  _embedded: {
    'zedoz-event': { id, title: id, start_at: start.toISOString() },
    profile: { first_name: 'Noah', _embedded: { 'end-user': { id: person } } },
  },
});

// Months count from 0, so this is December 30, 2026, at 20:00 local time. Two days later the year
// changes, which lets one list cover "Tomorrow" and a heading with a year.
beforeEach(() => jest.useFakeTimers({ now: new Date(2026, 11, 30, 20) }));
afterEach(() => jest.useRealTimers());

test('groups the assignments by day, in the order of the service', () => {
  const sections = toAssignmentSections(
    [
      assignment('a', new Date(2026, 11, 31, 9)),
      assignment('b', new Date(2026, 11, 30, 21)),
      assignment('c', new Date(2026, 11, 31, 18)),
      assignment('d', new Date(2026, 11, 29)),
      assignment('e', new Date(2027, 0, 1)),
      { id: 'without an event', confirmation_status: 'unknown' },
    ],
    'me',
    t,
  );
  // "Tomorrow" precedes "Today" because 'a' comes first in the input: nothing is sorted. The entry
  // without an event is left out.
  expect(
    sections.map(({ sectionHeader, data }) => [sectionHeader, ...data.map(row => row.id)]),
  ).toEqual([
    ['Tomorrow', 'a', 'c'],
    ['Today', 'b'],
    ['Tuesday, December 29', 'd'],
    ['Friday, January 1, 2027', 'e'],
  ]);
});

test('names the person, unless it is the user', () => {
  const today = new Date();
  const list = [assignment('a', today), assignment('b', today, 'son')];
  const subtitles = (userId?: string) =>
    toAssignmentSections(list, userId, t)[0].data.map(({ subtitle }) => subtitle);
  expect(subtitles('me')).toEqual(['Music • Alto', 'Noah • Music • Alto']);
  // Without a user id no assignment counts as the user's own, so both begin with the name.
  expect(subtitles()).toEqual(['Noah • Music • Alto', 'Noah • Music • Alto']);
});
