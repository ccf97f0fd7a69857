import {
  CommonActions,
  NavigationContainerRefContext,
  type NavigationState,
} from '@react-navigation/native';
import { useContext, useEffect, useEffectEvent, useRef } from 'react';
import { useDispatch, useSelector } from 'react-redux';

import { getShortChannelUrl } from '~/chatCore/channelText';
import { channelListSelector, channelSelector } from '~/chatCore/store/chatSelectors';
import type { ChatDispatch } from '~/chatCore/store/chatStore';
import { setChannel } from '~/chatCore/store/conversation';

import { chatConstants } from '../chatConstants';
import { getMainStack } from './useChatNavigation';

const { CHANNEL_LIST_SCREEN, CHAT_SCREEN } = chatConstants;

/** The channel of the screens in the stack, or an empty text. */
function getShownId({ routes }: NavigationState) {
  const ids = routes.map(({ params }) => (params as { channelId?: string })?.channelId);
  return ids.findLast(Boolean) ?? '';
}

/**
 * Keeps the right pane of wide screens in step with the store. It shows the conversation that is open
 * in the store, and at first the newest one, unless the address names a screen.
 */
export function useOpenConversation(isWide: boolean) {
  const container = useContext(NavigationContainerRefContext);
  const dispatch = useDispatch<ChatDispatch>();
  const channelId = getShortChannelUrl(useSelector(channelSelector)?.url);
  const newest = useSelector(channelListSelector)?.[0];
  const hasChosen = useRef(false);

  const showConversation = useEffectEvent(() => {
    const stack = container && getMainStack(container);
    if (!stack || getShownId(stack) === channelId) return;
    const list = { name: CHANNEL_LIST_SCREEN };
    const conversation = { name: CHAT_SCREEN, params: { channelId } };
    // unlike `navigate`, `reset` leaves a modal open, and adds no step to the browser's history
    const routes = channelId ? [list, conversation] : [list];
    container.dispatch({ ...CommonActions.reset({ routes }), target: stack.key });
  });
  const lastId = useRef(channelId);
  useEffect(() => {
    if (isWide && lastId.current !== channelId) showConversation();
    lastId.current = channelId;
  }, [isWide, channelId]);

  const chooseNewest = useEffectEvent(() => {
    const stack = container && getMainStack(container);
    if (!newest || channelId || hasChosen.current || !stack) return;
    hasChosen.current = true;
    if (stack.routes.length === 1) dispatch(setChannel(newest));
  });
  useEffect(() => {
    if (isWide) chooseNewest();
  }, [isWide, newest]);
}
