import debug from 'debug';
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { AppState } from 'react-native';

import type { ChatMessage, ChatUser, MessageQuery } from '~/chatClient/ChatClient';
import { currentChatClient } from '~/chatClient/chatClients';
import type { Unsent } from '~/chatClient/composer/draft';
import { keepTrying } from '~/chatClient/keepTrying';
import { insertTextMessage } from '~/chatClient/messagePosition';
import { hostPlatform } from '~/kit/host';

import { appendOlder, mergeNewest, removeMessage } from './messageList';
import { isBan, openChannelFunctions } from './openChannelFunctions';
import type { Room } from './setupLiveChat';

const log = debug('umo:liveChat:Chat');

const { sbFindArrived, sbGetParticipantsList, sbLoadMessages, sbRefreshChannel, sbSendMessage } =
  openChannelFunctions;

interface History {
  /** Newest first. */
  messages: ChatMessage[];
  /** Loads the next older page. Undefined until the first page is loaded. */
  query?: MessageQuery;
  /** The room of the query. */
  room?: Room;
}

interface Options {
  /** The connection can't be restored. */
  onLost(): void;
  /** The user was removed from the chat. */
  onBanned(): void;
}

/** The messages and people of a channel, always up to date. */
export function useOpenChannel(room: Room | undefined, options: Options) {
  const [{ messages, query }, setHistory] = useState<History>({ messages: [] });
  const [people, setPeople] = useState({ count: 0, users: [] as ChatUser[] });
  const [hasFailed, setFailed] = useState(false);
  const [isLoadingOlder, setLoadingOlder] = useState(false);
  /** Aborted when the room changes, or the user leaves it. */
  const visit = useRef<AbortSignal>(undefined);
  const onLost = useEffectEvent(options.onLost);
  const onBanned = useEffectEvent(options.onBanned);

  const change = (update: (list: ChatMessage[]) => ChatMessage[]) =>
    setHistory(last => ({ ...last, messages: update([...last.messages]) }));

  useEffect(() => {
    if (!room) return;
    const { openChannel, userId } = room;
    const { url } = openChannel;
    const client = currentChatClient('liveChat');
    const leaving = new AbortController();
    const { signal } = leaving;
    visit.current = signal;

    async function loadNewest() {
      const newest = openChannel.createPreviousMessageListQuery({ limit: 30, reverse: true });
      const page = await sbLoadMessages(newest);
      setHistory(last => {
        // the query of a former session can't load older messages any more
        const { messages, isGap } = mergeNewest(page, last.messages, last.room !== room);
        return { messages, query: isGap ? newest : last.query, room };
      });
    }

    async function loadPeople() {
      await sbRefreshChannel(openChannel);
      const users = await sbGetParticipantsList(openChannel.createParticipantListQuery({}));
      setPeople({ count: openChannel.participantCount || users.length, users });
    }

    function catchUp() {
      void keepTrying(signal, loadNewest, error => {
        log('Failed to load messages', error);
        setFailed(true);
      });
      void keepTrying(signal, loadPeople, error => log('Failed to load participants', error));
    }

    const leave = (channel: { participantCount?: number }, user: ChatUser) =>
      setPeople(last => ({
        count: channel.participantCount ?? last.count - 1,
        users: last.users.filter(other => other.userId !== user.userId),
      }));

    // added before the first page loads, so that no message is missed in between
    client?.openChannel.addOpenChannelHandler(url, {
      onMessageReceived(channel, message) {
        if (channel.url === url) change(list => insertTextMessage([message], list));
      },
      onMessageDeleted(channel, messageId) {
        if (channel.url === url) change(list => removeMessage(messageId, list));
      },
      onUserEntered(channel, user) {
        if (channel.url !== url) return;
        setPeople(last => ({
          count: channel.participantCount,
          users: [user, ...last.users.filter(other => other.userId !== user.userId)],
        }));
      },
      onUserExited(channel, user) {
        if (channel.url === url) leave(channel, user);
      },
      onUserBanned(channel, user) {
        if (channel.url !== url) return;
        if (user.userId === userId) onBanned();
        else leave(channel, user);
      },
    });
    client?.addConnectionHandler(url, {
      onReconnectSucceeded() {
        // the SDK enters again by itself, but doesn't report that the user was removed meanwhile
        openChannel.enter().catch((error: Error) => (isBan(error) ? onBanned() : log(error)));
        catchUp();
      },
      onReconnectFailed: () => onLost(),
    });
    catchUp();

    return () => {
      leaving.abort();
      client?.openChannel.removeOpenChannelHandler(url);
      client?.removeConnectionHandler(url);
    };
  }, [room]);

  async function findArrived(reqIds: string[]) {
    const arrived = await sbFindArrived(room!.openChannel, reqIds);
    change(list => insertTextMessage(arrived, list));
    return arrived;
  }

  useEffect(() => {
    if (!isLoadingOlder || !query) return;
    const leaving = new AbortController();
    const load = () => sbLoadMessages(query);
    const fail = (error: Error) => log('Failed to load messages', error);
    void keepTrying(leaving.signal, load, fail).then(page => {
      if (!page || leaving.signal.aborted) return;
      setHistory(last => ({ ...last, messages: appendOlder(page, last.messages) }));
      setLoadingOlder(false);
    });
    return () => leaving.abort();
  }, [isLoadingOlder, query]);

  useEffect(() => {
    if (hostPlatform === 'web') return;
    const subscription = AppState.addEventListener('change', state => {
      const client = currentChatClient('liveChat');
      // the connection is restored with a reconnect, and that loads what was missed
      if (state === 'active') client?.setForegroundState();
      if (state === 'background') client?.setBackgroundState();
    });
    return () => subscription?.remove();
  }, []);

  return {
    isLoading: !query,
    /** Whether an attempt to load the newest messages has failed. There will be others. */
    hasFailed,
    messages,
    people,

    loadOlder() {
      if (query?.hasNext) setLoadingOlder(true);
    },

    findArrived,

    /** Resolves to what could not be sent. */
    sendMessage: (text: string) =>
      new Promise<Unsent | undefined>(resolve => {
        const sent = room && sbSendMessage(room.openChannel, text);
        if (!sent) return resolve({ text });
        function succeed(message: ChatMessage) {
          change(list => insertTextMessage([message], list));
          resolve(undefined);
        }
        sent.onSucceeded(succeed).onFailed(async (error, failed) => {
          log('Failed to send message', error);
          const reqId = failed?.reqId;
          if (!reqId) return resolve({ text });
          const look = () => findArrived([reqId]);
          const arrived = await look().catch(log);
          resolve(arrived?.length ? undefined : { text, reqId });
          // its writer must see what the others read
          if (!arrived) void keepTrying(visit.current!, look, log);
        });
      }),
  };
}
