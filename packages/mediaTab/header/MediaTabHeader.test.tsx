/*
 * Plays one service through its life in the header: announced, live, postponed, live again and
 * over. Fake timers also move Date.now, so one advance of a minute both runs the countdown and
 * makes the start time pass.
 */
import { useState } from 'react';
import { Text } from 'react-native';

import { act, press, screen, show } from '#test';

import { MediaTabHeader } from './MediaTabHeader';

const minute = 60_000;
const service = { id: 'sunday', title: 'Sunday Gathering' };
const startingIn = (ms: number) => ({
  ...service,
  broadcast: { status: 'scheduled', start_at: new Date(Date.now() + ms).toISOString() },
});

afterEach(() => jest.useRealTimers());

test('a service that people wait for turns live, and can be played when it is over', async () => {
  jest.useFakeTimers();
  function Tab() {
    const [item, setItem] = useState<object>(() => startingIn(minute));
    return (
      <>
        <MediaTabHeader item={item} silhouetteLogoImage="" />
        <Text onPress={() => setItem(startingIn(minute))}>postpone</Text>
        <Text onPress={() => setItem(service)}>end</Text>
      </>
    );
  }
  await show(<Tab />);
  // The second pass starts from a postponed stream with the same id, so a header that remembered
  // "has started" by id would fail to show the countdown again.
  for (let start = 0; start < 2; start++) {
    screen.getByText('Starting soon');
    await act(async () => jest.advanceTimersByTimeAsync(minute));
    screen.getByText('Live');
    if (!start) await press(screen.getByText('postpone'));
  }
  await press(screen.getByText('end'));
  screen.getByText('New');
  screen.getByRole('button', { name: 'Play: Sunday Gathering' });
});
