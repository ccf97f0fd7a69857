/*
 * Runs the sign-in, the sign-out and the change of users on the real chat store, with a fake chat
 * service and a fake network below it. A test signs a person in, lets fake time pass, and then
 * compares the store with the order of entries in the fake service's log. The store, the retry
 * counters of the session module and the attempts to end push notifications outlive a single test.
 * That is why afterEach signs out and runs the timers that are left, and why some tests depend on
 * an earlier success.
 */
import { chatService } from '#test/fakeChat';
import { network } from '#test/fakeNetwork';
import { fakeToken } from '#test/fakeToken';

import { AuthService } from '~/auth/AuthService';
import { QUENTERRA_AUTH_PROVIDER_ID } from '~/kit/authProviders';
import { logError } from '~/kit/crashReporter';
import { hostPlatform } from '~/kit/host';
import { getPushToken, updateChatUnreadNumber } from '~/kit/NativeHelpers';

import { saveUserIdToDevice } from '../deviceStorage';
import { InviteType } from '../messagingEnums';
import { sbCreateGroupChannelListQuery } from '../sdk/channelFunctions';
import { createChannelListHandler, getGroupChannelListThunk, getUserList } from './channelActions';
import { updateMessageList } from './chatSlice';
import chatStore from './chatStore';
import { createChatHandler } from './conversation';
import {
  getBlockedUserList,
  getInvitedList,
  getMemberList,
  inviteMemberList,
} from './memberActions';
import { bindChat, claimChat, disconnectChat, logout, resolveChatUserThunk } from './session';
import { updateChannelList } from './systemSlice';

// Jest moves these calls above the imports, so the factory has to load the fake itself. It gets
// the same module as the import above, so the tests read the log that the store's code writes to.
jest.mock('#chatSdk', () => require('#test/fakeChat'));
jest.mock('~/kit/crashReporter', () => ({ logError: jest.fn() }));
jest.mock('~/kit/NativeHelpers', () => ({
  ...jest.requireActual('~/kit/NativeHelpers'),
  updateChatUnreadNumber: jest.fn(),
  getPushToken: jest.fn(async () => 'device'),
  getActiveAppKey: async () => 'CHURCH',
}));

/**
 * In seconds, as tokens have it. Ten hours are enough for the test that lets an hour of fake time
 * pass.
 */
const exp = Date.now() / 1000 + 36_000;
const tokenOf = (sub: string) => fakeToken({ sub, exp, apps: { CHURCH: {} } });

/** The statuses of the next chat sessions. Default: 201. */
let statuses: number[];

const sessions = () => network.sent.filter(({ url }) => url.endsWith('/chat-sessions'));
/**
 * The pattern also matches "no push" and "disconnect", so the order of all four kinds of entries
 * can be compared.
 */
const pushLog = () => chatService.log.filter(entry => /push|connect/.test(entry));
const { dispatch, getState } = chatStore;

/**
 * The promise resolves after the first attempt, even if that has failed and a retry is waiting for
 * its timer. Tests that need the final result must run the timers as well.
 */
function signIn(person: string) {
  AuthService.setAccessToken(QUENTERRA_AUTH_PROVIDER_ID, tokenOf(person));
  AuthService.notifyAuthorizationChanged();
  return dispatch(resolveChatUserThunk(async () => tokenOf(person)));
}

beforeEach(() => {
  jest.useFakeTimers();
  jest.clearAllMocks();
  statuses = [];
  network.answer = ({ url, headers }) => {
    if (!url.endsWith('/chat-sessions')) return { status: 204 };
    // The claims are the second part of the token. They use the URL form of Base64, which atob
    // doesn't read, so two characters are replaced first. Taking the user from the token that was
    // sent shows whose token a request had.
    const [, claims] = headers.Authorization.split('.');
    const { sub } = JSON.parse(atob(claims.replace(/-/g, '+').replace(/_/g, '/')));
    // Each session request takes one status from the front, so [503] means one failure and then
    // successes.
    return {
      status: statuses.shift() ?? 201,
      body: {
        _embedded: {
          'chat-app': { chat_client_app_id: 'chat' },
          'chat-user': { id: sub },
          'chat-token': { token: `session of ${sub}` },
        },
      },
    };
  };
  dispatch(bindChat('CHURCH'));
});

afterEach(async () => {
  AuthService.clearAllTokens();
  await dispatch(disconnectChat());
  // Attempts for a former user can still be waiting here. They have to end while the timers are
  // fake, or they would write to the log of the next test.
  await jest.runAllTimersAsync();
  jest.useRealTimers();
});

test('the next user of a device gets nothing of the last one', async () => {
  await signIn('evelyn');
  dispatch(updateChannelList([]));
  dispatch(updateMessageList([{ message: 'Private' } as never]));

  // the shell passes the tokens of another user
  const signingIn = signIn('sofia');
  // Checked before the new sign-in is awaited, because the old data has to be gone at once and not
  // only when the next session arrives. The app key stays, since a sign-out clears only the
  // personal part.
  expect(getState().system).toMatchObject({ user: null, channelsList: null, appKey: 'CHURCH' });
  expect(getState().chat.messageList).toEqual([]);
  expect(updateChatUnreadNumber).toHaveBeenLastCalledWith(0);
  await signingIn;
  await jest.runAllTimersAsync();
  expect(getState().system).toMatchObject({ userId: 'sofia', userToken: 'session of sofia' });

  const log = chatService.log.filter(entry => entry.includes('evelyn'));
  const push = hostPlatform === 'web' ? [] : ['push evelyn', 'no push evelyn'];
  // The order matters: the push token is unregistered over the connection that is still open, and
  // only then is that connection closed.
  expect(log).toEqual(['connect evelyn', ...push, 'disconnect evelyn']);
});

test('the next user gets no messages of the last one while the push notifications end', async () => {
  await signIn('evelyn');
  dispatch(createChannelListHandler());
  dispatch(createChatHandler('ours'));
  const ending = Promise.withResolvers<string>();
  // Holds up the end of the push notifications, so that the two events below arrive after the
  // store was emptied but before that work is done.
  jest.mocked(getPushToken).mockReturnValueOnce(ending.promise);
  AuthService.clearAllTokens();
  const message = { messageId: 1, createdAt: 1, message: 'Private', channelUrl: 'ours' };
  chatService.emit({ event: 'onUserReceivedInvitation', group: { url: 'theirs' } });
  chatService.emit({ event: 'onMessageReceived', group: { url: 'ours' }, message });
  // Lets the held work finish during the cleanup. The checks below still run before it continues.
  ending.resolve('device');
  expect(getState().system.channelsList).toBeNull();
  expect(getState().chat.messageList).toEqual([]);
});

test('the next user does not get what was still loading for the last one', async () => {
  await signIn('evelyn');
  const ann = { type: InviteType.Email, title: 'Ann Lee', data: 'ann@lee.test' };
  const page = Promise.withResolvers<object>();
  chatService.answer = () => page.promise;
  const loading = [
    dispatch(getGroupChannelListThunk(sbCreateGroupChannelListQuery())),
    dispatch(getBlockedUserList()),
    dispatch(getMemberList('ours')),
    dispatch(getInvitedList('ours')),
    dispatch(getUserList()),
    dispatch(inviteMemberList([ann], { url: 'ours' })),
  ];
  // Lets the thunks get as far as their requests, so that the sign-out comes while they are
  // loading.
  await jest.advanceTimersByTimeAsync(1);
  AuthService.clearAllTokens();
  // The one item has both a url and a userId, so it can pass for a channel as well as for a user.
  page.resolve({ items: [{ url: 'ours', userId: 'noah' }], hasNext: false });
  await Promise.all(loading);
  expect(getState().system).toMatchObject({ channelsList: null, userList: [] });
  expect(getState().chat).toMatchObject({ memberList: [], invitedList: [], addedUsersList: null });
  expect(getState().chat.blockedUserList).toBeUndefined();
});

test.each([
  ['a sign-out', () => AuthService.clearAllTokens()],
  ['another user', () => void signIn('sofia')],
  ['the end of the last consumer', () => void dispatch(disconnectChat())],
  ['another user of a web page', () => dispatch(claimChat('sofia'))],
])('%s ends a sign-in that waits for its retry', async (_, leave) => {
  // claimChat empties the chat only if it had another owner before, so the last row needs this
  // first claim.
  dispatch(claimChat('evelyn'));
  // The failure plans a retry and raises a counter that only a success resets. Sofia's sign-in in
  // the second row does that; the third and fourth rows then raise it to 1 and 2, still below the
  // limit of 3. Further rows without a success would get no retry.
  statuses = [503];
  await signIn('evelyn');
  leave();
  await jest.runAllTimersAsync();
  expect(chatService.log.join()).not.toContain('evelyn');
  expect(getState().system.userId).not.toBe('evelyn');
});

test('a sign-out also disconnects a user whose connection is only being opened', async () => {
  const connection = Promise.withResolvers<void>();
  chatService.connecting = connection.promise;
  const signingIn = signIn('evelyn');
  // Brings the sign-in to the point where the session is stored but the connection is still
  // pending.
  await jest.advanceTimersByTimeAsync(1);
  expect(chatService.log).toEqual(['connect evelyn']);
  AuthService.clearAllTokens();
  connection.resolve();
  await signingIn;
  await jest.runAllTimersAsync();
  expect(chatService.log.at(-1)).toBe('disconnect evelyn');
  expect(getState().system).toMatchObject({ user: null, viewIsReady: false });
});

if (hostPlatform !== 'web') {
  test('a sign-out ends the push notifications, also if the chat was not open before', async () => {
    AuthService.setAccessToken(QUENTERRA_AUTH_PROVIDER_ID, tokenOf('evelyn'));
    // The stored id is what makes logout ask for a session here, as the store has no chat token
    // yet. That session then gives endPush the user to connect as.
    await saveUserIdToDevice('evelyn');
    const signingOut = dispatch(logout(true));
    await jest.runAllTimersAsync();
    await signingOut;
    expect(pushLog()).toEqual(['connect evelyn', 'no push evelyn', 'disconnect evelyn']);
    expect(AuthService.quenterraAccessToken).toBeNull();
  });

  test('after a sign-out without a network, the push notifications end once it is back', async () => {
    await signIn('evelyn');
    chatService.failures = 4;
    AuthService.clearAllTokens();
    await signIn('sofia'); // the first attempt of hers fails, too
    AuthService.clearAllTokens();
    await jest.advanceTimersByTimeAsync(25_000);
    // The attempts for both users share one client and wait for each other. Failed attempts leave
    // entries too, so only the last three of each person are compared.
    for (const person of ['evelyn', 'sofia'])
      expect(
        pushLog()
          .filter(entry => entry.endsWith(person))
          .slice(-3),
      ).toEqual([`connect ${person}`, `no push ${person}`, `disconnect ${person}`]);
    const attempts = pushLog().length;
    await jest.runAllTimersAsync();
    expect(pushLog()).toHaveLength(attempts);
  });

  test('the attempts to end the push notifications stop when their user is back', async () => {
    await signIn('evelyn');
    chatService.failures = 2;
    AuthService.clearAllTokens();
    await jest.advanceTimersByTimeAsync(1000);
    // With evelyn's id in the store again, a waiting attempt returns without unregistering. This
    // counts as a success and ends the repetition; otherwise it would turn off the notifications
    // she has just got back.
    await signIn('evelyn');
    await jest.runAllTimersAsync();
    expect(pushLog()).not.toContain('no push evelyn');
    expect(getState().system.user?.userId).toBe('evelyn');
  });

  test('the attempts to end the push notifications stop after an hour', async () => {
    await signIn('evelyn');
    chatService.failures = Infinity;
    const start = Date.now();
    AuthService.clearAllTokens();
    await jest.runAllTimersAsync();
    // The limit is only checked after a failed attempt, so the end comes a little after 60
    // minutes. The precision of 0 allows a difference of less than half a minute.
    expect((Date.now() - start) / 60_000).toBeCloseTo(60, 0);
  });

  test('a session that arrives after the sign-out only ends the push notifications', async () => {
    AuthService.setAccessToken(QUENTERRA_AUTH_PROVIDER_ID, tokenOf('evelyn'));
    await saveUserIdToDevice('evelyn');
    // The request during the sign-out takes the first status and fails, so logout goes on and the
    // request is repeated in the background with evelyn's token. The sign-out has aborted the
    // signal by then, so her session goes straight to endPush and never into the store, where it
    // would replace sofia's.
    statuses = [0, 0, 503];
    await dispatch(logout(true));
    expect(AuthService.quenterraAccessToken).toBeNull();
    await signIn('sofia');
    await jest.runAllTimersAsync();
    expect(pushLog().filter(entry => entry.endsWith('evelyn'))).toEqual([
      'connect evelyn',
      'no push evelyn',
      'disconnect evelyn',
    ]);
    expect(getState().system.userId).toBe('sofia');
  });

  test('a sign-out creates no session for somebody who has never used the chat', async () => {
    AuthService.setAccessToken(QUENTERRA_AUTH_PROVIDER_ID, tokenOf('evelyn'));
    // No id was saved for evelyn in this test, so the search for a former session ends before its
    // request.
    const signingOut = dispatch(logout(true));
    await jest.runAllTimersAsync();
    await signingOut;
    expect(sessions()).toEqual([]);
  });
}

test('another app gets an empty store', async () => {
  await signIn('evelyn');
  dispatch(bindChat('HARBOR'));
  expect(getState().system).toMatchObject({ appKey: 'HARBOR', appId: '', user: null });
  await jest.runAllTimersAsync();
  expect(chatService.log.at(-1)).toBe('disconnect evelyn');
  dispatch(bindChat('CHURCH'));
});

// a success resets the number of retries, so each case ends with one
test.each([
  ['the service is down', [503, 503, 503, 503], 4, 6000, 'messaging:chat-sessions'],
  ['there is no connection', [0, 0, 0, 0], 4, 6000, undefined],
  ['the user may not use the chat', [403], 1, 0, undefined],
  ['the request is wrong', [400], 1, 0, 'messaging:chat-sessions'],
])('when %s, the sign-in fails after its retries', async (_, answers, count, ms, label) => {
  // A copy, because the fake network removes the statuses that it has used.
  statuses = [...answers];
  const start = Date.now();
  await signIn('evelyn');
  await jest.runAllTimersAsync();
  expect(sessions()).toHaveLength(count);
  // The pauses grow by a second each: 1000 + 2000 + 3000 = 6000 ms for three retries, which makes
  // four requests. A status that isn't temporary fails at once, after 0 ms.
  expect(Date.now() - start).toBe(ms);
  expect(getState().system.systemError).toBeTruthy();
  // A lost connection and a 403 are expected in use, so they reach the store as an error but not
  // the crash reporter.
  expect(jest.mocked(logError).mock.calls.map(([, context]) => context?.tags?.label)).toEqual(
    label ? [label] : [],
  );
  // The statuses of the case are used up, so this request gets the default 201.
  await signIn('evelyn');
});

test('shows the chat after the first attempt to connect, and goes on trying', async () => {
  chatService.failures = 2;
  await signIn('evelyn');
  expect(getState().system).toMatchObject({ viewIsReady: true, user: null });
  await jest.runAllTimersAsync();
  expect(getState().system.user?.userId).toBe('evelyn');
  // Two failures and the success: the attempts come at once, after 1 second, and 2 seconds after
  // that.
  expect(chatService.log.filter(entry => entry === 'connect evelyn')).toHaveLength(3);
});
