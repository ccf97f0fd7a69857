/*
 * Runs `BlockPage` inside the shell's context providers against a fake network. A test that loads
 * a page sets `network.answer`, calls `open`, and then looks at the screen, at `network.sent` or
 * at the shared variables. `block` is the context seen by the text block, through which tests
 * refresh the page or follow a link. `events` collects what the page asks of the shell, and
 * `changeShellData` plays the shell's part by handing over new tokens.
 */
import AsyncStorage from '@react-native-async-storage/async-storage';
import { useEffect, useState } from 'react';
import { DeviceEventEmitter, Text, TextInput } from 'react-native';

import { act, giveSize, press, screen, show, type, waitFor } from '#test';

import { network } from '#test/fakeNetwork';
import { Replaced } from '#test/fakePage';

import { QUENTERRA_AUTH_PROVIDER_ID } from '~/kit/authProviders';
import { hostPlatform } from '~/kit/host';
import type { NativeEvents } from '~/kit/PlatformBridge';
import { ScreenVisibilityContextProvider } from '~/kit/ScreenVisibility';
import { ShellContextProvider } from '~/kit/ShellContext';
import { defaultShellData, type ShellData, type ShellEvent } from '~/kit/ShellData';
import { ThemeContextWrapper } from '~/kit/ThemeContext';
import { AnalyticsService } from '~/service/AnalyticsService';

import type { BlockPageFeed } from '../BlockData';
import { registerBlock } from '../blockTypes';
import { BlockPage } from './BlockPage';
import { type BlockPageContextValue, useBlockPageContext } from './BlockPageContext';

/**
 * One mock takes both styles and titles, so a test can check their order. A call with a single
 * argument is a title.
 */
const mockTopBar = jest.fn();
jest.mock('~/kit/PlatformBridge', () => ({
  PlatformBridge: {
    addListener() {},
    removeListeners() {},
    setTopBarTitle: (title: string) => mockTopBar(title),
    setTopBarStyle: (...style: unknown[]) => mockTopBar(...style),
    getHeaders: (answer: (headers: string) => void) => answer('{}'),
    getTopBarHeight: (answer: (height: number) => void) => answer(44),
    getBottomBarHeight: (answer: (height: number) => void) => answer(83),
    isCurrentNavigationControllerModal: (answer: (isModal: boolean) => void) => answer(false),
  },
}));

/**
 * `content_domain` ties a host to its provider, so the tests treat `pages.grace.example` as one of
 * Grace's.
 */
const mockProviders = [
  { authproviderid: '19bc7532-7e56-440c-bd2e-171026dd5195' },
  { authproviderid: 'grace', content_domain: ['grace.example'] },
  { authproviderid: 'harbor', content_domain: ['harbor.example'] },
];
/**
 * The mocked hook reads this on each call, so a change takes effect with the next render.
 */
let mockAreProvidersLoading = false;
jest.mock('~/auth/AuthContext', () => ({
  useAuthProvidersFromContext: () => ({
    targetProviders: mockAreProvidersLoading ? [] : mockProviders,
    isFetchingAuthProviders: mockAreProvidersLoading,
  }),
}));

/**
 * An object, so that a test can switch it for the mock below. While the position is unknown, the
 * request for it fails.
 */
const mockLocation = { isKnown: false };
jest.mock('~/kit/utilities/UserLocation', () => ({
  getLocationPermission: async () => 'granted',
  async getUserLocation() {
    if (!mockLocation.isKnown) throw new Error('no position');
    return { latitude: 39.7, longitude: -104.9 };
  },
}));

const feeds = 'http://localhost:4000/feeds/api/v1/list';
const page = (content: string, others?: object): BlockPageFeed => ({
  ...others,
  blocks: [{ type: 'text', props: { content } }],
});

/** The context that the page's block receives. */
let block: BlockPageContextValue;
// Assigns the context on each render. Tests should therefore read `block` again after a change,
// since a copy taken earlier keeps the old values.
registerBlock('text', ({ content }: { content: string }) => {
  block = useBlockPageContext();
  return <Text>{content}</Text>;
});

let events: ShellEvent[];
let changeShellData: (shellData: Partial<ShellData>) => void;

/**
 * Imitates a JWT, of which only the middle part has content: the claims in base64. `exp` counts in
 * seconds, so an argument of -60 gives a token that ran out a minute ago, and 3600 one that lasts
 * an hour.
 */
const platformToken = (expiresIn: number) => {
  const claims = { exp: Date.now() / 1000 + expiresIn, apps: { CHURCH: {} } };
  return `head.${btoa(JSON.stringify(claims))}.signature`;
};

/**
 * `tokens` is replaced as a whole when this is merged into the shell's data, so tokens from before
 * don't remain.
 */
const signedIn = (token: string): Partial<ShellData> => ({
  tokens: { guest: '', user: token, accessTokens: { [QUENTERRA_AUTH_PROVIDER_ID]: token } },
});

function Root(props: { shellData?: Partial<ShellData>; page: Parameters<typeof BlockPage>[0] }) {
  const [shellData, setShellData] = useState<ShellData>({
    ...defaultShellData,
    app: { ...defaultShellData.app, appKey: 'CHURCH' },
    // Looks up `events` at the time of the call, because `beforeEach` puts a new array there.
    dispatchEvent: event => void events.push(event),
    ...props.shellData,
  });
  // Has no dependency list on purpose: it runs after each render, so the function spreads the
  // latest data. With an empty list, a second change would start from the first render's data and
  // undo the one before it.
  useEffect(() => {
    changeShellData = changes => setShellData({ ...shellData, ...changes });
  });
  return (
    <ShellContextProvider shellData={shellData}>
      <ThemeContextWrapper theme="light">
        <ScreenVisibilityContextProvider nativeEventKey="BlockPage">
          <BlockPage animationEnabled={false} {...props.page} />
        </ScreenVisibilityContextProvider>
      </ThemeContextWrapper>
    </ShellContextProvider>
  );
}

async function open(pageProps: Parameters<typeof BlockPage>[0], shellData?: Partial<ShellData>) {
  await show(<Root page={pageProps} shellData={shellData} />);
  // Nothing is laid out in a test, so the page learns its size only from this call. A page that is
  // mounted again needs it again.
  await giveSize(390, 844);
}

const sees = (text: string) => waitFor(() => screen.getByText(text));

const emit = <Name extends keyof NativeEvents>(event: Name, payload: NativeEvents[Name]) =>
  act(async () => void DeviceEventEmitter.emit(event, payload));

/** The URLs of the requests for pages, without the timestamp. */
const requestedPages = () =>
  network.sent.filter(({ url }) => url.includes('/list')).map(({ url }) => url.split(/.timest/)[0]);

// Pages are stored by their URL and many tests use the same one, so without clearing the storage a
// page from an earlier test could appear.
beforeEach(async () => {
  await AsyncStorage.clear();
  mockTopBar.mockClear();
  events = [];
});

// The columns are the name, the page's provider, the URL and the expected header. In the last row
// the page belongs to Grace but its host to Harbor, so Grace's token must not be sent.
test.each<[string, string | undefined, string, string | undefined]>([
  ['no token without a provider', undefined, `${feeds}/home`, undefined],
  ['a provider’s token to the platform', 'grace', `${feeds}/home`, 'Bearer for grace'],
  ['a provider’s token to itself', 'grace', 'https://pages.grace.example/list', 'Bearer for grace'],
  ['no token to another provider', 'grace', 'https://pages.harbor.example/list', undefined],
])('sends %s', async (_, authProviderId, url, authorization) => {
  network.answer = () => ({ body: page('Welcome') });
  // Both tokens are present in each case, so a mix-up would show as "ours" in the header.
  const accessTokens = { grace: 'Bearer for grace', [QUENTERRA_AUTH_PROVIDER_ID]: 'ours' };
  await open({ url, authProviderId }, { tokens: { guest: '', accessTokens } });
  await sees('Welcome');
  expect(network.sent.find(({ url }) => url.includes('/list'))!.headers.Authorization).toBe(
    authorization,
  );
});

// The last answer succeeds but has no `blocks`, and that alone makes it an error. An empty list of
// blocks is a valid page, as a later test shows.
test.each<[string, Parameters<typeof network.answer>[0] | object | (() => never), string]>([
  ['a lost connection', network.offline, 'No connection'],
  ['a failed request', () => ({ status: 404 }), 'Error code: 404'],
  ['a response that is no page', () => ({ body: { title: 'Home' } }), 'Error code: 550'],
])('after %s, shows an error page with a button to try again', async (_, answer, text) => {
  network.answer = answer as typeof network.answer;
  await open({ url: `${feeds}/home` });
  await sees(text);

  network.answer = () => ({ body: page('Welcome') });
  await press(screen.getByText('Try Again'));
  await sees('Welcome');

  // Once a page is there, a failed refresh must leave it on the screen instead of showing the
  // error page.
  network.answer = network.offline;
  await act(async () => block.refreshBlockPage());
  await waitFor(() => expect(block.isBlockPageRefreshing).toBe(false));
  screen.getByText('Welcome');
});

test('a page that people open again is there, though it hasn’t changed', async () => {
  network.answer = () => ({ body: page('Welcome') });
  const home = <Root page={{ url: `${feeds}/home` }} />;
  // The `null` in the middle removes the page, so the third step mounts a new one, which has no
  // state left from the first.
  await show(<Replaced by={[home, null, home]} />);
  await giveSize(390, 844);
  await sees('Welcome');
  await press(screen.getByText('Next'));
  await press(screen.getByText('Next'));
  await giveSize(390, 844);
  await sees('Welcome');
});

test('shows the fallback page if the page fails to load', async () => {
  network.answer = () => ({ status: 500 });
  await open({ url: `${feeds}/menu`, fallbackResource: 'accountMenu' });
  await waitFor(() => screen.getByText(/Quenterra, Inc/));
  // The fallback takes the place of the whole error page, including its button.
  expect(screen.queryByText('Try Again')).toBeNull();
});

test('renews an expired token before it asks the user to sign in', async () => {
  const expired = platformToken(-60);
  // Refuses only the expired token, so the page can load as soon as the shell provides another
  // one.
  network.answer = ({ headers }) =>
    headers.Authorization === `Bearer ${expired}` ? { status: 401 } : { body: page('Yours') };
  const mine = { url: `${feeds}/mine`, authProviderId: QUENTERRA_AUTH_PROVIDER_ID };
  await open(mine, signedIn(expired));
  // The token's `exp` has passed, so the page asks for a renewal and not for a sign-in.
  await waitFor(() => expect(events).toEqual([{ type: 'REFRESH_TOKEN' }]));

  // Plays the shell's answer to the event. The count below stays at one, so loading with the new
  // token asks for nothing more.
  await act(async () => changeShellData(signedIn(platformToken(3600))));
  await sees('Yours');
  expect(events).toHaveLength(1);
});

// The first two tokens are valid for another hour, so a new one wouldn't help. The third has
// expired, but the answer is a web page that doesn't come from the service, so it says nothing
// about the token and not even a renewal is requested.
test.each([
  ['a 401', { status: 401 }, 3600],
  ['a 403', { status: 403 }, 3600],
  ['the page of a school’s network', { status: 403, body: '<html>Blocked</html>' }, -60],
])('after %s, a signed-in user is not asked to sign in', async (_, answer, tokenLife) => {
  network.answer = () => answer;
  const leaders = { url: `${feeds}/leaders`, authProviderId: QUENTERRA_AUTH_PROVIDER_ID };
  await open(leaders, signedIn(platformToken(tokenLife)));
  await sees('Try Again');
  expect(events).toEqual([]);
});

test('a web page asks a guest to sign in only if it may come from a church’s own website', async () => {
  jest.useFakeTimers();
  // The same web page answers both requests. For the first URL it counts as a lost connection, and
  // for the provider's own host as a request to sign in.
  network.answer = () => ({ status: 401, body: '<html>Members only</html>' });
  await open({ url: `${feeds}/home` });
  await sees('No connection');
  expect(events).toEqual([]);

  await open({ url: 'https://pages.grace.example/list', authProviderId: 'grace' });
  await sees('You must be logged in to access this.');
  // Moves the fake clock by 25 seconds without waiting. Exactly one event must have been sent by
  // then.
  await act(() => jest.advanceTimersByTimeAsync(25_000));
  expect(events).toHaveLength(1);
  jest.useRealTimers();
});

test('people keep what they are typing when the church adds a notice above it', async () => {
  // Keeps the typed text in its own state, so it would be empty again if React mounted the field
  // anew.
  registerBlock('input', function Name() {
    const [name, setName] = useState('');
    return <TextInput aria-label="Name" value={name} onChangeText={setName} />;
  });
  const form = { type: 'input', props: {} };
  network.answer = () => ({ body: { blocks: [form] } });
  await open({ url: `${feeds}/form` });
  await type(await waitFor(() => screen.getByLabelText('Name')), 'Ann');

  // The form moves from the first place to the second. If blocks were matched by position, the
  // field would be lost.
  network.answer = () => ({ body: { blocks: [...page('No service today').blocks, form] } });
  // A new token makes the page load again, which brings in the notice.
  await act(async () => changeShellData(signedIn(platformToken(3600))));
  await sees('No service today');
  screen.getByDisplayValue('Ann');
});

test('asks the user to sign in, and loads the page after that', async () => {
  network.answer = ({ headers }) =>
    headers.Authorization ? { body: page('Yours') } : { status: 401 };
  await open({ url: `${feeds}/mine`, authProviderId: QUENTERRA_AUTH_PROVIDER_ID });
  await sees('You must be logged in to access this.');
  // Comparing the whole list also proves that the user is asked only once.
  expect(events).toEqual([
    {
      type: 'AUTHENTICATE_USER',
      openInNewTab: true,
      targetAuthProviderId: QUENTERRA_AUTH_PROVIDER_ID,
    },
  ]);

  await act(async () => changeShellData(signedIn(platformToken(3600))));
  await sees('Yours');
});

test('doesn’t ask for a sign-in while another screen covers the page, as after a sign-out', async () => {
  // `private` marks the page as meant for one user. After the sign-out, the text about signing in
  // must replace it.
  const yours = { body: page('Yours'), headers: { 'cache-control': 'private' } };
  network.answer = ({ headers }) => (headers.Authorization ? yours : { status: 401 });
  const mine = { url: `${feeds}/mine`, authProviderId: QUENTERRA_AUTH_PROVIDER_ID };
  await open(mine, signedIn(platformToken(3600)));
  await sees('Yours');
  // The page loses the focus before the tokens disappear. It then shows that a sign-in is needed
  // but sends no event, not even when the focus returns.
  await emit('Focus', { componentId: 'BlockPage', focused: false });
  await act(async () => changeShellData({ tokens: { guest: '', accessTokens: {} } }));
  await sees('You must be logged in to access this.');
  await emit('Focus', { componentId: 'BlockPage', focused: true });
  expect(events).toEqual([]);
});

test('doesn’t ask a signed-in user to sign in for a page that gets no token', async () => {
  network.answer = () => ({ status: 403 });
  // Without an `authProviderId` the request carries no token, so another sign-in couldn't change
  // the answer.
  await open({ url: `${feeds}/closed` }, signedIn(platformToken(3600)));
  await sees('Error code: 403');
  expect(events).toEqual([]);
});

// Without a position the placeholders become 0, so the page loads in either case.
test.each([
  [true, '/near?at=39.7,-104.9'],
  [false, '/near?at=0,0'],
])('sends the user’s location (known: %s)', async (isKnown, address) => {
  mockLocation.isKnown = isKnown;
  network.answer = () => ({ body: page('Near you') });
  await open({ url: `${feeds}/near?at={lat},{lng}` });
  await sees('Near you');
  expect(requestedPages()).toEqual([feeds + address]);
});

test('shows the page that was requested last, and returns to the first one on "Reload"', async () => {
  // Holds each request open under the letter at the end of its URL, so that the test decides in
  // which order the answers arrive.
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
  // This host belongs to none of the providers, so the link must not replace the page.
  await goTo('https://elsewhere.example/list/X');
  expect(block.isBlockPageReplacing).toBe(false);
  await goTo(`${feeds}/B`);
  await goTo(`${feeds}/C`);
  screen.getByText('Page A');
  // Throws until the request for C has been made, and `waitFor` then tries again.
  await waitFor(() => answers.C());
  await sees('Page C');
  // B was requested before C but answers after it. Its late answer must not replace the newer
  // page.
  await answer('B');
  screen.getByText('Page C');

  // The first event is meant for another screen. The second carries this page's `componentId` and
  // brings back the URL that it was opened with.
  await emit('Reload', { componentId: 'screen-2', needsReloadInitialContent: true });
  await emit('Reload', { componentId: 'screen-1', needsReloadInitialContent: true });
  await waitFor(() => expect(requestedPages().at(-1)).toBe(`${feeds}/A`));
  await answer('A');
  await sees('Page A');
});

test('another page starts with new blocks, but keeps those that both pages have', async () => {
  registerBlock('icon', ({ title }: { title: string }) => {
    const [isOpen, setOpen] = useState(false);
    return <Text onPress={() => setOpen(true)}>{`${title} ${isOpen ? 'open' : 'closed'}`}</Text>;
  });
  // Both pages begin with the same "Tabs" row, while the second row has another title on each.
  const rows = (...titles: string[]) => titles.map(title => ({ type: 'icon', props: { title } }));
  network.answer = ({ url }) => ({
    body: { blocks: [...rows('Tabs', url.includes('B') ? 'B' : 'A'), ...page('Text').blocks] },
  });
  await open({ url: `${feeds}/A` });
  await sees('A closed');
  // Opens both rows on page A. On page B the shared row must still be open, while the row in
  // second place must start closed, although its type and position are the same.
  for (const title of ['Tabs', 'A']) await press(screen.getByText(`${title} closed`));
  const url = `${feeds}/B`;
  await act(() => block.dispatchAction({ handler: 'blockPage', type: 'content', url }));
  await sees('B closed');
  screen.getByText('Tabs open');
});

test('opens a link to a provider’s host as soon as the providers are known', async () => {
  network.answer = ({ url }) => ({ body: page(url.includes('grace') ? 'Grace' : 'Welcome') });
  mockAreProvidersLoading = true;
  await open({ url: `${feeds}/home` });
  await sees('Welcome');
  const url = 'https://pages.grace.example/list';
  await act(() => block.dispatchAction({ handler: 'blockPage', type: 'content', url }));
  // Until the providers are known, nobody can tell whether the host is one of theirs, so the link
  // has to wait without a request.
  expect(requestedPages()).toEqual([`${feeds}/home`]);

  mockAreProvidersLoading = false;
  // Changes nothing in the data, but renders the tree again so that the mocked hook reports the
  // providers.
  await act(async () => changeShellData({}));
  await sees('Grace');
});

test('shows no loader for a page without blocks', async () => {
  network.answer = () => ({ body: { title: 'No news', blocks: [] } });
  await open({ url: `${feeds}/news` });
  await waitFor(() => expect(mockTopBar).toHaveBeenCalledWith('No news'));
  await act(() => new Promise(resolve => setTimeout(resolve, 400))); // loaders appear after 300 ms
  expect(screen.queryByRole('progressbar')).toBeNull();
});

test('keeps an unchanged page, counts one view, and doesn’t store it again', async () => {
  const countView = jest.spyOn(AnalyticsService, 'sendImpression');
  network.answer = () => ({ body: page('Welcome'), headers: { etag: '"1"' } });
  await open({ url: `${feeds}/home` });
  await sees('Welcome');
  const shown = block.contentData;
  const stored = () => AsyncStorage.getItem(`downloader:${feeds}/home`);
  const before = await stored();

  // Answers 304 only if the request repeats the `etag` of the first answer. A request without it
  // would fail with 500.
  network.answer = ({ headers }) => ({ status: headers['If-None-Match'] === '"1"' ? 304 : 500 });
  await emit('NotifyAppUserSettingsUpdated', undefined);
  await waitFor(() => expect(requestedPages()).toHaveLength(2));
  await waitFor(() => expect(block.isBlockPageRefreshing).toBe(false));
  // `toBe` compares identity, so the page must keep the same object and not an equal copy.
  expect(block.contentData).toBe(shown);
  expect(before).toContain('Welcome');
  expect(await stored()).toBe(before);
  expect(countView).toHaveBeenCalledTimes(1);
});

test('shows a page from `data` without a request', async () => {
  await open({ data: JSON.stringify(page('Written by hand', { title: 'Draft' })) });
  await sees('Written by hand');
  // There is no URL to load again, so a refresh must end at once and leave no request behind.
  await act(async () => block.refreshBlockPage());
  expect(block.isBlockPageRefreshing).toBe(false);
  expect(requestedPages()).toEqual([]);
});

test('sets the top bar’s style and title only in front, and the title after each return', async () => {
  const focus = (focused: boolean) => emit('Focus', { componentId: 'BlockPage', focused });
  // Sent before the page is mounted, so that it starts behind another screen.
  await focus(false);
  await open({ data: page('Welcome', { title: 'Grace' }), topBarStyle: 'transparentOnDark' });
  await sees('Welcome');
  expect(mockTopBar).not.toHaveBeenCalled();
  for (const focused of [true, false, true]) await focus(focused);
  // The first return to the front sets the style and then the title. Losing the focus adds no
  // call, and the second return adds only the title.
  expect(mockTopBar.mock.calls).toEqual([
    ['transparentOnDark', false, true],
    ['transparentOnDark', true, true],
    ['Grace'],
    ['Grace'],
  ]);
});

test('measures how much of the page the shell’s bars cover', async () => {
  const styles = { topBarStyle: 'transparent', presentationStyle: 'default' } as const;
  await open({ data: page('Welcome'), ...styles });
  await sees('Welcome');
  const covered = [block.blockPageDeltaInsetTop, block.blockPageDeltaInsetBottom];
  // The numbers are the bar heights of the mocked bridge. On Android only the top bar covers the
  // page, on iOS only the bottom bar, and on the web neither does. The platform of the test run
  // picks its entry.
  expect(covered).toEqual({ android: [44, 0], ios: [0, 83], web: [0, 0] }[hostPlatform as string]);
});
