import type { GroupChannel } from '~/chatClient/GroupChannel';

import { ChannelType, MemberRole } from './messagingEnums';

/** Whether the signed-in user manages the group. Direct conversations have no managers. */
export const isGroupManager = ({
  customType,
  myRole,
}: Pick<GroupChannel, 'customType' | 'myRole'>) =>
  myRole === MemberRole.Operator && customType !== ChannelType.Direct;
