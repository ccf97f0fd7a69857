/*
 * Tests the pure rules behind the pass: who is on it, which event it is for and who is still
 * there. The small builders below make only the fields that these rules read and cast the rest
 * away. The shared household, suggestions and two events of one series serve several tests, which
 * do not change them.
 */
import type { PreCheckSelection } from '~/checkIn/preCheckPass';
import type { CheckIn } from '~/service/CheckInService';
import type { CheckInEvent } from '~/service/EventsService';

import { getSelections, selectEvent, splitCheckIns, withSelection } from './selections';

/**
 * One id serves as profile id and as end-user id. The code matches previous check-ins by the first
 * and selections by the second, so these tests cannot reveal a mix-up of the two.
 */
const person = (id: string, household_role = 'child') =>
  ({ id, first_name: id, household_role, _embedded: { 'end-user': { id } } }) as any;
const household = {
  id: 'hart',
  _embedded: {
    members: [person('eve', 'parent'), person('junie'), person('theo')],
    'guest-profiles': [person('leo')],
  },
};

/**
 * Without `series` the repeating event is undefined, which makes the event part of no series.
 */
const event = (id: string, series?: string) =>
  ({
    id,
    _embedded: {
      sessions: [
        { id: 'kids', title: 'Kids', type: 'child' },
        { id: 'hall', title: 'Hall', type: 'everyone' },
      ],
      'repeating-event': series && { id: series },
    },
  }) as CheckInEvent;

const to = (session: string, ...people: string[]): PreCheckSelection[] =>
  people.map(id => ({ 'end-user.id': id, 'session.id': session, 'session.title': session }));

/**
 * `fields` comes after the defaults and so replaces them, but it cannot replace `id` for the
 * embedded person or event, which are set last.
 */
const checkIn = (id: string, at: CheckInEvent, fields = {}) =>
  ({
    id: `${id} at ${at.id}`,
    action_type: 'check-in',
    label_code: 'X',
    created_at: '2027-01-03T10:00:00Z',
    ...fields,
    _embedded: { event: at, 'end-user': { id }, 'profile-snapshot': { id } },
  }) as CheckIn;

const suggestions = [...to('hall', 'eve'), ...to('kids', 'junie', 'theo')];
const sunday = event('sunday', 'sundays');
const lastSunday = event('last-sunday', 'sundays');

// Results follow the order of adults, children and guests, not that of the saved list: saving leo
// before junie still gives junie, leo. Leo appears in no other row, since guests need a saved
// selection. A saved session that the event lacks drops its person.
test.each([
  ['everybody who has a suggestion', [], [], ['eve', 'junie', 'theo']],
  ['only who came last time', [], [checkIn('theo', lastSunday)], ['theo']],
  ['what was saved, with guests', to('kids', 'leo', 'junie'), [], ['junie', 'leo']],
  ['nobody for sessions of another event', to('gone', 'theo'), [], []],
  ['nobody who has left the household', to('kids', 'marcus'), [], []],
])('the pass names %s', (_, saved, previous, ids) => {
  const chosen = getSelections({ household, event: sunday, saved, previous, suggestions });
  expect(chosen.map(({ selection }) => selection['end-user.id'])).toEqual(ids);
});

test('a new session changes only its person', () => {
  const before = to('kids', 'junie', 'theo');
  const [changed] = to('hall', 'theo');
  expect(withSelection(before, changed)).toEqual([before[0], changed]);
  // Eve has no selection yet, so hers is appended: two become three.
  expect(withSelection(before, to('hall', 'eve')[0])).toHaveLength(3);
});

test('the event follows from the choice, then from the last check-in, then if there is one', () => {
  const other = event('other');
  const select = (...args: Parameters<typeof selectEvent>) => selectEvent(...args)?.id;
  expect(select([sunday, other], [], 'other')).toBe('other');
  // The chosen id is not in the list, and neither is last Sunday's event, so the shared series
  // decides.
  expect(select([sunday, other], [checkIn('theo', lastSunday)], 'gone')).toBe('sunday');
  // Two events and no check-in leave nothing to decide by.
  expect(select([sunday, other], [])).toBeUndefined();
  expect(select([other], [])).toBe('other');
  // events without a series have none in common
  expect(splitCheckIns([checkIn('theo', event('older'))], other).previous).toEqual([]);
});

test('whoever is checked out is not at the event any more', () => {
  const out = { action_type: 'check-out', created_at: '2027-01-03T11:00:00Z' };
  const records = [checkIn('theo', sunday), checkIn('junie', sunday), checkIn('theo', sunday, out)];
  const { active } = splitCheckIns(records, sunday);
  expect(active.map(({ _embedded }) => _embedded?.['end-user']?.id)).toEqual(['junie']);
});
