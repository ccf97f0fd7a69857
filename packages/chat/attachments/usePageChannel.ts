import { useSelector } from 'react-redux';

import type { GroupChannel } from '~/chatClient/GroupChannel';
import { getFullChannelUrl } from '~/chatCore/channelText';
import { useRouteParams } from '~/chatCore/navigation/useRouteParams';
import { channelSelector } from '~/chatCore/store/chatSelectors';

/** The URL of the conversation to which the current page belongs. */
export function usePageChannelUrl() {
  const { channelId } = useRouteParams<{ channelId: string }>();
  const channel = useSelector(channelSelector);
  return channelId ? getFullChannelUrl(channelId) : channel?.url;
}

/**
 * The conversation of the current page, to which its attachments go. Null while the store has another
 * one, which another root of the chat has opened: a prayer request must never get there.
 */
export function usePageChannel(): GroupChannel | null {
  const url = usePageChannelUrl();
  const channel = useSelector(channelSelector);
  return channel?.url === url ? channel : null;
}
