/*
 * Checks the schedule block against a fake assignments service: which rows and badge appear, what
 * is kept when a load fails, and which requests are sent. Each test sets network.answer before it
 * shows Page, since the block loads as soon as it is mounted with a user token. Storage is cleared
 * before each test, so that assignments stored by one test can't appear in the next.
 */
import AsyncStorage from '@react-native-async-storage/async-storage';
import { useState } from 'react';
import { Text } from 'react-native';

import { act, press, screen, show } from '#test';

import { network } from '#test/fakeNetwork';

import { ShellContextProvider } from '~/kit/ShellContext';
import { defaultShellData } from '~/kit/ShellData';

import { BlockPageContext, useBlockPageContext } from '../../page/BlockPageContext';
import { ScheduleBlock } from './ScheduleBlock';

const mockDispatch = jest.fn();
jest.mock('~/kit/dispatch', () => ({ dispatch: (action: object) => mockDispatch(action) }));

/**
 * The index serves as the id of both the assignment and its event, and it ends up in the title, by
 * which the tests find the rows.
 */
const assignment = (confirmation_status: string, index: number) => ({
  id: `${index}`,
  confirmation_status,
  _embedded: { 'zedoz-event': { id: `${index}`, title: `Event ${index}`, start_at: '2027-01-03' } },
});

const listed = (assignments: unknown) => ({ body: { _embedded: { assignments } } });

/**
 * Without a user, the token is undefined, as for somebody who isn't signed in. Pressing the text
 * sets the refreshing flag in the page context, as pulling the page down does.
 */
function Page({ user }: { user?: string }) {
  const [isBlockPageRefreshing, setRefreshing] = useState(false);
  const page = { ...useBlockPageContext(), isBlockPageRefreshing };
  const tokens = { ...defaultShellData.tokens, user };
  return (
    <ShellContextProvider shellData={{ ...defaultShellData, tokens }}>
      <BlockPageContext value={page}>
        <ScheduleBlock />
      </BlockPageContext>
      <Text onPress={() => setRefreshing(true)}>Pull down</Text>
    </ShellContextProvider>
  );
}

beforeEach(() => AsyncStorage.clear());

const events = () => screen.queryAllByText(/^Event \d/).length;

// Columns: the statuses, the number of rows and the badge. The status unknown counts as an open
// request. Eleven of them still give two rows, but the badge stops at 9+.
test.each([
  ['leaves out declined assignments', ['denied', 'unknown', 'unknown'], 2, '2 requests'],
  ['counts one request', ['confirmed', 'unknown'], 2, '1 request'],
  ['counts at most nine requests', Array(11).fill('unknown'), 2, '9+ requests'],
  ['shows no badge without requests', ['confirmed'], 1, undefined],
])('%s', async (_, statuses, count, badge) => {
  network.answer = () => listed(statuses.map(assignment));
  await show(<Page user="Bearer ann" />);
  await screen.findByText('View schedule');
  expect(events()).toBe(count);
  // queryByText throws if several elements match, so this also proves that there is at most one
  // badge.
  expect(screen.queryByText(/request/)).toEqual(badge ? screen.getByText(badge) : null);
  const [{ url, headers }] = network.sent;
  expect(url).toMatch(/\/zedoz-proxy\/v1\/assignments\?include=zedoz-event$/);
  expect(headers.Authorization).toBe('Bearer ann');
});

// Null and a record without its event are dropped before counting, so the badge says 1 and not 2.
test('skips broken records', async () => {
  network.answer = () => listed([null, { id: 'x' }, assignment('unknown', 1)]);
  await show(<Page user="ann" />);
  await screen.findByText('Event 1');
  expect(screen.queryByText('1 request')).toBeTruthy();
});

// An answer without assignments means that there are no events. A failure or a page of HTML says
// nothing about the events, so the block must not claim that there are none and shows just the
// button.
test.each([
  ['all assignments are declined', () => listed([assignment('denied', 1)]), true],
  ['the list is missing', () => ({ body: {} }), true],
  ['the service fails', () => ({ status: 500 }), false],
  ['a Wi-Fi sign-in page answers', () => ({ body: '<html>Welcome</html>' }), false],
])('when %s, says that there are no events: %s', async (_, answer, isEmpty) => {
  network.answer = answer;
  await show(<Page user="ann" />);
  await screen.findByText(isEmpty ? 'No upcoming events' : 'View schedule');
  expect(screen.queryByText('No upcoming events') !== null).toBe(isEmpty);
});

// The four visits share one storage. After the second, the row comes from the first; after the
// fourth, the empty list from the third must not turn into a claim that there are no events.
test('keeps stored assignments if the load fails, but not a stored empty list', async () => {
  const visit = async (answer: typeof network.answer, text: string) => {
    network.answer = answer;
    await show(<Page user="ann" />);
    await screen.findAllByText(text);
  };
  const fail = () => ({ status: 500 });
  await visit(() => listed([assignment('unknown', 1)]), 'Event 1');
  await visit(fail, 'Event 1');
  await visit(() => listed([]), 'No upcoming events');
  await visit(fail, 'View schedule');
});

test('reloads when the user pulls the page down', async () => {
  network.answer = () => listed([assignment('unknown', 1)]);
  await show(<Page user="ann" />);
  await screen.findByText('Event 1');
  network.answer = () => listed([assignment('unknown', 2)]);
  await act(async () => void (await press(screen.getByText('Pull down'))));
  await screen.findByText('Event 2');
});

// The message is there at once, without waiting, because a missing token alone makes the block
// empty. The title can still be pressed.
test('without a signed-in user, opens the schedule but sends no request', async () => {
  await show(<Page />);
  screen.getByText('No upcoming events');
  await press(screen.getByRole('button', { name: /Schedule/ }));
  expect(mockDispatch).toHaveBeenCalledWith({ handler: 'schedule', theme: 'light' });
  expect(network.sent).toEqual([]);
});
