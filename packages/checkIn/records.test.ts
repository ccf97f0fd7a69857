/*
 * Pins the rules for ordering households, pairing check-ins with check-outs, and choosing, naming
 * and sorting sessions. Small factories build partial records and cast them to the service types,
 * so each holds just the fields its case needs. The functions run directly, without rendering a
 * component, and most expectations compare names, ids or counts instead of whole objects.
 */
import i18n from '~/kit/i18n';
import type { CheckIn } from '~/service/CheckInService';
import type { HouseholdRole, PeopleProfile } from '~/service/PeopleService';

import { getFilteredCheckIns } from './getFilteredCheckIns';
import { getAllChildrenProfiles, useHouseholdMembers } from './households';
import { describeAudience, getGradeOrdinal, sortSessions, useSessionTypes } from './sessions';

/**
 * The id is made from the name, so a null name gives the id "null"; names have to differ within a
 * household for ids to be unique.
 */
const profile = (first_name: string | null | undefined, household_role?: HouseholdRole) =>
  ({ id: String(first_name), first_name, household_role }) as PeopleProfile;

test('a household lists its people by first name, and the children first', () => {
  const household = {
    id: '1',
    _embedded: {
      members: [
        profile('ann', 'child'),
        profile(null, 'child'),
        profile('Zoe', 'child'),
        profile('Ruth', 'unknown'),
        profile('Ben', 'parent'),
      ],
      'guest-profiles': [profile('Mia', 'parent')],
    },
  };
  // Maps back to names so that a failure shows the order at a glance, with null kept visible.
  const namesOf = (profiles: PeopleProfile[]) => profiles.map(({ first_name }) => first_name);
  const members = useHouseholdMembers(household);
  // Capitals sort before small letters, so "Zoe" precedes "ann", and a child without a name comes
  // last among the children. The guest follows the children, then the parent, then the member with
  // an unknown role.
  expect(namesOf(members.allProfiles)).toEqual(['Zoe', 'ann', null, 'Mia', 'Ben', 'Ruth']);
  expect(members.hasUnknownHouseholdRoleMembers).toBe(true);
  // Guests count as children here whatever their role: Mia is a "parent" but leads the list.
  expect(namesOf(getAllChildrenProfiles(household))).toEqual(['Mia', 'Zoe', 'ann', null]);
  expect(useHouseholdMembers(undefined).allProfiles).toEqual([]);
  // Null lists must give an empty result, just as a missing household does.
  const empty = { id: '2', _embedded: { members: null, 'guest-profiles': null } } as any;
  expect(useHouseholdMembers(empty).allProfiles).toEqual([]);
});

/**
 * The minute fills one digit of the timestamp, so it must stay between 0 and 9.
 */
const record = (person: string, label_code: string | undefined, minute: number) =>
  ({
    label_code,
    created_at: `2027-01-03T10:0${minute}:00Z`,
    _embedded: { 'end-user': { id: person } },
  }) as CheckIn;

/**
 * Replaces the whole `_embedded`, so there is no account at all and the snapshot's id is the only
 * thing that tells two guests apart.
 */
const guest = (id: string, minute: number) =>
  ({ ...record('', 'X', minute), _embedded: { 'profile-snapshot': { id } } }) as CheckIn;

// The last two numbers are the check-ins and check-outs that remain. In the first row, X at minute
// 1 and its check-out at minute 2 leave 0 and 1; in the fourth, a check-in at minute 3 outlives
// the check-out at minute 2 and leaves 1 and 0. At the same minute, both stay.
test.each([
  ['a check-out with the code ends it', [record('a', 'X', 1)], [record('a', 'X', 2)], 0, 1],
  ['another code does not', [record('a', 'X', 1)], [record('a', 'Y', 2)], 1, 1],
  ['another person does not', [record('a', 'X', 1)], [record('b', 'X', 2)], 1, 1],
  ['a later check-in holds again', [record('a', 'Y', 3)], [record('a', 'X', 2)], 1, 0],
  ['neither ends the other', [record('a', 'X', 1)], [record('a', 'X', 1)], 1, 1],
  ['without codes', [record('a', undefined, 1)], [record('a', undefined, 2)], 0, 1],
  ['siblings without accounts', [guest('a', 1), guest('b', 1)], [guest('a', 2)], 1, 1],
])('check-ins and check-outs: %s', (_, checkIns, checkOuts, ins, outs) => {
  const { filteredCheckIns, filteredCheckOuts } = getFilteredCheckIns(checkIns, checkOuts);
  expect([filteredCheckIns.length, filteredCheckOuts.length]).toEqual([ins, outs]);
});

test('sessions for everybody suit adults and children, and grades have names', () => {
  const session = (type: string) => ({ id: type, type }) as any;
  const sessions = ['adult', 'child', 'everyone', 'pet'].map(session);
  const { adultSessions, childSessions } = useSessionTypes(sessions);
  expect(adultSessions.map(({ id }) => id)).toEqual(['adult', 'everyone']);
  expect(childSessions.map(({ id }) => id)).toEqual(['child', 'everyone']);
  // Grades count from 1 and there are 14 names: 14 reads index 13, "12th", while 0 and 15 fall
  // outside the list and give an empty text.
  expect([0, 1, 2, 3, 14, 15].map(getGradeOrdinal)).toEqual(['', 'Pre-K', 'K', '1st', '12th', '']);
});

test('sessions are sorted by whom they suit, and say it', () => {
  // Listed in reverse of the expected order, so that an unsorted result fails. Ages are in months:
  // 0 to 23 becomes 0 and (23 - 11) / 12 = 1, and 24 to 47 becomes 2 and 3.
  const sessions = [
    { suggestion_type: 'none' },
    { suggestion_type: 'grade', min_grade: 2, max_grade: 4 },
    { suggestion_type: 'age', min_age: 24, max_age: 47 },
    { suggestion_type: 'age', min_age: 0, max_age: 23 },
  ] as any[];
  const t = i18n.getFixedT(null, 'check-in');
  const texts = sortSessions(sessions).map(session => describeAudience(session, t));
  expect(texts).toEqual(['Ages 0 - 1', 'Ages 2 - 3', 'Grades K - 2nd', '']);
});
