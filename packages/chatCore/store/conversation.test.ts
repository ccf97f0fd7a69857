/*
 * Runs the real store, thunks and event handlers against a fake chat service. The setup connects,
 * opens the channel `ours` and registers the handlers. A test then scripts the responses in
 * `chatService.answer`, emits events with `happen`, and looks at the store or at the requests in
 * `chatService.log`. The store is shared between the tests and the setup here resets just its chat
 * half, so tests about the channel list put that in place themselves. Time is faked, so retries
 * run only when a test advances the timers.
 */
import { connectToChat } from '#test/connectToChat';
import { chatService } from '#test/fakeChat';

import type { GroupChannel, GroupMessage } from '~/chatClient/GroupChannel';
import { KitSnack } from '~/kit/KitComponents';

import { readMessageData } from '../sdk/messageData';
import {
  sbCreatePreviousMessageListQuery,
  sbMarkAsRead,
  sbStopReading,
} from '../sdk/messageFunctions';
import { chatClient } from '../sdk/userFunctions';
import { createChannelListHandler, hideChannel } from './channelActions';
import {
  resetChatState,
  setParentMessageId,
  setSendToChannel,
  updatePrayerList,
} from './chatSlice';
import chatStore from './chatStore';
import { createChatHandler, setChannel } from './conversation';
import {
  getPrevMessageList,
  getThreadedMessageList,
  sendEventMessage,
  sendFileMessage,
  sendPollMessage,
  sendTextMessage,
} from './messageActions';
import {
  logoutState,
  resolveAuthSuccess,
  setDeletedChannel,
  updateChannelList,
} from './systemSlice';
import { sbToggleReaction } from './toggleReaction';

// Jest moves these calls above the imports, so the modules below already load with the fakes. A
// factory therefore can't use an imported name, and calls `require` itself.
jest.mock('#chatSdk', () => require('#test/fakeChat'));
jest.mock('../iconBadge', () => ({ setIconBadge: async () => {} }));

const { dispatch, getState } = chatStore;
const texts = () => getState().chat.messageList.map(({ message }) => message);

/** A message as the service sends it. Its time is its id. */
const messageOf = (messageId: number, fields: object = {}) => ({
  messageId,
  createdAt: messageId,
  message: `text ${messageId}`,
  channelUrl: 'ours',
  customType: 'text',
  ...fields,
});

/**
 * `fields` comes last, so a test can replace the default name as well as add to it.
 */
const channelOf = (url: string, fields: object = {}) => ({ url, name: `Group ${url}`, ...fields });

/** Somebody else does something in a channel. */
const happen = (event: string, details: object = {}, url = 'ours') =>
  chatService.emit({ event, group: channelOf(url), url, ...details });

let channel: GroupChannel;

/** Opens a conversation with these messages. */
async function open(...messages: object[]) {
  // Stays in place after the load. A test that needs other responses sets its own `answer` after
  // `open`, not before it. The messages are passed newest first, the order of `messageList`.
  chatService.answer = () => ({ items: messages, hasNext: false });
  await dispatch(getPrevMessageList(sbCreatePreviousMessageListQuery(channel)));
}

afterEach(() => jest.useRealTimers());

beforeEach(async () => {
  jest.useFakeTimers();
  await connectToChat();
  // The url is the third part of the path: `/groups/ours` splits into an empty text, `groups` and
  // `ours`.
  chatService.answer = (_, path) => channelOf(decodeURIComponent(path.split('/')[2]));
  channel = await chatClient()!.groupChannel.getChannel('ours');
  // Must come before `setChannel`, since the initial state has no channel and would close it
  // again. The handlers need the connection from above: without one, `createChannelListHandler`
  // returns before it registers anything.
  dispatch(resetChatState());
  dispatch(setChannel(channel));
  dispatch(createChatHandler('ours'));
  dispatch(createChannelListHandler());
});

test('each change of a message gives its row a new object', async () => {
  await open(messageOf(2), messageOf(1, { customType: 'prayer' }));
  // Both lists now hold the same object, so the test can see that a change reaches the prayer list
  // too.
  dispatch(updatePrayerList([getState().chat.messageList[1]]));

  const changes = [
    [
      'onReactionUpdated',
      { reaction: { messageId: 1, key: '🙏', userId: 'sofia', operation: 'add' } },
    ],
    ['onThreadInfoUpdated', { info: { targetMessageId: 1, threadInfo: { replyCount: 3 } } }],
    ['onMessageUpdated', { message: messageOf(1, { message: 'edited' }) }],
  ] as const;
  for (const [event, details] of changes) {
    // Read anew in each round. Compared with the object from the start, the second and third event
    // would pass even if they changed nothing.
    const [other, before] = getState().chat.messageList;
    happen(event, details);
    const { messageList, prayerList } = getState().chat;
    expect(messageList[1]).not.toBe(before);
    expect(prayerList).toEqual([messageList[1]]);
    // The message that didn't change must keep its object, so that its row has no reason to render
    // again.
    expect(messageList[0]).toBe(other);
  }
  expect(texts()).toEqual(['text 2', 'edited']);
});

test("the user's own reaction shows without waiting for its event", async () => {
  await open(messageOf(1));
  const [message] = getState().chat.messageList;
  // Only the response tells of the reaction. No event is emitted here, so the store can't have it
  // from there.
  chatService.answer = () => ({ messageId: 1, key: '👍', userId: 'evelyn', operation: 'add' });
  expect(await sbToggleReaction(channel, message, '👍', 'evelyn')).toBe(true);
  expect(getState().chat.messageList[0].reactions).toMatchObject([{ userIds: ['evelyn'] }]);
  // The old object is untouched: the reaction went into a new one, as a row that compares objects
  // needs it.
  expect(message.reactions).toEqual([]);
});

test('ignores other conversations and other threads', async () => {
  await open(messageOf(1));
  happen('onMessageReceived', { message: messageOf(2, { channelUrl: 'other' }) }, 'other');
  // A reply, while the handler was created for `ours` without a thread. So of the three messages
  // only number 4 belongs to what is open.
  happen('onMessageReceived', { message: messageOf(3, { parentMessageId: 1 }) });
  happen('onMessageReceived', { message: messageOf(4) });
  expect(texts()).toEqual(['text 4', 'text 1']);
});

test('messages that are being sent stay apart, and a failed one leaves the list', async () => {
  await open(messageOf(1));
  const responses: ((response: unknown) => void)[] = [];
  // Requests to send stay open until the test calls their `resolve`, which keeps both messages in
  // the state of being sent.
  chatService.answer = (method, path) =>
    method === 'POST' && path.endsWith('/messages')
      ? new Promise(resolve => responses.push(resolve))
      : channelOf('ours');
  const sending = ['first', 'second'].map(text => dispatch(sendTextMessage(channel, text)));
  await jest.advanceTimersByTimeAsync(10);
  expect(texts().toSorted()).toEqual(['first', 'second', 'text 1']);

  // an older page must not merge them either
  const query = { hasNext: true, load: async () => [...getState().chat.messageList] };
  // The page holds just what the list has already, so the length must stay 3. Messages that wait
  // for their response must not be taken for one another here.
  await dispatch(getPrevMessageList(query));
  expect(texts()).toHaveLength(3);

  const [{ reqId }] = getState().chat.messageList.filter(({ message }) => message === 'first');
  // The response has the new id 5 and the `reqId` of the waiting message, and the list must end up
  // with that text once.
  responses[0](messageOf(5, { message: 'first', reqId }));
  // A promise that is resolved with a rejected one rejects too, so the test needs to keep only
  // `resolve`.
  responses[1](Promise.reject(new Error('refused')));
  expect(await Promise.all(sending)).toEqual([true, false]);
  expect(texts()).toEqual(['first', 'text 1']);
});

test('a picture that could not be sent leaves the list, with a message', async () => {
  const show = jest.spyOn(KitSnack, 'show').mockReturnValue(undefined as never);
  const payload = { customType: 'photo', name: 'dog.png', type: 'image/png' } as const;
  const file = { arrayBuffer: async () => new ArrayBuffer(0) } as File;
  chatService.answer = () => Promise.reject(Object.assign(new Error(), { code: 900066 }));
  expect(await dispatch(sendFileMessage(channel, { ...payload, file }))).toBe(false);
  expect(show).toHaveBeenCalledWith('Image blocked due to content filtering');
  expect(texts()).toEqual([]);

  // the next user must not see the name of the file
  show.mockClear();
  dispatch(resolveAuthSuccess({ ...getState().system, userId: 'evelyn' }));
  // Not awaited yet, so that the sign-out on the next line comes while the file is still being
  // sent. The failure then arrives when its user has gone.
  const sending = dispatch(sendFileMessage(channel, { ...payload, file }));
  dispatch(logoutState());
  expect(await sending).toBe(false);
  expect(show).not.toHaveBeenCalled();
  show.mockRestore();
});

test('a reply that is also meant for the channel is sent twice', async () => {
  const sent: { data: string; parent: number }[] = [];
  chatService.answer = (method, _, body) => {
    if (method === 'POST') sent.push(body);
    // The count is taken after the push, so the two messages get the ids 11 and 12. `body` is
    // optional because requests other than POST also come through here.
    return messageOf(10 + sent.length, { ...body, parentMessageId: body?.parent });
  };
  dispatch(setParentMessageId(7));
  dispatch(setSendToChannel(true));
  await dispatch(sendPollMessage(channel, 'Who?', ['I', 'You']));
  // The order of the keys matters, because the data is compared as text.
  const reply = { replyId: 7, sentToChannel: true, options: ['I', 'You'] };
  expect(sent.map(({ data }) => data)).toEqual([
    JSON.stringify(reply),
    JSON.stringify({ ...reply, inChannel: true }),
  ]);
  expect(sent.map(({ parent }) => parent)).toEqual([7, 0]);
  // The open thread shows the message with parent 7. The copy for the channel has parent 0 and
  // must not appear beside it.
  expect(getState().chat.messageList.map(readMessageData)).toEqual([reply]);
});

test('a message whose response was lost counts as sent', async () => {
  let sent: object | undefined;
  chatService.answer = (method, path, body) => {
    if (!path.includes('/messages')) return channelOf('ours');
    if (method === 'GET') return { items: sent ? [sent] : [], hasNext: false };
    // The service keeps the message before the connection fails. The sender sees an error, and
    // only the GET for the list can show that the message exists.
    sent = messageOf(5, body);
    throw new Error('The connection was lost');
  };
  expect(await dispatch(sendTextMessage(channel, 'Amen'))).toBe(true);
  expect(texts()).toEqual(['Amen']);
});

test('a poll that is found late appears then, and its form does not send it again', async () => {
  const sent: object[] = [];
  let isConnected = false;
  chatService.answer = (method, path, body) => {
    if (!path.includes('/messages')) return channelOf('ours');
    if (method === 'POST') sent.push(messageOf(5 + sent.length, body));
    // Comes after the push, so a poll is stored even though its sender gets an error. While this
    // lasts, looking for it fails as well.
    if (!isConnected) throw new Error('The connection was lost');
    return method === 'POST' ? sent.at(-1) : { items: sent, hasNext: false };
  };
  const send = (...options: string[]) => dispatch(sendPollMessage(channel, 'Who?', options));
  expect(await send('I')).toBe(false);
  expect(await send('I')).toBe(false); // nobody can tell yet
  expect(texts()).toEqual([]);

  isConnected = true;
  // Nobody presses anything here: the search for the lost poll goes on by itself, and finds it
  // within these ten seconds.
  await jest.advanceTimersByTimeAsync(10_000);
  expect(texts()).toEqual(['Who?']);
  // The same question and options as the poll that was found, so this counts as its success and
  // sends nothing. `sent` still has one entry.
  expect(await send('I')).toBe(true);
  expect(sent).toHaveLength(1);
  expect(await send('I', 'You')).toBe(true);
  expect(await send('I', 'You')).toBe(true); // on purpose
  // One poll with a single option and two with both. After a known success, the same content is a
  // new poll.
  expect(sent).toHaveLength(3);
});

test('if only the channel does not get a reply, the thread has it once', async () => {
  const show = jest.spyOn(KitSnack, 'show').mockReturnValue(undefined as never);
  chatService.answer = (method, _, body) => {
    // The copy for the channel has parent 0, so only that one is refused. The reply with parent 7
    // goes through.
    if (method === 'POST' && !body.parent) throw new Error('refused');
    return messageOf(10, { ...body, parentMessageId: body?.parent });
  };
  dispatch(setParentMessageId(7));
  dispatch(setSendToChannel(true));
  // True, because the reply itself was sent. A false would invite people to send it again, and the
  // thread would have it twice. The message on the screen tells about the channel.
  expect(await dispatch(sendTextMessage(channel, 'Amen'))).toBe(true);
  expect(show).toHaveBeenCalledWith('Error sending to Group ours');
  show.mockRestore();
});

test('the first message of a new conversation is no reply in the open thread, nor is an event', async () => {
  dispatch(setParentMessageId(7));
  const sent: { data: string; parent: number }[] = [];
  chatService.answer = (method, path, body) => {
    if (method === 'POST') sent.push(body);
    return path.includes('/messages') ? messageOf(8, body) : channelOf('new');
  };
  const created = await chatClient()!.groupChannel.getChannel('new');
  // `created` isn't the open channel, though the store still has thread 7 open. The event on the
  // next line does go to the open channel. Neither may take the parent from the store.
  await dispatch(sendTextMessage(created, 'Hello'));
  await dispatch(sendEventMessage(channel, {}, 'Event shared'));
  const expected = { data: '{}', parent: 0 };
  expect(sent).toMatchObject([expected, expected]);
});

test('a thread has all its replies, also those of the same time', async () => {
  // Three replies in a row share a time: index 0 to 2 have time 2, and index 99 to 101 have time
  // 35. A page of 100 ends at index 99, in the middle of such a group. Going on strictly after
  // time 35 would lose the replies with the ids 102 and 103.
  const replies = Array.from({ length: 250 }, (_, index) =>
    messageOf(index + 2, { createdAt: 2 + Math.floor(index / 3) }),
  );
  chatService.answer = (_, path) => {
    const query = new URLSearchParams(path.split('?')[1]);
    // A request without `after` gets message 1, with which the thread begins.
    if (!query.has('after')) return messageOf(1);
    // Includes the time itself, so a later page can repeat replies that are already loaded. They
    // must not show twice.
    const items = replies.filter(({ createdAt }) => createdAt >= Number(query.get('after')));
    return { items: items.slice(0, 100) };
  };
  dispatch(setParentMessageId(1));
  await dispatch(getThreadedMessageList(1, channel));
  // The first message and its 250 replies, oldest first, as a thread is shown.
  expect(texts()).toEqual(Array.from({ length: 251 }, (_, index) => `text ${index + 1}`));
});

test('loads what was missed without a connection', async () => {
  await open(messageOf(3), messageOf(2), messageOf(1));
  // The first page has nothing in common with the list, so the load must go on to the second,
  // which reaches message 3. There 3 is followed by 1, so message 2 was deleted meanwhile.
  // `hasNext` stays true, and the load has to stop by itself: a third request would get no items.
  const pages = [
    [messageOf(6), messageOf(5)],
    [messageOf(3, { message: 'edited' }), messageOf(1)],
  ];
  chatService.answer = (_, path) =>
    path.includes('/messages') ? { items: pages.shift(), hasNext: true } : { items: [] };
  chatService.reconnect();
  await jest.advanceTimersByTimeAsync(10);
  expect(texts()).toEqual(['text 6', 'text 5', 'edited', 'text 1']);
});

test('a message that was deleted without a connection disappears, however old it is', async () => {
  await open(...[5, 4, 3, 2, 1].map(id => messageOf(id)));
  // Message 4 is missing between two pages and message 1 after the last one, so both must go. The
  // shorter texts show that the rows come from this load and not from the old list.
  const pages = [[7, 6, 5], [3], [2]].map(ids =>
    ids.map(id => messageOf(id, { message: `${id}` })),
  );
  // `shift` runs before `hasNext` is worked out. On the third page the array is empty by then,
  // which gives false and ends the load.
  chatService.answer = (_, path) =>
    path.includes('/messages')
      ? { items: pages.shift(), hasNext: pages.length > 0 }
      : { items: [] };
  chatService.reconnect();
  await jest.advanceTimersByTimeAsync(10);
  expect(texts()).toEqual(['7', '6', '5', '3', '2']);
});

/**
 * Stands for the loss of a channel, where asking again is of no use. The plain `Error` objects in
 * these tests stand for failures that may pass.
 */
const refusal = Object.assign(new Error('Not authorized'), { code: 400108 });

test('goes on until it has all that was missed, and also what came before a later message', async () => {
  await open(messageOf(1));
  chatService.answer = () => Promise.reject(new Error('Service unavailable'));
  chatService.reconnect();
  await jest.advanceTimersByTimeAsync(10);
  // Arrives live while the messages before it are still missing. It shows at once, but the gap has
  // to stay, or the conversation could count as read.
  happen('onMessageReceived', { message: messageOf(4) });
  expect(texts()).toEqual(['text 4', 'text 1']);
  expect(getState().chat.gap).not.toBeNull();

  // The first page meets message 4, which the list already has. That must not end the load,
  // because 4 came after the connection was lost. It goes on until message 1, which was there
  // before.
  const pages = [[messageOf(4)], [messageOf(3), messageOf(2)], [messageOf(1), messageOf(0.5)]];
  chatService.answer = (_, path) =>
    path.includes('/messages') ? { items: pages.shift(), hasNext: true } : { items: [] };
  await jest.advanceTimersByTimeAsync(10_000);
  expect(texts()).toEqual(['text 4', 'text 3', 'text 2', 'text 1', 'text 0.5']);
  expect(getState().chat.gap).toBeNull();

  // somebody who may not read it any more
  chatService.answer = (_, path) =>
    path.startsWith('/groups?') ? { items: [] } : Promise.reject(refusal);
  chatService.reconnect();
  await jest.advanceTimersByTimeAsync(5000);
  // The first five seconds may hold requests that find out about the refusal. After that a whole
  // minute must pass without any.
  chatService.log = [];
  await jest.advanceTimersByTimeAsync(60_000);
  expect(chatService.log).toEqual([]);
});

test('nobody looks for a message in a group that its writer has lost', async () => {
  chatService.answer = () => {
    throw refusal;
  };
  expect(await dispatch(sendTextMessage(channel, 'Hello?'))).toBe(false);
  // Taken after the send has failed. Later requests would be a search for the message, as happens
  // after a lost response, but this error already tells that it wasn't sent.
  const requests = chatService.log.length;
  await jest.advanceTimersByTimeAsync(60_000);
  expect(chatService.log).toHaveLength(requests);
});

test.each([undefined, 1])(
  'keeps what arrives and what is sent while the list loads again (thread: %s)',
  async thread => {
    dispatch(setParentMessageId(thread));
    dispatch(createChatHandler('ours', thread));
    // Message 1 begins the thread, so it is no reply itself. Without a thread, the parent is
    // undefined for the others too.
    const reply = (id: number) => messageOf(id, id > 1 ? { parentMessageId: thread } : {});
    happen('onMessageReceived', { message: reply(2) }); // is deleted while there is no connection

    // Replaced by the `resolve` of the pending request below, so the test decides when the list
    // arrives.
    let load = (_: object) => {};
    chatService.answer = (method, path, body) => {
      if (method === 'POST') return { ...reply(4), ...body, parentMessageId: thread };
      if (path.endsWith('/1')) return reply(1);
      if (path.includes('/messages')) return new Promise(resolve => (load = resolve));
      return channelOf('ours');
    };
    chatService.reconnect();
    await jest.advanceTimersByTimeAsync(10);
    happen('onMessageReceived', { message: reply(3) });
    await dispatch(sendTextMessage(channel, 'mine'));
    // This response is older than message 3 and `mine`, so their absence means nothing and they
    // stay. Message 2 was there before the load, so its absence means that it was deleted. In a
    // thread the items are empty, because the first message is answered on its own path.
    load({ items: thread ? [] : [reply(1)], hasNext: false });
    await jest.advanceTimersByTimeAsync(10);
    expect(texts().toSorted()).toEqual(['mine', 'text 1', 'text 3']);
  },
);

test('asks again to mark as read only while the user looks at the conversation', async () => {
  chatService.answer = () => Promise.reject(new Error('Service unavailable'));
  const count = () => chatService.log.filter(request => request.endsWith('/me')).length;
  void sbMarkAsRead(channel);
  await jest.advanceTimersByTimeAsync(1000);
  expect(count()).toBe(1);
  await jest.advanceTimersByTimeAsync(10_000);
  expect(count()).toBe(2);
  sbStopReading();
  await jest.advanceTimersByTimeAsync(60_000);
  // Exactly one more request follows `sbStopReading`, and then none for a minute.
  expect(count()).toBe(3);
});

test.each([true, false])(
  'a slow read mark leaves what came later unread (works: %s)',
  async works => {
    // Ends the pending change of the read mark, with success or failure, when the test calls it.
    let end = () => {};
    const changes: object[] = [];
    const later = [messageOf(8), messageOf(7), messageOf(6)];
    chatService.answer = (method, _, body) => {
      if (method === 'GET') return { items: [...later, messageOf(5)], hasNext: false };
      changes.push(body);
      return new Promise((resolve, reject) => {
        end = () => (works ? resolve({}) : reject(new Error('The connection was lost')));
      });
    };
    happen('onMessageReceived', {
      message: messageOf(5),
      group: channelOf('ours', { lastMessage: messageOf(5) }),
    });
    // Not awaited, because the request stays open until `end` is called below.
    void sbMarkAsRead(channel);
    await jest.advanceTimersByTimeAsync(1000);
    sbStopReading();
    happen('onMessageReceived', {
      message: messageOf(8),
      group: channelOf('ours', { lastMessage: messageOf(8) }),
    });
    end();
    await jest.advanceTimersByTimeAsync(10);
    // The user saw message 5 and left, and 6 to 8 came while the mark was under way. It may have
    // covered them, also if only its response was lost. So the first one after 5 becomes the start
    // of what is unread, at time 6.
    expect(changes).toEqual([{ read: true }, { unreadSince: 6 }]);
  },
);

test.each([true, false])('hides a channel once, and then asks (hidden: %s)', async isHidden => {
  // The change fails in both cases, so the result can only come from the question that follows it.
  chatService.answer = method => {
    if (method === 'PATCH') throw new Error('The connection was lost');
    return channelOf('ours', { isHidden });
  };
  expect(await dispatch(hideChannel(channel))).toBe(isHidden);
  expect(chatService.log.filter(request => request.startsWith('PATCH'))).toHaveLength(1);
});

test('a channel that got a message while it was being hidden stays in the list', async () => {
  dispatch(updateChannelList([channel]));
  // Hidden according to the response to the change, but no longer when `hideChannel` refreshes the
  // channel. It still returns true, since the request itself worked, and just leaves the list
  // alone.
  chatService.answer = method => channelOf('ours', { isHidden: method === 'PATCH' });
  expect(await dispatch(hideChannel(channel))).toBe(true);
  expect(getState().system.channelsList).toHaveLength(1);
});

test('a page that arrives late does not get into the next conversation', async () => {
  let answer = (_: GroupMessage[]) => {};
  // Keeps the page back until the other conversation is open, which is the order that this test is
  // about.
  const load = () => new Promise<GroupMessage[]>(resolve => (answer = resolve));
  const loading = dispatch(getPrevMessageList({ hasNext: true, load }));
  dispatch(setChannel(await chatClient()!.groupChannel.getChannel('other')));
  answer([messageOf(1) as GroupMessage]);
  await loading;
  expect(texts()).toEqual([]);
});

test('only the conversation that was deleted closes, and its screen gets to know', async () => {
  const other = await chatClient()!.groupChannel.getChannel('other');
  // The setup doesn't clear this field, and another test may have left a url in it.
  dispatch(setDeletedChannel(null));
  dispatch(updateChannelList([channel, other]));
  // `loseChannel` takes it out of the list, but sets `deletedChannel` only for the open
  // conversation.
  happen('onChannelDeleted', {}, 'other');
  expect(getState().chat.channel?.url).toBe('ours');
  expect(getState().system).toMatchObject({
    deletedChannel: null,
    channelsList: [{ url: 'ours' }],
  });

  happen('onChannelDeleted');
  expect(getState().chat.channel).toBeNull();
  expect(getState().system).toMatchObject({ deletedChannel: 'ours', channelsList: [] });
});

test('a group from which the user was removed closes, but not when others leave it', async () => {
  dispatch(updateChannelList([channel]));
  happen('onUserLeft', { user: { userId: 'sofia' } });
  expect(getState().chat.channel?.url).toBe('ours');

  // The user who is signed in. The handler compares the id in the event with the client's current
  // user.
  happen('onUserLeft', { user: { userId: 'evelyn' } });
  expect(getState().chat.channel).toBeNull();
  expect(getState().system).toMatchObject({ deletedChannel: 'ours', channelsList: [] });
});

test.each([
  ['a removal', refusal, null],
  ['a removal from a public group', { myMemberState: 'none' }, null],
  ['a failed request', new Error('Service unavailable'), 'ours'],
  ['a hidden conversation', { myMemberState: 'joined' }, 'ours'],
])('after a lost connection, knows %s from the others', async (_, answer, open) => {
  const { url } = channel;
  // The channel has to be open as a joined one first, because `refreshOpenChannel` closes it only
  // if the user was a member before.
  chatService.answer = () => channelOf(url, { myMemberState: 'joined' });
  dispatch(setChannel(await channel.refresh()));
  dispatch(logoutState()); // no list is loaded
  chatService.answer = (_, path) => {
    // The page lacks `ours`, which makes `catchUp` refresh the open channel. A channel in the page
    // would be taken as still readable, without a request of its own.
    if (path.includes('?')) return { items: [channelOf('other')], hasNext: true };
    // An `Error` from the table is thrown, and anything else becomes the fields of the refreshed
    // channel.
    if (answer instanceof Error) throw answer;
    return channelOf(url, answer);
  };
  chatService.reconnect();
  await jest.advanceTimersByTimeAsync(10);
  expect(getState().chat.channel?.url ?? null).toBe(open);
  expect(getState().system.channelsList).toBeNull();
});

test('a new message moves its channel to the top, as a new object', async () => {
  const other = await chatClient()!.groupChannel.getChannel('other');
  dispatch(updateChannelList([channel, other]));
  const message = messageOf(9, { channelUrl: 'other' });
  // The list is sorted by the time of the last message, here 9, so the event has to bring the
  // channel with that message in it.
  const group = channelOf('other', { lastMessage: message, unreadMessageCount: 1 });
  chatService.emit({ event: 'onMessageReceived', group, message });
  const [first] = getState().system.channelsList!;
  expect(first).toMatchObject({ url: 'other', unreadMessageCount: 1 });
  expect(first).not.toBe(other);
});

test('a message brings its channel into the list, but other changes of a hidden channel do not', async () => {
  const urls = () => getState().system.channelsList?.map(({ url }) => url);
  const receive = () =>
    happen('onMessageReceived', { message: messageOf(9, { channelUrl: 'hidden' }) }, 'hidden');
  dispatch(logoutState());
  happen('onChannelChanged');
  receive();
  expect(urls()).toBeUndefined(); // events don't begin a list: people would miss the other channels

  dispatch(updateChannelList([channel]));
  // This event only replaces a channel that the list already has, and `hidden` isn't in it.
  happen('onChannelChanged', {}, 'hidden');
  expect(urls()).toEqual(['ours']);
  receive();
  expect(urls()).toEqual(['hidden', 'ours']);
});
