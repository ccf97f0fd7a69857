/*
 * Runs the block against a fake network and a mocked `dispatch`, inside a page whose user can
 * change during a test. The tests cover the states of a load: pending, filled, empty, failed, and
 * replaced by given data. The last test checks the scroller alone, as the block relies on it for
 * presses on tiles.
 */
import AsyncStorage from '@react-native-async-storage/async-storage';
import { useState } from 'react';
import { Text } from 'react-native';

import { press, screen, show, waitFor } from '#test';

import { network } from '#test/fakeNetwork';

import { HorizontalScroll } from '~/kit/KitComponents';
import { ShellContextProvider } from '~/kit/ShellContext';
import { defaultShellData } from '~/kit/ShellData';
import { ThemeContextWrapper } from '~/kit/ThemeContext';

import { ContinuePlayingBlock } from './ContinuePlayingBlock';

jest.mock('~/service/guestToken', () => ({ getGuestToken: async () => 'guest' }));

const mockDispatch = jest.fn();
// The arrow function reads `mockDispatch` only when called. Passing it directly would read the
// constant before it is set, since Jest lifts the mock above it.
jest.mock('~/kit/dispatch', () => ({ dispatch: (action: object) => mockDispatch(action) }));

// Plays stored by one test would otherwise be there for the next, as the block loads with
// `storedFirst`.
beforeEach(async () => {
  await AsyncStorage.clear();
  mockDispatch.mockClear();
});

/**
 * Each title also serves as the id and the short code, so "faith" leads to the route
 * `/media/d/faith`.
 */
const played = (...titles: string[]) => ({
  body: {
    count: titles.length,
    _embedded: {
      'media-plays': titles.map(title => ({
        progress_ms: 900_000,
        duration_ms: 2_700_000,
        _embedded: { 'media-item': { id: title, short_code: title, title } },
      })),
    },
  },
});

/** The page of the signed-in user Ann. Its texts sign her out, or sign in Ben. */
function Page({ data }: { data?: { title: string }[] }) {
  // An empty id means signed out: the user token becomes empty too, and `user` is undefined.
  const [id, setId] = useState('ann');
  const { app } = defaultShellData;
  const shellData = {
    ...defaultShellData,
    app: { ...app, appKey: 'CHURCH' },
    tokens: { guest: '', user: id && 'token', accessTokens: {} },
    user: id ? { id, profile: { id: '', fullName: '', photoUrl: '' } } : undefined,
  };
  return (
    <ShellContextProvider shellData={shellData}>
      <ThemeContextWrapper theme="light">
        <ContinuePlayingBlock appKey="CHURCH" data={data} />
      </ThemeContextWrapper>
      <Text onPress={() => setId('ben')}>Ben signs in</Text>
      <Text onPress={() => setId('')}>Ann signs out</Text>
    </ShellContextProvider>
  );
}

const sees = (text: string) => waitFor(() => screen.getByText(text));
const emptyMessage = 'No play history';

test('opens an item that was played last, or the list of all', async () => {
  network.answer = () => played('faith', 'hope');
  await show(<Page />);
  await press(await sees('faith'));
  await press(screen.getByText('Continue playing'));
  expect(mockDispatch.mock.calls).toEqual([
    [{ handler: 'nativeShell', moduleCommand: { route: '/media/d/faith' } }],
    [{ handler: 'mediaList', presentationStyle: 'modal', nativeEventKey: 'continuePlaying' }],
  ]);
  await press(screen.getByText('Ann signs out'));
  expect(screen.queryByText('Continue playing')).toBeNull();
});

test('shows the empty message only after a response for the current user', async () => {
  // Keeps Ann's request open until the test calls `answerAnn`, so her response can arrive after
  // Ben's.
  let answerAnn = (_: object) => {};
  network.answer = ({ url }) =>
    url.includes('=ann&') ? new Promise(resolve => (answerAnn = resolve)) : played();
  await show(<Page />);
  await sees('Continue playing');
  expect(screen.queryByText(emptyMessage)).toBeNull();

  await press(screen.getByText('Ben signs in'));
  await sees(emptyMessage);
  answerAnn(played('faith'));
  // Gives Ann's late response time to show up, if the block were to accept it wrongly.
  await new Promise(resolve => setTimeout(resolve, 50));
  expect(screen.queryByText('faith')).toBeNull();
  // Over the empty message the title is plain text, so a press must dispatch nothing.
  await press(screen.getByText('Continue playing'));
  expect(mockDispatch).not.toHaveBeenCalled();
});

test('shows nothing if the load fails', async () => {
  network.answer = () => ({ status: 500 });
  await show(<Page />);
  // The title is there above the placeholders during the load, so the test waits for it to go.
  await waitFor(() => expect(screen.queryByText('Continue playing')).toBeNull());
  expect(screen.queryByText(emptyMessage)).toBeNull();
});

test('shows the items of its data without a request', async () => {
  await show(<Page data={[{ title: 'hope' }]} />);
  await sees('hope');
  expect(network.sent).toEqual([]);
});

test('tiles in two rows report their own index', async () => {
  const onItemPressed = jest.fn();
  // Five items don't fill two rows evenly. The calls must still follow the data, from "a" with 0
  // to "e" with 4.
  const data = ['a', 'b', 'c', 'd', 'e'].map(title => ({ title }));
  await show(<HorizontalScroll numRows={2} data={data} onItemPressed={onItemPressed} />);
  for (const { title } of data) await press(screen.getByText(title));
  expect(onItemPressed.mock.calls).toEqual(data.map((item, index) => [item, index]));
});
