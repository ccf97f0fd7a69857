import { useEffect } from 'react';
import { useDispatch, useSelector } from 'react-redux';

import { deletedChannelSelector } from '~/chatCore/store/chatSelectors';
import type { ChatDispatch } from '~/chatCore/store/chatStore';
import { setDeletedChannel } from '~/chatCore/store/systemSlice';

import { chatConstants } from '../chatConstants';
import { useChatNavigation } from './useChatNavigation';

/** Goes back to the list when somebody deletes the conversation. `url` is the full url of its channel. */
export function useCloseWhenDeleted(url: string) {
  const dispatch = useDispatch<ChatDispatch>();
  const chat = useChatNavigation();
  const isDeleted = useSelector(deletedChannelSelector) === url;
  useEffect(() => {
    if (!isDeleted) return;
    dispatch(setDeletedChannel(null));
    chat.open(chatConstants.CHANNEL_LIST_SCREEN);
  }, [isDeleted, dispatch, chat]);
}
