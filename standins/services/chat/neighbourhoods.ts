/*
 * Fills three lists of the fixtures with made-up groups: each pair of an activity and a place
 * gives a channel, a group and a location. One id made from both names ties the three records
 * together. The position of a pair picks its hosts, day and other details by remainders, with no
 * chance and no clock, so the same records come out each time.
 */
import type { Fixtures } from '../fixtures.ts';
import type { GroupChannel } from './groups.ts';

const activities = [
  { name: 'Supper Club', type: 'small_group', time_of_day: 1830, cover: 'kitchen-table' },
  { name: 'Book Circle', type: 'community', time_of_day: 1930, cover: 'good-ground' },
  { name: 'Prayer Breakfast', type: 'small_group', time_of_day: 700, cover: 'evening-prayer' },
  { name: 'Board Games', type: 'activity', time_of_day: 1500, cover: 'open-doors' },
  { name: 'Bible Study', type: 'small_group', time_of_day: 1900, cover: 'still-waters' },
  { name: 'Morning Run', type: 'activity', time_of_day: 630, cover: 'the-long-way-home' },
];
const places = [
  { name: 'Maple Hill', address: 'address-ruth' },
  { name: 'Old Town', address: 'address-reyes' },
  { name: 'Riverside', address: 'address-campus' },
  { name: 'Gunbarrel', address: 'address-ruth' },
  { name: 'Prospect', address: 'address-campus' },
];
const days = ['MO', 'TU', 'WE', 'TH', 'FR', 'SA', 'SU'];
const hosts = ['tom-ashworth', 'joy-abara', 'henrik-dahl', 'nora-quinn', 'samir-haddad'];

/** Adds thirty public groups, so that the search for groups has more than one page. */
export function addNeighbourhoods(data: Fixtures): void {
  // The places of one activity stand together, so index 7 is Book Circle in Riverside: it is open
  // and weekly, on MO, and its members are henrik-dahl as operator and nora-quinn.
  const groups = activities.flatMap(activity => places.map(place => ({ activity, place })));
  groups.forEach(({ activity: { name, cover, ...details }, place }, index) => {
    // Pairs of names must stay unique, as this id, such as supper-club-maple-hill, goes into all
    // three records.
    const id = `${name} ${place.name}`.toLowerCase().replaceAll(' ', '-');
    data.list<GroupChannel>('group-channels').push({
      id: `sendbird_group_channel_${id}`,
      app_key: 'CHURCH',
      custom_type: 'group',
      name: `${name}, ${place.name}`,
      description: `Neighbours from ${place.name}. New people are welcome.`,
      cover,
      is_public: true,
      enrollment_type: index % 2 ? 'open' : 'request_to_join',
      members: [
        { user: hosts[index % hosts.length], role: 'operator' },
        { user: hosts[(index + 1) % hosts.length] },
      ],
    });
    data.list('groups').push({
      id,
      ...details,
      frequency: index % 4 ? 'weekly' : 'monthly',
      day_of_week: days[index % days.length],
      timezone: 'America/Denver',
    });
    data.list('group-locations').push({
      id: `place-${id}`,
      group: id,
      address: place.address,
      title: `The corner house, ${place.name}`,
      subtitle: '',
    });
  });
}
