/*
 * Combines hiding a channel in the store, closing it and navigating back into one action, and
 * exposes whether that action is running. The steps depend on each other: a failed hide shows an
 * error and leaves the conversation open.
 */
import { useTranslation } from 'react-i18next';
import { useDispatch } from 'react-redux';

import type { GroupChannel } from '~/chatClient/GroupChannel';
import { closeChannel, hideChannel } from '~/chatCore/store/channelActions';
import type { ChatDispatch } from '~/chatCore/store/chatStore';
import { useOneAtATime } from '~/kit/hooks/useOneAtATime';
import { KitSnack } from '~/kit/KitComponents';

import { chatConstants } from '../chatConstants';
import { useChatNavigation } from '../navigation/useChatNavigation';

/** Takes a conversation out of the list until somebody writes there, and returns to the list. */
export function useHideConversation() {
  const { t } = useTranslation('messaging');
  const dispatch = useDispatch<ChatDispatch>();
  const chat = useChatNavigation();
  const { running, run } = useOneAtATime<'hiding'>();
  return {
    isHiding: running === 'hiding',
    hide: (channel: GroupChannel) =>
      run('hiding', async () => {
        if (!(await dispatch(hideChannel(channel)))) return void KitSnack.show(t('errorMessage'));
        // Goes to the list only if `closeChannel` returns something truthy; otherwise the user
        // stays on the current screen.
        if (dispatch(closeChannel(channel))) chat.open(chatConstants.CHANNEL_LIST_SCREEN);
      }),
  };
}
