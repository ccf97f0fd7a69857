/*
 * Loads the conversation whose id is in the route, and renders its children only once that one is
 * there. Until then it shows a status, with a way to retry.
 */
import { Fragment, type ReactNode } from 'react';

import { getFullChannelUrl } from '~/chatCore/channelText';
import { useRouteParams } from '~/chatCore/navigation/useRouteParams';
import { useInitializeChannel } from '~/chatCore/useInitializeChannel';

import { ConversationStatus } from '../ConversationStatus';
import { useCloseWhenDeleted } from './useCloseWhenDeleted';

/** Opens the conversation that the address names, for pages that only read the open one. */
export function WithConversation({ children }: { children: ReactNode }) {
  const { channelId = '' } = useRouteParams<{ channelId: string }>();
  const { channel, hasErrored, isMissing, refetch } = useInitializeChannel({ channelId });
  useCloseWhenDeleted(getFullChannelUrl(channelId));
  // A channel with another url counts as still loading. The key mounts the children anew for each
  // conversation, so their state doesn't carry over.
  if (channel?.url === getFullChannelUrl(channelId))
    return <Fragment key={channel.url}>{children}</Fragment>;
  // This only counts together with `hasErrored`; otherwise the status is `loading`.
  const failure = isMissing ? 'missing' : 'failed';
  return <ConversationStatus status={hasErrored ? failure : 'loading'} onRetry={refetch} />;
}
