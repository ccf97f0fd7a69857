/*
 * Runs the member actions on the real chat store, above a fake chat SDK and a fake network, and
 * checks both what they resolve to and what they leave in `getState().chat`. Before each test the
 * user is connected and `network.answer` serves two members, gary and sofia; a test replaces that
 * function to play another outcome. The tests share one store, so the one that opens a channel
 * resets the state at its end.
 */
import { connectToChat } from '#test/connectToChat';
import { chatService } from '#test/fakeChat';
import { network } from '#test/fakeNetwork';

import { resetChatState, storeChannel } from './chatSlice';
import chatStore from './chatStore';
import { setChannel } from './conversation';
import {
  getBlockedUserList,
  getInvitedList,
  getMemberList,
  inviteMemberList,
  removeUser,
} from './memberActions';
import { setAccessToken, setAppKey } from './systemSlice';

// Jest lifts this call above the imports, so the factory has to load the fake with `require`
// instead of using an imported name.
jest.mock('#chatSdk', () => require('#test/fakeChat'));

const { dispatch, getState } = chatStore;
const userOf = (userId: string) => ({ userId });
const memberOf = (user_id: string) => ({ id: `ours_${user_id}`, user_id, role: 'member' });

beforeEach(async () => {
  await connectToChat();
  dispatch(setAppKey('CHURCH'));
  dispatch(setAccessToken('token'));
  network.answer = ({ url }) => ({
    body: url.includes('channel-members')
      ? { _embedded: { 'channel-members': ['gary', 'sofia'].map(memberOf) } }
      : {},
  });
});

test('blocked people stay blocked, beyond the first page and when the list fails', async () => {
  const pages = [['tom'], ['gary']];
  // `shift` runs before `hasNext` is worked out, so the first page holds tom with `hasNext` true
  // and the second holds gary with false. Gary can only be marked as blocked if the second page
  // was fetched too.
  chatService.answer = () => ({ items: pages.shift()!.map(userOf), hasNext: pages.length > 0 });
  await dispatch(getMemberList('ours'));
  const blocked = () => getState().chat.memberList.map(member => member.isBlockedByMe);
  expect(blocked()).toEqual([true, false]);

  chatService.answer = () => Promise.reject(new Error('down'));
  expect(await dispatch(getBlockedUserList())).toBe(false);
  await dispatch(getMemberList('ours'));
  expect(blocked()).toEqual([true, false]);
  expect(getState().chat.blockedUserList).toHaveLength(2);
});

test('a member without a name has an empty one, in which mentions can be searched', async () => {
  await dispatch(getMemberList('ours'));
  expect(getState().chat.memberList.map(({ nickname }) => nickname)).toEqual(['', '']);
});

test('the people of a conversation that was left do not get into the next one', async () => {
  dispatch(storeChannel({ url: 'ours' } as never));
  const loading = [dispatch(getMemberList('ours')), dispatch(getInvitedList('ours'))];
  dispatch(setChannel({ url: 'theirs' } as never));
  network.answer = () => ({
    body: { _embedded: { 'channel-invites': [{ message_endpoint: 'ann@lee.test' }] } },
  });
  await Promise.all(loading);
  expect(getState().chat).toMatchObject({ memberList: [], invitedList: [] });
  // With `theirs` still open, a later `getMemberList('ours')` would drop its answer.
  dispatch(resetChatState());
});

test('says who was invited and who was not', async () => {
  const statuses: Record<string, number> = { Ann: 201, Ben: 409, Cleo: 500 };
  // Kept so that requests other than POST still get the member list. Calling `network.answer`
  // inside the new function would recurse.
  const { answer } = network;
  network.answer = request => {
    const name = request.method === 'POST' && JSON.parse(request.body!).message_endpoint;
    return name ? { status: statuses[name] } : answer(request);
  };
  const chips = Object.keys(statuses).map(
    title => ({ type: 'email', data: title, title }) as const,
  );
  // Ben's 409 appears in the text but not in the result; only Cleo's 500 comes back for another
  // try.
  expect(await dispatch(inviteMemberList(chips, { url: 'ours' }))).toEqual([chips[2]]);
  expect(getState().chat).toMatchObject({
    addedUsersList: 'Ann invited\nBen is already added\nCleo failed to be added.',
    isLoading: false,
  });
});

test('an invitation whose response was lost counts as sent', async () => {
  const chip = { type: 'email', data: 'ann@lee.test', title: 'Ann' } as const;
  network.answer = ({ method }) => {
    if (method === 'POST') throw new Error('The connection was lost');
    // This address equals the chip's `data`, by which the lost invitation is recognised, while the
    // text shows its `title`.
    return { body: { _embedded: { 'channel-invites': [{ message_endpoint: 'ann@lee.test' }] } } };
  };
  expect(await dispatch(inviteMemberList([chip], { url: 'ours' }))).toEqual([]);
  expect(getState().chat.addedUsersList).toBe('Ann invited');
});

test('a member is removed although the first response was lost', async () => {
  let attempts = 0;
  network.answer = () => {
    // The first call sees 0 and throws, the second sees 1 and gets 404. `removeUser` calls
    // `ChatService.delete` just once, so the repeat and the reading of 404 as success happen below
    // it.
    if (!attempts++) throw new Error('The connection was lost');
    return { status: 404 };
  };
  const gary = { userId: 'gary', nickname: 'Gary' };
  expect(await dispatch(removeUser({ url: 'ours' }, gary))).toBe(true);
});

test('a member whom the service keeps stays in the list', async () => {
  await dispatch(getMemberList('ours'));
  const [gary] = getState().chat.memberList;
  network.answer = () => ({ status: 403 });
  expect(await dispatch(removeUser({ url: 'ours' }, gary))).toBe(false);
  expect(getState().chat).toMatchObject({ memberList: [{}, {}] });
  network.answer = () => ({ status: 204 });
  expect(await dispatch(removeUser({ url: 'ours' }, gary))).toBe(true);
  expect(getState().chat).toMatchObject({ memberList: [{ userId: 'sofia' }] });
});
