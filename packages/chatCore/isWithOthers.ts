import type { GroupChannel, GroupUser } from '~/chatClient/GroupChannel';

import { ChannelType } from './messagingEnums';

/**
 * False for a direct conversation in which the user has blocked everybody else. Until the list of blocked
 * people is loaded, the members say who is blocked.
 */
export function isWithOthers(
  { customType, members, memberCount }: GroupChannel,
  blocked?: readonly Pick<GroupUser, 'userId'>[],
) {
  if (customType !== ChannelType.Direct) return true;
  const ids = blocked && new Set(blocked.map(({ userId }) => userId));
  const isBlocked = ({ userId, isBlockedByMe }: (typeof members)[number]) =>
    ids ? ids.has(userId) : isBlockedByMe;
  return members.filter(isBlocked).length !== memberCount - 1;
}
