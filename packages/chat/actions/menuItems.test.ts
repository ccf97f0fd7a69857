/*
 * Checks which labels the menu of a message offers, and in which order. Each row of one table
 * names a message type and the facts that differ from the defaults, `labels` turns them into a
 * subject for `getMenu`, and the resulting labels are compared as a whole. An extra, missing or
 * moved item therefore fails its row.
 */
import type { GroupMessage } from '~/chatClient/GroupChannel';

import { getMenu, type MenuPlace } from './menuItems';

interface Case {
  type: string;
  place?: MenuPlace;
  isOwn?: boolean;
  isAdmin?: boolean;
  data?: object;
  /** Whether the user manages the channel. */
  isManager?: boolean;
  channel?: 'group' | 'direct';
  /** Default: true. */
  isMember?: boolean;
}

/**
 * Fields that a case leaves out stand for a joined member without a role who opens the menu of
 * another person's message in a group conversation. The cast lets the message have just three
 * members, so a menu rule that reads another one finds `undefined` here.
 */
const labels = ({ type, data, isAdmin = false, place = 'conversation', ...rest }: Case) =>
  getMenu({
    message: {
      customType: type,
      data: JSON.stringify(data ?? {}),
      isAdminMessage: () => isAdmin,
    } as GroupMessage,
    channel: {
      customType: rest.channel ?? 'group',
      myMemberState: rest.isMember === false ? 'none' : 'joined',
      myRole: rest.isManager ? 'operator' : 'none',
    },
    place,
    isOwn: Boolean(rest.isOwn),
  }).map(({ label }) => label);

/**
 * Stands in the order of the menu, which the expected lists follow. "View thread" isn't among
 * them, because it is a second label of the reply item.
 */
const [answer, reply, edit, remove, copy, report, convert] = [
  'Mark as answered',
  'Reply in thread',
  'Edit message',
  'Delete message',
  'Copy text',
  'Report',
  'Convert to prayer request',
];

test.each<[string, Case, string[]]>([
  ['a text of another member', { type: 'text' }, [reply, copy, report]],
  ['the same for a manager', { type: 'text', isManager: true }, [reply, remove, copy, report]],
  [
    'the same in a direct conversation',
    { type: 'text', isManager: true, channel: 'direct' },
    [reply, copy, report],
  ],
  ['the same for somebody who is no member', { type: 'text', isMember: false }, [copy, report]],
  ['an own text', { type: 'text', isOwn: true }, [reply, edit, remove, copy, convert]],
  ['an own prayer request', { type: 'prayer', isOwn: true }, [answer, reply, edit, remove]],
  [
    'an answered prayer request',
    { type: 'prayer', isOwn: true, data: { isAnswered: true } },
    [reply, edit, remove],
  ],
  [
    'a prayer request in the list',
    { type: 'prayer', isOwn: true, place: 'prayers' },
    [answer, remove],
  ],
  ['a message in its thread', { type: 'photo', place: 'thread' }, [report]],
  ['a reply in the channel', { type: 'photo', data: { inChannel: true } }, ['View thread', report]],
  ['an event of another member', { type: 'groupevent' }, [reply]],
  ['a message of the church', { type: 'announcement', isAdmin: true }, []],
])('the menu of %s', (_, message, menu) => {
  expect(labels(message)).toEqual(menu);
});
