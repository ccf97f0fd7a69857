import type { ReactNode } from 'react';
import { useSelector } from 'react-redux';

import type { GroupChannel } from '~/chatClient/GroupChannel';
import { isGroupManager } from '~/chatCore/isGroupManager';
import { channelSelector } from '~/chatCore/store/chatSelectors';
import { KitNotFound } from '~/kit/KitComponents';

import { WithConversation } from '../../navigation/WithConversation';

interface ManagerPageProps {
  children(channel: GroupChannel): ReactNode;
}

/** A page for the managers of a group. Other people who open its address see that there is nothing. */
export const ManagerPage = (props: ManagerPageProps) => (
  <WithConversation>
    <OpenChannel {...props} />
  </WithConversation>
);

function OpenChannel({ children }: ManagerPageProps) {
  const channel = useSelector(channelSelector);
  if (!channel) return null;
  return isGroupManager(channel) ? children(channel) : <KitNotFound />;
}
