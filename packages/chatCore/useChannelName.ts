import { useSelector } from 'react-redux';

import type { GroupChannel } from '~/chatClient/GroupChannel';

import { formatDirectChannelName } from './channelText';
import { ChannelType } from './messagingEnums';
import { blockedUserListSelector, userSelector } from './store/chatSelectors';

/** The name of a conversation. A direct one is named after the other people in it. */
export function useChannelName(channel: GroupChannel | null) {
  const user = useSelector(userSelector);
  const blockedUsers = useSelector(blockedUserListSelector);
  if (channel?.customType !== ChannelType.Direct) return channel?.name;
  return formatDirectChannelName(user, channel.members, blockedUsers);
}
