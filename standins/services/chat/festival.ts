/*
 * Builds helper accounts from every pairing of two name lists, then stores them with a channel and
 * a group record. The channel id is `urlPrefix` plus the group's id, which group commands rely on
 * to get from one to the other.
 */
import type { Fixtures } from '../fixtures.ts';
import type { GroupChannel } from './groups.ts';
import type { ChatUser } from './world.ts';

const firstNames =
  'Ada Ben Cleo Dov Edith Femi Gita Hugo Ines Jude Kaya Luca Mona Nils Opal Pia'.split(' ');
const lastNames = 'Abbott Brandt Castro Duarte Ekberg Fontaine Grant Holm'.split(' ');

/** Adds a group of 130 people. Evelyn and Marcus manage it. */
export function addFestival(data: Fixtures): void {
  // 8 last names times 16 first names gives 128 helpers, such as `ada-abbott`; the two operators
  // make 130.
  const helpers = lastNames.flatMap(last =>
    firstNames.map(first => ({
      id: `${first}-${last}`.toLowerCase(),
      nickname: `${first} ${last}`,
    })),
  );
  data.list<ChatUser>('chat-users').push(...helpers);
  data.list<GroupChannel>('group-channels').push({
    id: 'sendbird_group_channel_summer-festival',
    app_key: 'CHURCH',
    custom_type: 'group',
    name: 'Summer Festival Helpers',
    members: [
      { user: 'evelyn-hart', role: 'operator' },
      { user: 'marcus-bell', role: 'operator' },
      ...helpers.map(({ id }) => ({ user: id })),
    ],
  });
  data.list('groups').push({ id: 'summer-festival', type: 'team' });
}
