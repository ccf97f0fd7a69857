import { useNavigation } from '@react-navigation/native';

import type { GroupChannel } from '~/chatClient/GroupChannel';
import { getShortChannelUrl } from '~/chatCore/channelText';

import { chatConstants } from '../../chatConstants';
import { useChatNavigation } from '../../navigation/useChatNavigation';

/** Opens a new conversation in place of the page that has created it, unless the user has left the page. */
export function useOpenNewChannel() {
  const chat = useChatNavigation();
  const navigation = useNavigation();
  return ({ url }: Pick<GroupChannel, 'url'>) => {
    if (navigation.isFocused())
      chat.open(chatConstants.CHAT_SCREEN, { channelId: getShortChannelUrl(url) });
  };
}
