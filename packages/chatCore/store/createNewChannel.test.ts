/*
 * Checks that creating a group yields one channel even when responses get lost or channels can't
 * be loaded. Creation requests go through the fake network, which adds to `channels`; the fake
 * chat reads the same list, so either side can fail alone.
 */
import { connectToChat } from '#test/connectToChat';
import { chatService } from '#test/fakeChat';
import { network } from '#test/fakeNetwork';

import { KitSnack } from '~/kit/KitComponents';

import chatStore from './chatStore';
import { createNewChannel } from './createNewChannel';
import { setAccessToken, updateChannelList } from './systemSlice';

jest.mock('#chatSdk', () => require('#test/fakeChat'));

const { dispatch } = chatStore;

/** The channels at the service. */
let channels: { url: string; name: string; customType: string; members: { userId: string }[] }[];

/** A group of the signed-in user. */
const groupWith = (url: string, ...others: string[]) => ({
  url,
  name: 'Youth',
  customType: 'group',
  members: ['evelyn', ...others].map(userId => ({ userId })),
});

/** Whether the chat can load channels. */
let isReachable: boolean;

const create = () => dispatch(createNewChannel('group', 'Youth', [{ userId: 'sofia' }]));

beforeEach(async () => {
  jest.spyOn(KitSnack, 'show').mockReturnValue(undefined as never);
  await connectToChat();
  dispatch(setAccessToken('token'));
  channels = [groupWith('old', 'sofia')];
  isReachable = true;
  dispatch(updateChannelList(channels as never));
  chatService.answer = (_, path) => {
    if (!isReachable) throw new Error('There was a network error.');
    // A path with a query asks for the list, any other for the one channel whose url ends it.
    return path.includes('?')
      ? { items: channels }
      : channels.find(({ url }) => path.endsWith(url));
  };
  network.answer = ({ method }) => {
    // Taken before the push: with only `old` in the list, the first new group is `new-1`.
    const url = `new-${channels.length}`;
    if (method === 'POST') channels.push(groupWith(url, 'sofia'));
    return { status: 201, body: { id: url } };
  };
});

test('a group that can not be loaded yet still opens', async () => {
  isReachable = false;
  expect(await create()).toEqual({ url: 'new-1' });
});

test('a lost response creates no second group, also if the connection returns later', async () => {
  const { answer } = network;
  network.answer = request => {
    // The group is created before the error, so only its response is lost.
    void answer(request);
    throw new Error('The connection was lost');
  };
  expect(await create()).toMatchObject({ url: 'new-1' });

  // `new-1` must count as known, or the next search would take it for the new group.
  dispatch(updateChannelList(channels as never));
  isReachable = false;
  expect(await create()).toBeUndefined();
  // The search for `new-2` fails before anything is posted, so the list stays at three.
  expect(await create()).toBeUndefined();
  isReachable = true;
  expect(await create()).toMatchObject({ url: 'new-2' });
  expect(channels).toHaveLength(3);
});

test('a refused request never opens a channel with other people, which appeared meanwhile', async () => {
  network.answer = () => {
    // Each has the right name and type, but none has exactly evelyn and sofia.
    channels = [groupWith('noah', 'noah'), groupWith('both', 'noah', 'sofia'), groupWith('alone')];
    return { status: 503 };
  };
  expect(await create()).toBeUndefined();
  expect(await create()).toBeUndefined();
});
