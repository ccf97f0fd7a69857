import { useIsFocused } from '@react-navigation/native';
import debug from 'debug';
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { useDispatch, useSelector } from 'react-redux';

import type { GroupChannel, GroupMessage, GroupMessageQuery } from '~/chatClient/GroupChannel';
import { keepTrying } from '~/chatClient/keepTrying';
import { sbGetGroupChannel } from '~/chatCore/sdk/channelFunctions';
import { isMissingChannel } from '~/chatCore/sdk/isMissingChannel';
import { readMessageData } from '~/chatCore/sdk/messageData';
import {
  sbAdjustMessageList,
  sbCreatePreviousMessageListQuery,
  sbMarkAsRead,
  sbStopReading,
  updateUnread,
  waitForSendbirdConnection,
} from '~/chatCore/sdk/messageFunctions';
import { refreshOpenChannel } from '~/chatCore/store/channelActions';
import {
  channelSelector,
  currentMessagesSelector,
  gapSelector,
  parentMessageIdSelector,
} from '~/chatCore/store/chatSelectors';
import {
  type Gap,
  setGap,
  setParentMessageId,
  setSendToChannel,
  updateMessageList,
} from '~/chatCore/store/chatSlice';
import type { ChatDispatch, ChatThunk } from '~/chatCore/store/chatStore';
import {
  catchUp,
  closeGap,
  createChatHandler,
  openGap,
  setChannel,
} from '~/chatCore/store/conversation';
import {
  getPrevMessageList,
  getThreadedMessageList,
  isCurrentMessage,
} from '~/chatCore/store/messageActions';
import { appendOlder, updateMessages } from '~/chatCore/store/messageLists';
import { useOnReconnect } from '~/chatCore/useOnReconnect';
import { useOnChange } from '~/kit/hooks/useOnChange';
import { useOnReturn } from '~/kit/hooks/useOnReturn';
import { useIsInView } from '~/kit/navigation/useIsInView';

import { clearNotificationsForChannel } from './clearNotificationsForChannel';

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
  (parentMessageId: number | undefined, shown: Messages, gap: Gap | null): ChatThunk<void> =>
  (dispatch, getState) => {
    const { messageList } = getState().chat;
    const isInThread = (message: GroupMessage) =>
      message.messageId === parentMessageId || message.parentMessageId === parentMessageId;
    const known = parentMessageId ? messageList.filter(isInThread) : [];
    // the number of replies to a message may have changed while its thread was open
    const updated = updateMessages(messageList, shown).filter(isCurrentMessage);
    dispatch(updateMessageList(shown.length ? updated : known));
    dispatch(setGap(gap));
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
 * covers the screen, they stay as they are. `isAtNewest` says whether the newest message is on the screen.
 */
export function useConversation({ url, parentMessageId }: Conversation, isAtNewest: boolean) {
  const dispatch = useDispatch<ChatDispatch>();
  const isFocused = useIsFocused();
  const current = useSelector(channelSelector);
  const messageList = useSelector(currentMessagesSelector);
  const currentGap = useSelector(gapSelector);
  const currentParentId = useSelector(parentMessageIdSelector);

  const [attempt, setAttempt] = useState(0);
  const [status, setStatus] = useState<'loading' | 'failed' | 'missing' | 'ready'>('loading');
  const [channel, setOwnChannel] = useState<GroupChannel>();
  const [messages, setMessages] = useState<Messages>([]);
  const [gap, setOwnGap] = useState<Gap | null>(null);
  const [query, setQuery] = useState<GroupMessageQuery>();
  const [newSince, setNewSince] = useState(Infinity);

  // follows the store until it has another conversation
  const [isInStore, setInStore] = useState(false);
  const isCurrent = current?.url === url && (currentParentId ?? 0) === (parentMessageId ?? 0);
  if (isInStore && !isCurrent) setInStore(false);
  if (isInStore && isCurrent && current !== channel) setOwnChannel(current);
  if (isInStore && isCurrent && messageList !== messages) setMessages(messageList);
  if (isInStore && isCurrent && currentGap !== gap) setOwnGap(currentGap);

  function load(opened: GroupChannel) {
    if (status === 'ready') return dispatch(catchUp(parentMessageId));
    if (parentMessageId) return dispatch(closeGap(getThreadedMessageList(parentMessageId, opened)));
    const firstQuery = sbCreatePreviousMessageListQuery(opened);
    if (!firstQuery) return false;
    setQuery(firstQuery);
    return dispatch(closeGap(getPrevMessageList(firstQuery)));
  }

  const open = useEffectEvent(async (signal: AbortSignal) => {
    const opened = current?.url === url ? current : await sbGetGroupChannel(url);
    if (signal.aborted) return;
    if (opened !== current) dispatch(setChannel(opened));
    if (!isInStore) {
      dispatch(showInStore(parentMessageId, messages, gap));
      setInStore(true);
    }
    dispatch(openGap());
    dispatch(createChatHandler(url, parentMessageId));
    if (newSince === Infinity) {
      const { unreadMessageCount, myLastRead, lastMessage } = opened;
      setNewSince(unreadMessageCount ? myLastRead : (lastMessage?.createdAt ?? 0));
    }
    const isLoaded = await load(opened);
    if (signal.aborted) return;
    if (isLoaded) setStatus('ready');
    await dispatch(refreshOpenChannel());
    if (!isLoaded) throw new Error('The messages could not be loaded');
  });

  /** Returns true if there is no point in another attempt, or if the user can ask for it. */
  const fail = useEffectEvent((error: Error) => {
    log('Could not open the conversation', error);
    const failure = isMissingChannel(error) ? 'missing' : 'failed';
    setStatus(last => (last === 'ready' ? last : failure));
    return failure === 'missing' || status === 'ready' || !messages.length;
  });

  useEffect(() => {
    if (!isFocused) return;
    const leaving = new AbortController();
    const { signal } = leaving;
    // at once, because what the user sends from here on belongs to this conversation
    dispatch(setParentMessageId(parentMessageId));
    const connectAndOpen = async () => {
      await waitForSendbirdConnection();
      if (!signal.aborted) await open(signal);
    };
    void keepTrying(signal, connectAndOpen, error => fail(error));
    return () => leaving.abort();
  }, [isFocused, attempt, parentMessageId, dispatch]);

  function retry() {
    setStatus('loading');
    setAttempt(attempt + 1);
  }
  const retryAfterFailure = () => {
    if (status === 'failed') retry();
  };
  useOnReconnect(retryAfterFailure);
  // a new message takes the place of the button with which people try again
  useOnChange(Boolean(messages.length), retryAfterFailure);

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

  const shown = sbAdjustMessageList(messages);
  // the service refuses read marks of people who aren't in a public group
  const canRead = isInStore && !gap && isAtNewest && channel?.myMemberState !== 'none';
  useReadMarks(canRead ? channel : undefined, shown, Boolean(parentMessageId));

  /** Aborted when the user closes the conversation. */
  const visit = useRef<AbortSignal>(undefined);
  useEffect(() => {
    const closing = new AbortController();
    visit.current = closing.signal;
    return () => closing.abort();
  }, []);

  const isPaging = useRef(false);
  async function loadOlder() {
    if (isPaging.current || !query?.hasNext) return;
    isPaging.current = true;
    const keepLatePage = (page: Messages) => setMessages(last => appendOlder(page, last));
    const loadPage = async () => {
      if (!(await dispatch(getPrevMessageList(query, keepLatePage))))
        throw new Error('Failed to load a page');
    };
    await keepTrying(visit.current!, loadPage, log);
    isPaging.current = false;
  }

  return {
    status,
    channel,
    /** Newest first, also in a thread. */
    messages: shown,
    /** Messages after this time are new, in milliseconds. */
    newSince,
    hasOlder: Boolean(query?.hasNext),
    loadOlder,
    retry,
  };
}

/** Whether the user has unread messages in a channel, and a thread shows all of them. */
function showsAllUnread(thread: Messages, { myLastRead, unreadMessageCount }: GroupChannel) {
  const unread = thread.filter(({ createdAt, isUser }) => createdAt > myLastRead && !isUser);
  const copies = unread.filter(reply => readMessageData(reply).sentToChannel);
  return unread.length > 0 && unread.length + copies.length >= unreadMessageCount;
}

/**
 * Marks a conversation as read while the user looks at it. `channel` is undefined while messages may be
 * missing: whoever leaves before they are there finds them unread.
 */
function useReadMarks(channel: GroupChannel | undefined, shown: Messages, isThread: boolean) {
  const isInView = useIsInView();
  const url = isInView ? channel?.url : undefined;
  const markNewest = useEffectEvent(() => {
    if (url) void sbMarkAsRead(isThread && !showsAllUnread(shown, channel!) ? null : channel);
  });
  const newestId = shown[0]?.messageId;
  // replies count too, but the list of the conversation doesn't show them
  const unreadCount = channel?.unreadMessageCount;
  useEffect(() => markNewest(), [url, newestId, unreadCount]);

  const lastReadAt = channel?.myLastRead;
  useEffect(() => {
    if (lastReadAt) void updateUnread();
  }, [lastReadAt]);

  useEffect(() => {
    if (!url) return;
    void clearNotificationsForChannel(url);
    return sbStopReading;
  }, [url]);
}
