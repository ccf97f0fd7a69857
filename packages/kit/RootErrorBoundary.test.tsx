/*
 * Checks how a wrapped root recovers from a render that throws, first with a page that fails on
 * demand, then with one that fails on the data a load gave it. The nested tests set `sent` and
 * `stored` as the answers of the service and the device, let the page crash, and press Retry.
 * Assigning these variables renders nothing, so a change must come before the press that should
 * see it.
 */
import { useState } from 'react';
import { Pressable, Text } from 'react-native';

import { act, press, screen, show } from '#test';

import { useLoad } from './loading/useLoad';
import { inRootWrapper } from './RootWrapper';

let isBroken: boolean;

function Page() {
  if (isBroken) throw new Error('broken');
  return <Text>Good morning</Text>;
}

beforeEach(() => {
  isBroken = true;
  jest.spyOn(console, 'error').mockReturnValue(); // React logs the error too
});

test('a root that fails to render shows an error, and can be started again', async () => {
  const Root = inRootWrapper(Page);
  await show(<Root />);
  await screen.findByText('Something went wrong.');
  // The page still throws, so the boundary must catch a second time and offer the button again.
  await press(screen.getByText('Retry'));
  await screen.findByText('Something went wrong.');
  isBroken = false;
  await press(screen.getByText('Retry'));
  await screen.findByText('Good morning');
});

test('a root that is too small for an error stays empty', async () => {
  // With `part`, `hasMessages` is false and the boundary renders null in place of the error.
  const Root = inRootWrapper(Page, 'part');
  await show(<Root />);
  expect(screen.queryByRole('alert')).toBeNull();
});

describe('after a crash, a load', () => {
  interface Letter {
    /** The page crashes without it. */
    words?: string[];
  }
  /** What the service sends. Without it, there is no connection. */
  let sent: Letter | undefined;
  /** What the device has stored. */
  let stored: Letter | undefined;

  const useLetter = () =>
    useLoad(
      ['letter'],
      async ({ getFromCache }) => {
        if (getFromCache) return stored;
        await new Promise(resolve => setTimeout(resolve, 5));
        if (!sent) throw new Error('offline');
        // A successful load also overwrites the device's copy, so later cached reads return it.
        return (stored = sent);
      },
      { storedFirst: true },
    );
  // Missing data gives empty text, but `{}` has no `words`, so `join` throws during the render.
  const Letter = inRootWrapper(() => <Text>{useLetter().data?.words!.join(' ')}</Text>);
  const Title = () => <Text>{useLetter().data && 'Letter of today'}</Text>;

  const bad = {};
  const good = { words: ['Dear', 'Ann'] };
  const crash = () => screen.findByText('Something went wrong.');
  const retry = async () => press(await screen.findByText('Retry'));

  beforeEach(() => (sent = stored = undefined));
  afterEach(() => jest.useRealTimers());

  test('replaces a bad copy on the device', async () => {
    stored = bad;
    await show(<Letter />);
    await crash();
    sent = good;
    await retry();
    await screen.findByText('Dear Ann');
  });

  test('replaces a bad copy in memory', async () => {
    // Title only tests that data exists, so it can load the bad letter without crashing before the
    // press mounts Letter.
    const Pages = () => {
      const [isOpen, setOpen] = useState(false);
      if (isOpen) return <Letter />;
      return (
        <Pressable onPress={() => setOpen(true)}>
          <Title />
        </Pressable>
      );
    };
    sent = bad;
    await show(<Pages />);
    await press(await screen.findByText('Letter of today'));
    await crash();
    sent = good;
    await retry();
    await screen.findByText('Dear Ann');
  });

  test('replaces a bad copy that another screen shows', async () => {
    stored = sent = bad;
    // Title is outside Letter's root, so it stays mounted with the bad copy after the crash.
    await show(
      <>
        <Title />
        <Letter />
      </>,
    );
    await crash();
    sent = good;
    await retry();
    await screen.findByText('Dear Ann');
  });

  test('replaces a bad copy when people return after an hour', async () => {
    jest.useFakeTimers();
    stored = bad;
    await show(<Letter />);
    await crash();
    sent = good;
    await act(() => jest.advanceTimersByTimeAsync(3_600_000));
    await retry();
    await screen.findByText('Dear Ann');
  });

  test('uses the copies while there is no connection', async () => {
    stored = good;
    const Page = inRootWrapper(() => {
      const { data } = useLetter();
      // Waits for data, so that the crash follows a load. The letter itself is good and must still
      // be there after the retry.
      if (data && isBroken) throw new Error('broken');
      return <Text>{data?.words!.join(' ')}</Text>;
    });
    sent = undefined;
    await show(<Page />);
    await crash();
    isBroken = false;
    await retry();
    await screen.findByText('Dear Ann');
  });
});
