/*
 * Creates one group channel for each pair of a team and an occasion, each with three members and a
 * single old message by one of them. The position in the list picks the writer and the text, while
 * the times count back from the moment of the call.
 */
import type { Fixtures } from '../fixtures.ts';
import type { GroupChannel, GroupMessage } from './groups.ts';

const teams = [
  'Greeters',
  'Parking Team',
  'Coffee Bar',
  'Sound Desk',
  'Check-in',
  'Worship Band',
  'Meal Train',
  'Setup Crew',
  'Ushers',
  'Flower Team',
];
const occasions = [
  '8:00 Service',
  '9:30 Service',
  '11:00 Service',
  'Evening Service',
  'North Campus',
  'South Campus',
  'Easter',
  'Christmas',
  'Summer Festival',
  'Harvest Dinner',
];
const texts = [
  'See you on Sunday.',
  'The plan for next month is ready.',
  'Thank you for serving!',
  'Can anybody swap with me?',
  'All places are filled.',
];
const people = ['tom-ashworth', 'joy-abara', 'henrik-dahl', 'nora-quinn', 'samir-haddad'];

const dayMs = 86_400_000;

/** Adds a hundred quiet groups, so that the list of conversations has more than one page. */
export function addTeams(data: Fixtures): void {
  const names = occasions.flatMap(occasion => teams.map(team => `${team}, ${occasion}`));
  names.forEach((name, index) => {
    // A run of other characters becomes one hyphen, so "Greeters, 8:00 Service" ends up as
    // greeters-8-00-service.
    const id = `sendbird_group_channel_${name.toLowerCase().replace(/\W+/g, '-')}`;
    const writer = people[index % people.length];
    data.list<GroupChannel>('group-channels').push({
      id,
      app_key: 'CHURCH',
      custom_type: 'group',
      name,
      members: [
        { user: 'marcus-bell', role: 'operator' },
        { user: 'evelyn-hart', read_at: new Date().toISOString() },
        { user: writer },
      ],
    });
    // The messages are 7 to 106 days old, each a day older than the one before, so the read_at of
    // evelyn-hart is later than all of them.
    data.list<GroupMessage>('group-messages').push({
      id: index + 1,
      channel: id,
      user: writer,
      at: new Date(Date.now() - (index + 7) * dayMs).toISOString(),
      text: texts[index % texts.length],
    });
  });
}
