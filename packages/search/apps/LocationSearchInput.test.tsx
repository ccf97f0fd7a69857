/*
 * Tests the place field together with the real `KitPlacesAutocomplete`, while a mock stands in for
 * the hidden web page. A test plays the part of that page: it reads what was asked from
 * `mockPage.calls` and answers with `post`. `Search` keeps the state as a parent would and prints
 * it, and fake timers run the pauses.
 */
import { useImperativeHandle, useState } from 'react';
import { Text } from 'react-native';

import { act, screen, show, type } from '#test';

import type { HiddenPageProps } from '~/kit/webPage/HiddenPage';

import { LocationSearchInput } from './LocationSearchInput';
import type { SearchPlace } from './SearchPlace';

/**
 * Jest moves `jest.mock` above the other code and lets its factory use outside variables if their
 * names begin with "mock", so this name must keep that prefix.
 */
const mockPage = { calls: [] as string[], post: (_message: object) => {} };
jest.mock('~/kit/webPage/HiddenPage', () => ({
  HiddenPage({ ref, onMessage }: HiddenPageProps) {
    useImperativeHandle(ref, () => ({
      call: (name, text) => void mockPage.calls.push(`${name} ${text}`),
    }));
    // Set on each render, so that a message reaches the handler that knows the current text and
    // place.
    mockPage.post = onMessage;
    return null;
  },
}));

beforeEach(() => {
  // This has to happen before a component is shown, or its timers would be real ones.
  jest.useFakeTimers();
  mockPage.calls = [];
});
afterEach(() => jest.useRealTimers());

const boulder = { place_id: 'b', description: 'Boulder, CO' };
const onError = jest.fn();

function Search({ initial }: { initial?: SearchPlace }) {
  const [place, setPlace] = useState(initial);
  const [suggestions, setSuggestions] = useState<SearchPlace[]>([]);
  return (
    <>
      <LocationSearchInput
        placeholder="Town"
        selectedPlace={place}
        setSelectedPlace={setPlace}
        setLocationSuggestions={setSuggestions}
        onUserLocationError={onError}
        onFocus={() => {}}
      />
      <Text>{`at ${place?.geometry?.lat ?? 'none'}, ${suggestions.length} suggestions`}</Text>
    </>
  );
}

const post = (message: object) => act(async () => mockPage.post(message));
const wait = (ms: number) => act(async () => void (await jest.advanceTimersByTimeAsync(ms)));

test('typing quickly asks once, and late answers to older texts change nothing', async () => {
  await show(<Search />);
  await post({ type: 'initialize' });
  // Each text follows the one before after 300 ms, which is less than the pause of 500 ms, so the
  // first two are never asked for.
  for (const text of ['B', 'Bo', 'O’B']) {
    await type(screen.getByLabelText('Town'), text);
    await wait(300);
  }
  await wait(500);
  expect(mockPage.calls).toEqual(['emitPlacesForInput O’B']);
  // The field now holds "O’B", so an answer for "Bo" is dropped.
  await post({ type: 'places', input: 'Bo', places: [boulder] });
  screen.getByText('at none, 0 suggestions');
  await post({ type: 'places', input: 'O’B', places: [boulder] });
  screen.getByText('at none, 1 suggestions');
});

test('a chosen place gets its position, until people type something else', async () => {
  await show(<Search initial={boulder} />);
  await post({ type: 'initialize' });
  expect(mockPage.calls).toEqual(['emitGeometryForInput b']);
  await post({ type: 'geometry', input: 'b', geometry: { lat: 40, lng: -105 } });
  screen.getByText('at 40, 0 suggestions');
  await type(screen.getByLabelText('Town'), 'Boulder, C');
  screen.getByText('at none, 0 suggestions');
  // This is longer than the limit of 15 seconds: the timer must have ended when the position came.
  await wait(20_000);
  expect(onError).not.toHaveBeenCalled();
});

test('a place without a position is reported after 15 seconds', async () => {
  await show(<Search initial={boulder} />);
  // No "initialize" is posted, so the page is never asked and no position can come. 14 seconds and
  // then 1 more reach the limit exactly.
  await wait(14_000);
  expect(onError).not.toHaveBeenCalled();
  await wait(1000);
  expect(onError).toHaveBeenCalledTimes(1);
});
