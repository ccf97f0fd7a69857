import type { GroupChannel } from '~/chatClient/GroupChannel';

import { getShortChannelUrl } from '../../channelText';
import { chatConstants } from '../../chatConstants';
import { useChatNavigation } from '../../navigation/useChatNavigation';

/** Opens a new conversation in place of the page that has created it. */
export function useOpenChannel() {
  const chat = useChatNavigation();
  return ({ url }: Pick<GroupChannel, 'url'>) =>
    chat.open(chatConstants.CHAT_SCREEN, { channelId: getShortChannelUrl(url) });
}
