/*
 * Tests which app becomes the root app, what its members are called, and how two roots share the
 * favourites. Requests go to a fake network, whose `answer` can change halfway through a test. The
 * favourites tests render `Roots` and read one text per root, such as "NORTH now": the app keys,
 * then whether they are up to date.
 */
import { useEffect } from 'react';
import { Pressable, Text } from 'react-native';

import { press, screen, show, waitFor } from '#test';

import { network } from '#test/fakeNetwork';
import { Replaced } from '#test/fakePage';
import { fakeToken } from '#test/fakeToken';

import { ShellContextProvider } from '~/kit/ShellContext';
import { defaultShellData } from '~/kit/ShellData';

import { FavoriteAppsProvider, useFavoriteAppsContext } from './FavoriteAppsContext';
import type { LaunchProps } from './LaunchProps';
import { getMemberAppsContext, RootAppContextProvider, useRootAppContext } from './RootAppContext';

function RootApp() {
  return <Text>{useRootAppContext()?.title}</Text>;
}

test.each<[LaunchProps, string]>([
  [{ appKey: 'NORTH', rootAppKey: 'NETWORK' }, 'App NETWORK'],
  [{ appKey: 'GRACE' }, 'App GRACE'],
])('the root app of %j is %s', async (props, title) => {
  // Echoes the key in the address as the title, so the text on the screen shows which app was
  // requested.
  network.answer = ({ url }) => {
    const id = /apps\/(\w+)/.exec(url)?.[1];
    return { body: { id, title: `App ${id}` } };
  };
  await show(
    <RootAppContextProvider props={props}>
      <RootApp />
    </RootAppContextProvider>,
  );
  await screen.findByText(title);
});

test('a root app that fails to load can be loaded again', async () => {
  network.answer = () => ({ status: 503 });
  await show(
    <RootAppContextProvider props={{ appKey: 'LATE' }}>
      <RootApp />
    </RootAppContextProvider>,
  );
  const retry = await screen.findByRole('button');
  network.answer = () => ({ body: { id: 'LATE', title: 'Late' } });
  await press(retry);
  await screen.findByText('Late');
});

// Labels without an entry in the map, here "" and "HOUSES", fall back to "church".
test.each([
  ['SITES', 'site'],
  ['CAMPUSES', 'campus'],
  ['', 'church'],
  ['HOUSES', 'church'],
])('members labelled "%s" are called %s', (member_apps_label, word) =>
  expect(
    getMemberAppsContext({ _embedded: { 'container-app-info': { member_apps_label } } } as any),
  ).toBe(word),
);

/**
 * Called once per mount, so a call after the person changes means that a page was built anew.
 */
const onStart = jest.fn();

function Favorites() {
  useEffect(() => onStart(), []);
  const { favoriteApps, reloadFavorites, isUpToDate } = useFavoriteAppsContext();
  return (
    <Pressable onPress={reloadFavorites}>
      <Text>{`${favoriteApps.map(({ appkey }) => appkey).join() || 'none'} ${isUpToDate ? 'now' : 'before'}`}</Text>
    </Pressable>
  );
}

/** Two roots with the favourites: only a press on the first one loads them from the service. */
const Roots = (user: { person?: number; user?: string }) => (
  <ShellContextProvider
    shellData={{
      ...defaultShellData,
      app: { ...defaultShellData.app, appKey: 'NET' },
      tokens: { guest: '', accessTokens: {}, ...user },
    }}>
    <RootAppContextProvider props={{ appKey: 'NET' }}>
      {['top bar', 'search'].map(root => (
        <FavoriteAppsProvider key={root}>
          <Favorites />
        </FavoriteAppsProvider>
      ))}
    </RootAppContextProvider>
  </ShellContextProvider>
);

const items = [{ tovid: '1', title: 'North', actions: [{ appkey: 'NORTH' }] }];

// Without `is_container` the provider would skip the load and call its empty list up to date, so
// the text would be "none now".
beforeEach(() => {
  network.answer = ({ url }) =>
    url.includes('favorites') ? { body: { items } } : { body: { id: 'NET', is_container: true } };
});

test('favourites come from the device until one root reloads them, and survive a failure', async () => {
  await show(<Roots />);
  const favorites = () => network.sent.filter(({ url }) => url.includes('favorites')).length;
  const [none] = await screen.findAllByText('none before');
  expect(favorites()).toBe(0);
  await press(none);
  // The first root reads from the service and then invalidates the device copy, which makes the
  // second root read that again. Hence two lists but one request.
  await waitFor(() => expect(screen.getAllByText(/^NORTH/)).toHaveLength(2));
  expect(favorites()).toBe(1);
  network.answer = () => ({ status: 503 });
  // `getByText` throws on two matches, so this also shows that the second root still says
  // "before".
  await press(screen.getByText('NORTH now'));
  await waitFor(() => expect(screen.getAllByText('NORTH before')).toHaveLength(2));
});

// The token names NORTH but not the root app NET. Without a token from `getToken` the load would
// give nothing, and the text would stay at "before".
test('a member sees the favourites with a token that is only for a campus', async () => {
  await show(<Roots user={fakeToken({ exp: Date.now() / 1000 + 3600, apps: { NORTH: {} } })} />);
  await press((await screen.findAllByText(/before$/))[0]);
  await screen.findByText('NORTH now');
});

test('when another person signs in, the pages stay, and the favourites of the last one go', async () => {
  // The shared key lets React update the mounted tree when the person changes, instead of starting
  // a new one.
  await show(
    <Replaced
      by={[1, 2].map(person => (
        <Roots key="roots" person={person} />
      ))}
    />,
  );
  await press((await screen.findAllByText(/now$|before$/))[0]);
  await waitFor(() => expect(screen.getAllByText(/^NORTH/)).toHaveLength(2));
  network.answer = network.offline;
  onStart.mockClear();
  await press(screen.getByText('Next'));
  screen.getByText('none before');
  expect(onStart).not.toHaveBeenCalled();
});
