import { useIsFocused } from '@react-navigation/native';
import debug from 'debug';
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { useDispatch, useSelector } from 'react-redux';

import type { GroupChannel, GroupMessage, GroupMessageQuery } from '~/chatClient/GroupChannel';
import { keepTrying } from '~/chatClient/keepTrying';
import { sbGetGroupChannel } from '~/chatCore/sdk/channelFunctions';
import { freshChannel } from '~/chatCore/sdk/freshObjects';
import { isRefused } from '~/chatCore/sdk/isRefused';
import {
  sbAdjustMessageList,
  sbCreatePreviousMessageListQuery,
  sbMarkAsRead,
  updateUnread,
  waitForSendbirdConnection,
} from '~/chatCore/sdk/messageFunctions';
import {
  channelSelector,
  currentMessagesSelector,
  parentMessageIdSelector,
} from '~/chatCore/store/chatSelectors';
import {
  setParentMessageId,
  setSendToChannel,
  storeChannel,
  updateMessageList,
} from '~/chatCore/store/chatSlice';
import type { ChatDispatch, ChatThunk } from '~/chatCore/store/chatStore';
import { catchUp, createChatHandler, setChannel } from '~/chatCore/store/conversation';
import {
  getPrevMessageList,
  getThreadedMessageList,
  isCurrentMessage,
} from '~/chatCore/store/messageActions';
import { appendOlder, updateMessages } from '~/chatCore/store/messageLists';
import { useOnReconnect } from '~/chatCore/useOnReconnect';
import { useOnReturn } from '~/kit/hooks/useOnReturn';
import { useIsInView } from '~/kit/navigation/useIsInView';

import { clearNotifications } from './clearNotifications';

const log = debug('umo:chat:screen:ChatScreen');

type Messages = readonly GroupMessage[];

export interface Conversation {
  /** The full url of the channel. */
  url: string;
  /** For a thread: the id of its first message. */
  parentMessageId?: number;
}

/**
 * The store has the messages of one conversation or thread. This replaces them by those that another
 * screen has shown before, or by what is known of a thread.
 */
const showInStore =
  (parentMessageId: number | undefined, shown: Messages): ChatThunk<void> =>
  (dispatch, getState) => {
    const { messageList } = getState().chat;
    const isInThread = (message: GroupMessage) =>
      message.messageId === parentMessageId || message.parentMessageId === parentMessageId;
    const known = parentMessageId ? messageList.filter(isInThread) : [];
    // the number of replies to a message may have changed while its thread was open
    const updated = updateMessages(messageList, shown).filter(isCurrentMessage);
    dispatch(updateMessageList(shown.length ? updated : known));
    dispatch(setSendToChannel(false));
  };

const leaveThread =
  (parentMessageId: number): ChatThunk<void> =>
  (dispatch, getState) => {
    if (getState().chat.parentMessageId === parentMessageId)
      dispatch(setParentMessageId(undefined));
  };

/**
 * Loads the messages of a conversation or thread, and keeps them up to date. While another conversation
 * covers the screen, they stay as they are.
 */
export function useConversation({ url, parentMessageId }: Conversation) {
  const dispatch = useDispatch<ChatDispatch>();
  const isFocused = useIsFocused();
  const current = useSelector(channelSelector);
  const messageList = useSelector(currentMessagesSelector);
  const currentParentId = useSelector(parentMessageIdSelector);

  const [attempt, setAttempt] = useState(0);
  const [status, setStatus] = useState<'loading' | 'failed' | 'missing' | 'ready'>('loading');
  const [channel, setOwnChannel] = useState<GroupChannel>();
  const [messages, setMessages] = useState<Messages>([]);
  const [query, setQuery] = useState<GroupMessageQuery>();
  const [newSince, setNewSince] = useState(Infinity);

  // follows the store until it has another conversation
  const [isInStore, setInStore] = useState(false);
  const isCurrent = current?.url === url && (currentParentId ?? 0) === (parentMessageId ?? 0);
  if (isInStore && !isCurrent) setInStore(false);
  if (isInStore && isCurrent && current !== channel) setOwnChannel(current);
  if (isInStore && isCurrent && messageList !== messages) setMessages(messageList);

  function load(opened: GroupChannel) {
    if (parentMessageId) return dispatch(getThreadedMessageList(parentMessageId, opened));
    if (query) return dispatch(catchUp());
    const firstQuery = sbCreatePreviousMessageListQuery(opened);
    if (!firstQuery) return false;
    setQuery(firstQuery);
    return dispatch(getPrevMessageList(firstQuery));
  }

  const open = useEffectEvent(async (signal: AbortSignal) => {
    const opened = current?.url === url ? current : await sbGetGroupChannel(url);
    if (signal.aborted) return;
    if (opened !== current) dispatch(setChannel(opened));
    if (!isInStore) {
      dispatch(showInStore(parentMessageId, messages));
      setInStore(true);
    }
    dispatch(createChatHandler(url, parentMessageId));
    if (newSince === Infinity) {
      const { unreadMessageCount, myLastRead, lastMessage } = opened;
      setNewSince(unreadMessageCount ? myLastRead : (lastMessage?.createdAt ?? 0));
    }
    if (!(await load(opened))) throw new Error('The messages could not be loaded');
    if (signal.aborted) return;
    setStatus('ready');
    const refreshed = await opened.refresh();
    if (!signal.aborted) dispatch(storeChannel(freshChannel(refreshed)));
  });

  useEffect(() => {
    if (!isFocused) return;
    const leaving = new AbortController();
    // at once, because what the user sends from here on belongs to this conversation
    dispatch(setParentMessageId(parentMessageId));
    waitForSendbirdConnection()
      .then(() => (leaving.signal.aborted ? undefined : open(leaving.signal)))
      .catch(error => {
        log('Could not open the conversation', error);
        const failure = isRefused(error) ? 'missing' : 'failed';
        if (!leaving.signal.aborted) setStatus(last => (last === 'ready' ? last : failure));
      });
    return () => leaving.abort();
  }, [isFocused, attempt, parentMessageId, dispatch]);

  function retry() {
    setStatus('loading');
    setAttempt(attempt + 1);
  }
  useOnReconnect(() => {
    if (status === 'failed') retry();
  });

  // another root of the chat may have opened another conversation meanwhile
  useOnReturn(() => {
    if (isFocused && !isCurrent) setAttempt(attempt + 1);
  });

  useEffect(
    () => () => {
      if (parentMessageId) dispatch(leaveThread(parentMessageId));
    },
    [dispatch, parentMessageId],
  );

  useReadMarks(isInStore ? channel : undefined, messages[0]?.messageId);

  const isPaging = useRef(false);
  async function loadOlder() {
    if (isPaging.current || !query?.hasNext) return;
    isPaging.current = true;
    const keepLatePage = (page: Messages) => setMessages(last => appendOlder(page, last));
    const loadPage = async () => {
      if (!(await dispatch(getPrevMessageList(query, keepLatePage))))
        throw new Error('Failed to load a page');
    };
    await keepTrying(new AbortController().signal, loadPage, log);
    isPaging.current = false;
  }

  return {
    status,
    channel,
    /** Newest first, also in a thread. */
    messages: sbAdjustMessageList(messages),
    /** Messages after this time are new, in milliseconds. */
    newSince,
    hasOlder: Boolean(query?.hasNext),
    loadOlder,
    retry,
  };
}

/** Marks a conversation as read while the user looks at it. */
function useReadMarks(channel: GroupChannel | undefined, newestId: number | undefined) {
  const isInView = useIsInView();
  const url = isInView ? channel?.url : undefined;
  const markAsRead = () => {
    if (url) void sbMarkAsRead(channel);
  };
  const markNewest = useEffectEvent(markAsRead);
  // replies count too, but the list of the conversation doesn't show them
  const unreadCount = channel?.unreadMessageCount;
  useEffect(() => markNewest(), [url, newestId, unreadCount]);
  useOnReconnect(markAsRead);

  const lastReadAt = channel?.myLastRead;
  useEffect(() => {
    if (lastReadAt) void updateUnread();
  }, [lastReadAt]);

  useEffect(() => {
    if (url) void clearNotifications(url);
  }, [url]);
}
