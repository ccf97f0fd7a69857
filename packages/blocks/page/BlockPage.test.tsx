import AsyncStorage from '@react-native-async-storage/async-storage';
import { useEffect, useState } from 'react';
import { DeviceEventEmitter, Text } from 'react-native';

import { act, giveSize, press, screen, show, waitFor } from '#test';

import { network } from '#test/fakeNetwork';

import { QUENTERRA_AUTH_PROVIDER_ID } from '~/kit/authProviders';
import { hostPlatform } from '~/kit/host';
import type { NativeEvents } from '~/kit/PlatformBridge';
import { ShellContextProvider } from '~/kit/ShellContext';
import { defaultShellData, type ShellData, type ShellEvent } from '~/kit/ShellData';
import { ThemeContextWrapper } from '~/kit/ThemeContext';
import { AnalyticsService } from '~/service/AnalyticsService';

import type { BlockPageFeed } from '../BlockData';
import { registerBlock } from '../blockTypes';
import { BlockPage } from './BlockPage';
import { type BlockPageContextValue, useBlockPageContext } from './BlockPageContext';

const mockTold = jest.fn();
jest.mock('~/kit/PlatformBridge', () => ({
  PlatformBridge: {
    addListener() {},
    removeListeners() {},
    setTopBarTitle: (title: string) => mockTold(title),
    setTopBarStyle: (...style: unknown[]) => mockTold(...style),
    getHeaders: (answer: (headers: string) => void) => answer('{}'),
    getTopBarHeight: (answer: (height: number) => void) => answer(44),
    getBottomBarHeight: (answer: (height: number) => void) => answer(83),
    isCurrentNavigationControllerModal: (answer: (isModal: boolean) => void) => answer(false),
  },
}));

const mockProviders = [
  { authproviderid: '19bc7532-7e56-440c-bd2e-171026dd5195' },
  { authproviderid: 'grace', content_domain: ['grace.example'] },
  { authproviderid: 'harbor', content_domain: ['harbor.example'] },
];
jest.mock('~/auth/AuthContext', () => ({
  useAuthProvidersFromContext: () => ({ targetProviders: mockProviders }),
}));

const mockLocation = { isKnown: false };
jest.mock('~/kit/utilities/UserLocation', () => ({
  getLocationPermission: async () => 'granted',
  async getUserLocation() {
    if (!mockLocation.isKnown) throw new Error('deep inside a building');
    return { latitude: 39.7, longitude: -104.9 };
  },
}));

const feeds = 'http://localhost:4000/feeds/api/v1/list';
const page = (content: string, others?: object): BlockPageFeed => ({
  ...others,
  blocks: [{ type: 'text', props: { content } }],
});

/** What a block of the page gets. */
let block: BlockPageContextValue;
registerBlock('text', ({ content }: { content: string }) => {
  block = useBlockPageContext();
  return <Text>{content}</Text>;
});

let events: ShellEvent[];
let change: (shellData: Partial<ShellData>) => void;

const platformToken = (expiresIn: number) => {
  const claims = { exp: Date.now() / 1000 + expiresIn, apps: { CHURCH: {} } };
  return `head.${btoa(JSON.stringify(claims))}.signature`;
};

const signedIn = (token: string): Partial<ShellData> => ({
  tokens: { guest: '', user: token, accessTokens: { [QUENTERRA_AUTH_PROVIDER_ID]: token } },
});

function Root(props: { shellData?: Partial<ShellData>; page: Parameters<typeof BlockPage>[0] }) {
  const [shellData, setShellData] = useState<ShellData>({
    ...defaultShellData,
    app: { ...defaultShellData.app, appKey: 'CHURCH' },
    dispatchEvent: event => void events.push(event),
    ...props.shellData,
  });
  useEffect(() => {
    change = changes => setShellData({ ...shellData, ...changes });
  });
  return (
    <ShellContextProvider shellData={shellData}>
      <ThemeContextWrapper theme="light">
        <BlockPage animationEnabled={false} {...props.page} />
      </ThemeContextWrapper>
    </ShellContextProvider>
  );
}

async function open(pageProps: Parameters<typeof BlockPage>[0], shellData?: Partial<ShellData>) {
  await show(<Root page={pageProps} shellData={shellData} />);
  await giveSize(390, 844);
}

const sees = (text: string) => waitFor(() => screen.getByText(text));

const tell = <Name extends keyof NativeEvents>(event: Name, payload: NativeEvents[Name]) =>
  act(async () => void DeviceEventEmitter.emit(event, payload));

/** The requests for pages, without the time of asking. */
const asked = () =>
  network.sent.filter(({ url }) => url.includes('/list')).map(({ url }) => url.split(/.timest/)[0]);

beforeEach(async () => {
  await AsyncStorage.clear();
  mockTold.mockClear();
  events = [];
});

test.each<[string, string | undefined, string, string | undefined]>([
  ['no token without a provider', undefined, `${feeds}/home`, undefined],
  ['a provider’s to the platform', 'grace', `${feeds}/home`, 'Bearer for grace'],
  ['a provider’s to itself', 'grace', 'https://pages.grace.example/list', 'Bearer for grace'],
  ['none to another provider', 'grace', 'https://pages.harbor.example/list', undefined],
])('sends %s', async (_, authProviderId, url, authorization) => {
  network.answer = () => ({ body: page('Welcome') });
  const accessTokens = { grace: 'Bearer for grace', [QUENTERRA_AUTH_PROVIDER_ID]: 'ours' };
  await open({ url, authProviderId }, { tokens: { guest: '', accessTokens } });
  await sees('Welcome');
  expect(network.sent.find(({ url }) => url.includes('/list'))!.headers.Authorization).toBe(
    authorization,
  );
});

test.each<[string, Parameters<typeof network.answer>[0] | object | (() => never), string]>([
  ['no answer', network.offline, 'No connection'],
  ['a refusal', () => ({ status: 404 }), 'Error code: 404'],
  ['an answer that is no page', () => ({ body: { title: 'Home' } }), 'Error code: 550'],
])('%s becomes a page that lets people try again', async (_, answer, text) => {
  network.answer = answer as typeof network.answer;
  await open({ url: `${feeds}/home` });
  await sees(text);

  network.answer = () => ({ body: page('Welcome') });
  await press(screen.getByText('Try Again'));
  await sees('Welcome');

  network.answer = network.offline;
  await act(async () => block.refreshBlockPage());
  await waitFor(() => expect(block.isBlockPageRefreshing).toBe(false));
  screen.getByText('Welcome');
});

test('a page that names another one for its failures shows that', async () => {
  network.answer = () => ({ status: 500 });
  await open({ url: `${feeds}/menu`, fallbackResource: 'accountMenu' });
  await waitFor(() => screen.getByText(/Quenterra, Inc/));
  expect(screen.queryByText('Try Again')).toBeNull();
});

test('an expired token is renewed before the user is asked to sign in', async () => {
  const expired = platformToken(-60);
  network.answer = ({ headers }) =>
    headers.Authorization === `Bearer ${expired}` ? { status: 401 } : { body: page('Yours') };
  const mine = { url: `${feeds}/mine`, authProviderId: QUENTERRA_AUTH_PROVIDER_ID };
  await open(mine, signedIn(expired));
  await waitFor(() => expect(events).toEqual([{ type: 'REFRESH_TOKEN' }]));

  await act(async () => change(signedIn(platformToken(3600))));
  await sees('Yours');
  expect(events).toHaveLength(1);
});

test('behind the question who somebody is, the page says what is wrong, and comes with the answer', async () => {
  network.answer = ({ headers }) =>
    headers.Authorization ? { body: page('Yours') } : { status: 401 };
  await open({ url: `${feeds}/mine`, authProviderId: QUENTERRA_AUTH_PROVIDER_ID });
  await sees('Error code: 401');
  expect(events).toEqual([
    {
      type: 'AUTHENTICATE_USER',
      openInNewTab: true,
      targetAuthProviderId: QUENTERRA_AUTH_PROVIDER_ID,
    },
  ]);

  await act(async () => change(signedIn(platformToken(3600))));
  await sees('Yours');
});

test('a page that gets no token doesn’t ask again who somebody is', async () => {
  network.answer = () => ({ status: 403 });
  await open({ url: `${feeds}/closed` }, signedIn(platformToken(3600)));
  await sees('Error code: 403');
  expect(events).toEqual([]);
});

test.each([
  [true, '/near?at=39.7,-104.9'],
  [false, '/near?at=0,0'],
])('asks for the page of the place (known: %s)', async (isKnown, address) => {
  mockLocation.isKnown = isKnown;
  network.answer = () => ({ body: page('Near you') });
  await open({ url: `${feeds}/near?at={lat},{lng}` });
  await sees('Near you');
  expect(asked()).toEqual([feeds + address]);
});

test('another page takes its place, the last one asked for wins, and the shell leads back', async () => {
  const answers: Record<string, () => void> = {};
  network.answer = ({ url }) => {
    const [, name] = /list\/(\w)/.exec(url)!;
    return new Promise(resolve => {
      answers[name] = () => resolve({ body: page(`Page ${name}`) });
    });
  };
  const answer = (name: string) => act(async () => answers[name]());
  await open({ url: `${feeds}/A`, componentId: 'screen-1' });
  await waitFor(() => answers.A);
  await answer('A');
  await sees('Page A');

  const goTo = (url: string) =>
    act(() => block.dispatchAction({ handler: 'blockPage', type: 'content', url }));
  await goTo('https://elsewhere.example/list/X');
  expect(block.isBlockPageReplacing).toBe(false);
  await goTo(`${feeds}/B`);
  await goTo(`${feeds}/C`);
  screen.getByText('Page A');
  await waitFor(() => answers.C());
  await sees('Page C');
  await answer('B');
  screen.getByText('Page C');

  await tell('Reload', { componentId: 'screen-2', needsReloadInitialContent: true });
  await tell('Reload', { componentId: 'screen-1', needsReloadInitialContent: true });
  await waitFor(() => expect(asked().at(-1)).toBe(`${feeds}/A`));
  await answer('A');
  await sees('Page A');
});

test('a page without blocks is empty, and doesn’t wait for any', async () => {
  network.answer = () => ({ body: { title: 'No news', blocks: [] } });
  await open({ url: `${feeds}/news` });
  await waitFor(() => expect(mockTold).toHaveBeenCalledWith('No news'));
  await act(() => new Promise(resolve => setTimeout(resolve, 400))); // loaders come late
  expect(screen.queryByRole('progressbar')).toBeNull();
});

test('an unchanged page stays as it is, is seen once, and isn’t stored again', async () => {
  const countView = jest.spyOn(AnalyticsService, 'sendImpression');
  network.answer = () => ({ body: page('Welcome'), headers: { etag: '"1"' } });
  await open({ url: `${feeds}/home` });
  await sees('Welcome');
  const shown = block.contentData;
  const stored = () => AsyncStorage.getItem(`downloader:${feeds}/home`);
  const before = await stored();

  network.answer = ({ headers }) => ({ status: headers['If-None-Match'] === '"1"' ? 304 : 500 });
  await tell('NotifyAppUserSettingsUpdated', undefined);
  await waitFor(() => expect(asked()).toHaveLength(2));
  await waitFor(() => expect(block.isBlockPageRefreshing).toBe(false));
  expect(block.contentData).toBe(shown);
  expect(before).toContain('Welcome');
  expect(await stored()).toBe(before);
  expect(countView).toHaveBeenCalledTimes(1);
});

test('a page given as data needs no address, and follows the data', async () => {
  await open({ data: JSON.stringify(page('Written by hand', { title: 'Draft' })) });
  await sees('Written by hand');
  await act(async () => block.refreshBlockPage());
  expect(block.isBlockPageRefreshing).toBe(false);
  expect(asked()).toEqual([]);
});

test('the bar is dressed for the page, and named again when people come back to it', async () => {
  const data = page('Welcome', { title: 'Grace' });
  await open({ data, topBarStyle: 'transparentOnDark', componentId: 'screen-1' });
  await sees('Welcome');
  await tell('Focus', { componentId: 'screen-1', focused: false });
  await tell('Focus', { componentId: 'screen-1', focused: true });
  expect(mockTold.mock.calls).toEqual([
    ['transparentOnDark', false, true],
    ['transparentOnDark', true, true],
    ['Grace'],
    ['Grace'],
  ]);
});

test('the page knows how much of it lies under the shell’s bars', async () => {
  const styles = { topBarStyle: 'transparent', presentationStyle: 'default' } as const;
  await open({ data: page('Welcome'), ...styles });
  await sees('Welcome');
  const covered = [block.blockPageDeltaInsetTop, block.blockPageDeltaInsetBottom];
  expect(covered).toEqual({ android: [44, 0], ios: [0, 83], web: [0, 0] }[hostPlatform as string]);
});
