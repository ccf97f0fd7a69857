/*
 * Renders the whole banner in a page with a fake network, then checks what the user sees and which
 * actions are dispatched. A test sets the shared variables, shows Page and waits until
 * visibleSigns gives the expected names. The fake network reads those variables at the time of a
 * request, so a test can change the answer of a service while the page is open.
 */
import AsyncStorage from '@react-native-async-storage/async-storage';
import { useState } from 'react';
import { PixelRatio, Text } from 'react-native';

import { act, press, screen, show, waitFor } from '#test';

import { network } from '#test/fakeNetwork';

import { EVENT_SERVICE_EVENTS, EventService } from '~/kit/EventService';
import { ShellContextProvider } from '~/kit/ShellContext';
import { defaultShellData } from '~/kit/ShellData';
import { ScreenContext } from '~/kit/sizes/ScreenContext';
import { ThemeContextWrapper } from '~/kit/ThemeContext';

import {
  BlockPageContext,
  type RenderBlock,
  useBlockPageContext,
} from '../../page/BlockPageContext';
import { MediaBannerBlock } from './MediaBannerBlock';

jest.mock('~/service/guestToken', () => ({ getGuestToken: async () => 'guest' }));

/**
 * The name has to start with mock, or babel-jest refuses a jest.mock factory that refers to it.
 */
const mockDispatch = jest.fn();
// The arrow function puts off reading mockDispatch until an action arrives, because the mock is
// registered before that constant has its value.
jest.mock('~/kit/dispatch', () => ({ dispatch: (action: object) => mockDispatch(action) }));

const mockPictures: string[] = [];
// Records the URL of each picture and draws nothing. Without void, the component would return the
// number that push gives, and React would try to render it.
jest.mock('~/kit/images/Picture', () => ({
  Picture: ({ source }: { source: { uri: string } }) => void mockPictures.push(source.uri),
}));

let mockIsVisible: boolean;
jest.mock('~/kit/ScreenVisibility', () => ({
  ...jest.requireActual('~/kit/ScreenVisibility'),
  // Read on each call, so that a test can still change the value after the mock is in place.
  useScreenVisibility: () => mockIsVisible,
}));

const playlistUrl = 'http://localhost:4000/feeds/api/v1/media-playlist/sermon';
const statusUrl = 'http://localhost:4000/live/v1/broadcasts/1';

/** The data that the services return. Tests change them. */
let media: { format: string }[];
/**
 * Undefined means that the playlist item has no live stream.
 */
let broadcast: object | undefined;
let status: string;
let progress: object | undefined;

beforeEach(async () => {
  await AsyncStorage.clear();
  mockDispatch.mockClear();
  mockIsVisible = true;
  media = [{ format: 'm3u8' }];
  broadcast = progress = undefined;
  // The last branch answers requests for saved progress. Only a URL that contains =ann& gets a
  // record, so any other user has an empty list.
  network.answer = ({ url }) => {
    if (url.startsWith(playlistUrl)) return { body: { playlist: [{ media, broadcast }] } };
    if (url.startsWith(statusUrl)) return { body: { status } };
    const plays =
      progress && url.includes('=ann&')
        ? [{ ...progress, _embedded: { 'media-item': { id: 'sermon' } } }]
        : [];
    return { body: { count: plays.length, _embedded: { 'media-plays': plays } } };
  };
});

const minute = 60_000;
/**
 * A negative number puts the start in the past, and 0.1 means 6 seconds from now.
 */
const streamIn = (minutes: number, chat = {}) => ({
  start_at: new Date(Date.now() + minutes * minute).toISOString(),
  _links: { self: { href: statusUrl } },
  chat,
});

const screenSize = {
  viewPortWidth: 390,
  viewPortHeight: 844,
  smallestViewPortWidth: 390,
  edgeSpacing: 18,
  interItemSpacing: 18,
};

/**
 * Draws just the content of a block, so a test can find it by its text without the real block
 * components.
 */
const renderBlock: RenderBlock = (_, { content } = {}) => <Text>{content as string}</Text>;

function Page({ userId = 'ann', ...block }: { userId?: string; [field: string]: unknown }) {
  // The prop only sets the first user. Pressing the text below changes the id while the banner
  // stays mounted, so the test sees how it reacts to a new user.
  const [id, setId] = useState(userId);
  const user = { id, profile: { id: '', fullName: '', photoUrl: '' } };
  const tokens = { guest: '', user: 'token', accessTokens: {} };
  return (
    <ShellContextProvider shellData={{ ...defaultShellData, user, tokens }}>
      <ThemeContextWrapper theme="light">
        <ScreenContext value={screenSize}>
          <BlockPageContext value={{ ...useBlockPageContext(), renderBlock }}>
            <MediaBannerBlock playlistUrl={playlistUrl} mediaItemId="sermon" {...block} />
          </BlockPageContext>
        </ScreenContext>
      </ThemeContextWrapper>
      <Text onPress={() => setId('ben')}>Ben signs in</Text>
    </ShellContextProvider>
  );
}

/**
 * The order of the keys matters: visibleSigns returns names in this order, so an expected list has
 * to be written as live before play.
 */
const signs = {
  live: () => screen.queryByText('LIVE'),
  play: () => screen.queryByLabelText('Play'),
  resume: () => screen.queryByText('Resume from 00:06'),
  countdown: () => screen.queryByText(/^Live on/),
  soon: () => screen.queryByText('This live stream will begin shortly.'),
  ended: () => screen.queryByText('This live stream has ended.'),
};
const visibleSigns = () =>
  Object.entries(signs)
    .filter(([, find]) => find())
    .map(([name]) => name);

// Status and start time count together. A stream that is already live but starts in 5 minutes
// still counts down, while one that never happened shows the end message even before its start.
test.each<[status: string, startsIn: number | undefined, signs: string[]]>([
  ['none', undefined, ['play']],
  ['scheduled', 5, ['countdown']],
  ['scheduled', -5, ['soon']],
  ['live', -5, ['live', 'play']],
  ['live', 5, ['countdown']],
  ['ended', -90, ['ended']],
  ['never-happened', 5, ['ended']],
  ['on-demand', -90, ['play']],
])('a stream that is %s and starts in %s minutes shows: %j', async (now, startsIn, signs) => {
  status = now;
  broadcast = startsIn ? streamIn(startsIn) : undefined;
  await show(<Page />);
  await waitFor(() => expect(visibleSigns()).toEqual(signs));
  expect(mockDispatch).not.toHaveBeenCalled();
});

// Resuming is offered in the middle of an item only: 4 seconds are too few, and at 59.5 of 60
// seconds there is almost nothing left. Playing then starts from 0, resuming from the saved 6000
// ms.
test.each([
  [4000, 'play'],
  [6000, 'resume'],
  [59_500, 'play'],
])('after %d ms of one minute, offers to %s', async (progress_ms, sign) => {
  progress = { progress_ms, duration_ms: minute };
  await show(<Page authProviderId="grace" />);
  await waitFor(() => expect(visibleSigns()).toEqual([sign]));
  screen.getByText('01:00');

  await press(sign === 'resume' ? signs.resume()! : signs.play()!);
  expect(mockDispatch.mock.lastCall[0]).toMatchObject({
    handler: 'video',
    url: playlistUrl,
    positionMsec: sign === 'resume' ? 6000 : 0,
    authProviderId: 'grace',
    ...(sign === 'play' && { moduleCommand: { route: '/live/sermon' } }),
  });
});

test('offers to play after a second, and to resume when the progress is known', async () => {
  const { answer } = network;
  let tell = () => {};
  // A promise runs its executor at once, so tell already holds the resolver before the page sends
  // a request.
  const isKnown = new Promise<void>(resolve => (tell = resolve));
  // Holds back every answer except the playlist, which makes the page show its controls while the
  // progress is still unknown.
  network.answer = async request => {
    if (!request.url.startsWith(playlistUrl)) await isKnown;
    return answer(request);
  };
  progress = { progress_ms: 6000, duration_ms: minute };
  await show(<Page />);
  await waitFor(() => expect(visibleSigns()).toEqual(['play']));
  tell();
  await waitFor(() => expect(visibleSigns()).toEqual(['resume']));
});

test('updates the progress when the player saves it, and drops it for another user', async () => {
  await show(<Page />);
  await waitFor(() => expect(visibleSigns()).toEqual(['play']));
  progress = { progress_ms: 6000, duration_ms: minute };
  const data = { _embedded: { 'media-item': { id: 'sermon' } } };
  // The event data carries the item's id but no progress, so the banner has to fetch the new
  // record, which is why progress is set first.
  await act(async () =>
    EventService.dispatch(EVENT_SERVICE_EVENTS.UPDATED_MEDIA_PLAY_RESOURCE, { data }),
  );
  await waitFor(() => expect(visibleSigns()).toEqual(['resume']));
  // The fake service knows progress for ann only, so the offer to resume has to disappear with
  // her.
  await press(screen.getByText('Ben signs in'));
  await waitFor(() => expect(visibleSigns()).toEqual(['play']));
});

describe('a stream that goes live', () => {
  beforeEach(() => jest.useFakeTimers());
  afterEach(() => jest.useRealTimers());

  // The start comes after 6 seconds and the status turns live after 8, so for a short while the
  // start has passed but the stream isn't on air yet.
  test.each([
    ['starts once', true, { enabled: false }, 'm3u8', ['video']],
    ['starts once, with its chat', true, { enabled: true }, 'm3u8', ['nativeShell']],
    ['starts as audio', true, {}, 'mp3', ['audio']],
    ['doesn’t start under another screen', false, {}, 'm3u8', []],
  ])('%s', async (_, isVisible, chat, format, handlers) => {
    mockIsVisible = isVisible;
    media = [{ format }];
    status = 'scheduled';
    broadcast = streamIn(0.1, chat);
    await show(<Page />);
    // Runs far beyond the start, so that a second automatic start would show up as an extra
    // handler in the list.
    for (let second = 0; second < 40; second++) {
      if (second === 8) status = 'live';
      await act(() => jest.advanceTimersByTimeAsync(1000));
    }
    expect(visibleSigns()).toEqual(['live', 'play']);
    expect(mockDispatch.mock.calls.map(([{ handler }]) => handler)).toEqual(handlers);
  });
});

test('plays without a user id, and says if the playlist can’t be loaded', async () => {
  await show(<Page userId="" />);
  await waitFor(() => expect(visibleSigns()).toEqual(['play']));
  // Goes offline only after the first page has its playlist. The second page asks for another URL,
  // so it needs an answer of its own.
  network.answer = network.offline;
  await show(<Page playlistUrl={`${playlistUrl}-2`} />);
  await waitFor(() => screen.getByText('Could not get media'));
});

test('shows its own blocks instead of the controls', async () => {
  await show(<Page blocks={[{ type: 'text', props: { content: 'Only on Sundays' } }]} />);
  screen.getByText('Only on Sundays');
  expect(visibleSigns()).toEqual([]);
});

test('loads the poster in the size that it has on the screen', async () => {
  // The poster is 390 - 2 * 18 = 354 points wide, and a ratio of 2 makes it 177 high. The URL asks
  // for pixels, so both are multiplied by the pixel ratio.
  await show(<Page posterImageUrl="poster.jpg?w={width}&h={height}" posterAspectRatio={2} />);
  const pixels = (points: number) => Math.round(points * PixelRatio.get());
  expect(mockPictures).toContain(`poster.jpg?w=${pixels(354)}&h=${pixels(177)}`);
});
