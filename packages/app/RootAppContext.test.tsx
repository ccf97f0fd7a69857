import { Pressable, Text } from 'react-native';

import { press, screen, show } from '#test';

import { network } from '#test/fakeNetwork';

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

function Favorites() {
  const { favoriteApps, reloadFavorites, failure } = useFavoriteAppsContext();
  return (
    <Pressable onPress={reloadFavorites}>
      <Text>{`${favoriteApps.map(({ appkey }) => appkey).join() || 'none'} ${failure?.status ?? 'ok'}`}</Text>
    </Pressable>
  );
}

test('favourites come from the device until they are reloaded, and survive a failure', async () => {
  const items = [{ tovid: '1', title: 'North', actions: [{ appkey: 'NORTH' }] }];
  network.answer = ({ url }) =>
    url.includes('favorites') ? { body: { items } } : { body: { id: 'NET', is_container: true } };
  await show(
    <RootAppContextProvider props={{ appKey: 'NET' }}>
      <FavoriteAppsProvider>
        <Favorites />
      </FavoriteAppsProvider>
    </RootAppContextProvider>,
  );
  const favorites = () => network.sent.filter(({ url }) => url.includes('favorites')).length;
  const none = await screen.findByText('none ok');
  expect(favorites()).toBe(0);
  await press(none);
  await press(await screen.findByText('NORTH ok'));
  network.answer = () => ({ status: 503 });
  await press(screen.getByText('NORTH ok'));
  await screen.findByText('NORTH 503');
});
