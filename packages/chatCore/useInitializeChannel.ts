import { useEffect, useState } from 'react';
import { useDispatch, useSelector } from 'react-redux';

import { logError } from '~/kit/crashReporter';
import { useOnReturn } from '~/kit/hooks/useOnReturn';

import { getFullChannelUrl } from './channelText';
import { sbGetGroupChannel } from './sdk/channelFunctions';
import { isMissingChannel } from './sdk/isMissingChannel';
import {
  sbCreatePreviousMessageListQuery,
  waitForSendbirdConnection,
} from './sdk/messageFunctions';
import { channelSelector } from './store/chatSelectors';
import type { ChatDispatch, ChatThunk } from './store/chatStore';
import { createChatHandler, setChannel } from './store/conversation';
import { getMemberList } from './store/memberActions';
import { getPrevMessageList } from './store/messageActions';

/** Opens a conversation as soon as the chat is connected, unless it is open already. */
const openConversation =
  (url: string, signal: AbortSignal): ChatThunk<Promise<void>> =>
  async (dispatch, getState) => {
    await waitForSendbirdConnection();
    if (signal.aborted || getState().chat.channel?.url === url) return;
    const channel = await sbGetGroupChannel(url);
    if (signal.aborted) return;
    dispatch(setChannel(channel));
    dispatch(createChatHandler(url));
    void dispatch(getPrevMessageList(sbCreatePreviousMessageListQuery(channel)));
    void dispatch(getMemberList(url));
  };

interface Options {
  /** The short or the full url of the channel. */
  channelId?: string;
  /** Does nothing while this is false. */
  active?: boolean;
}

/** Opens the conversation of a screen that people can reach without opening the conversation first. */
export function useInitializeChannel({ channelId, active = true }: Options) {
  const dispatch = useDispatch<ChatDispatch>();
  const channel = useSelector(channelSelector);
  const [attempt, setAttempt] = useState(0);
  const [ended, setEnded] = useState<{ task: string; error?: Error }>();
  const url = active && channelId ? getFullChannelUrl(channelId) : undefined;
  const task = `${attempt} ${url}`;
  const hasEnded = ended?.task === task;

  useEffect(() => {
    if (!url) return;
    const leaving = new AbortController();
    const end = (error?: Error) => {
      if (!leaving.signal.aborted) setEnded({ task, error });
    };
    dispatch(openConversation(url, leaving.signal)).then(
      () => end(),
      error => {
        logError(`Failed to initialize channel ${url}: ${error}`);
        end(error);
      },
    );
    return () => leaving.abort();
  }, [dispatch, task, url]);

  const refetch = () => setAttempt(last => last + 1);
  // another root of the chat may have opened another conversation meanwhile
  useOnReturn(() => {
    if (url && channel?.url !== url) refetch();
  });

  return {
    channel,
    isLoading: Boolean(url) && !hasEnded,
    hasErrored: hasEnded && Boolean(ended.error),
    /** Whether the user may not read the conversation, or it is gone. */
    isMissing: hasEnded && Boolean(ended.error && isMissingChannel(ended.error)),
    refetch,
  };
}
