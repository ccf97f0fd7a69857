/*
 * Tests the pure functions behind the group filters: toggling and counting choices, turning
 * locations into city options, and building the JSON for the search.
 */
import type { GroupLocation } from '~/groups/groupRecords';

import {
  buildGroupFilter,
  cityOptions,
  countFilters,
  type FilterOption,
  getScheduleOptions,
  noFilters,
  toggle,
} from './filters';

const option = (value: string): FilterOption => ({ label: value, value });

/**
 * The default group stands in only for undefined, so a place without a group has to pass null.
 */
const place = (city?: string, state?: string, group: object | undefined = { id: '1' }) =>
  ({ _embedded: { address: { city, state }, group } }) as GroupLocation;

test('a group that meets daily has no weekday to choose', () => {
  // Starts with a weekday chosen, to show that choosing "daily" clears it: the count stays 1
  // because frequency replaces the weekday. Toggling "daily" again leaves no filters, so the
  // weekday doesn't come back.
  const tuesday = toggle(noFilters, 'dayOfWeek', option('TU'));
  const daily = toggle(tuesday, 'frequency', option('daily'));
  expect([countFilters(tuesday), daily.dayOfWeek, countFilters(daily)]).toEqual([1, [], 1]);
  expect(toggle(daily, 'frequency', option('daily'))).toEqual(noFilters);
});

test('cities have the number of their groups, and the address for the search', () => {
  // The first and third count together; the one without a state is a city of its own. The last
  // three are left out: no group, no city, nothing embedded.
  const places = [
    place('Springfield', 'IL'),
    place('Springfield'),
    place('Springfield', 'IL'),
    place('Springfield', 'IL', null as never),
    place(undefined, 'IL'),
    {} as GroupLocation,
  ];
  expect(cityOptions(places).map(({ label }) => label)).toEqual([
    'Springfield, IL (2)',
    'Springfield (1)',
  ]);
});

test('the search gets all that is chosen: one value alone, several as a list', () => {
  const { timeOfDay } = getScheduleOptions();
  const [springfield] = cityOptions([place('Springfield', 'IL')]);
  // The times are chosen latest first, and the result below keeps that order. The empty weekdays
  // leave no key at all.
  const chosen = {
    groupType: [option('team'), option('small_group')],
    groupLocations: [springfield],
    timeOfDay: [timeOfDay[2], timeOfDay[0]],
    frequency: [option('weekly')],
    dayOfWeek: [],
  };
  expect(JSON.parse(buildGroupFilter('GRACE', chosen, 'America/Denver'))).toEqual({
    app_key: 'GRACE',
    group_type: ['team', 'small_group'],
    location: [{ city: 'Springfield', state: 'IL' }],
    frequency: 'weekly',
    time_of_day: [
      { range_start: '1700', range_end: '2359' },
      { range_start: '0000', range_end: '1200' },
    ],
    timezone: 'America/Denver',
  });
  // Without choices only the group type keeps its key, as an empty string, and the timezone goes
  // along only with a time of day.
  expect(buildGroupFilter('GRACE', noFilters)).toBe('{"app_key":"GRACE","group_type":""}');
});
