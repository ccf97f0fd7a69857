/*
 * Checks when a starting root shows a loader, and that a start error gets a white page. Fake
 * timers step through the loader's delay of one second and the provider's pause of 200 ms, while
 * `rerender` swaps the part that is loading.
 */
import { act, render, screen } from '@testing-library/react';
import { View } from 'react-native';

import '../i18n';

import { StartFailure, StartLoader, StartLoaderProvider } from './StartStates';

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

/**
 * Opacity isn't inherited as a computed style, so a hidden loader is only found by walking up to
 * the ancestor that has opacity 0.
 */
const isTransparent = (element: Element | null): boolean =>
  element !== null &&
  (getComputedStyle(element).opacity === '0' || isTransparent(element.parentElement));

test('a starting root shows a single loader, and parts that load later show their own', async () => {
  const start = (part: React.ReactNode) => <StartLoaderProvider>{part}</StartLoaderProvider>;
  const { rerender } = render(start(<StartLoader />));
  await act(() => jest.advanceTimersByTimeAsync(1000));
  const loader = screen.getByRole('progressbar');

  const inside = (
    <View testID="inside">
      <StartLoader />
    </View>
  );
  rerender(start(<View />)); // a screen renders nothing while it measures its size
  await act(() => jest.advanceTimersByTimeAsync(50));
  rerender(start(inside));
  // The pause began 50 ms before this part mounted. Its timer of 200 ms would fire within these
  // 300 ms if the new part hadn't cancelled it.
  await act(() => jest.advanceTimersByTimeAsync(300));
  expect(screen.getByRole('progressbar')).toBe(loader);
  expect(isTransparent(loader)).toBe(false);

  rerender(start(<View />));
  expect(isTransparent(loader)).toBe(true); // not over the page
  await act(() => jest.advanceTimersByTimeAsync(300));
  expect(screen.queryByRole('progressbar')).toBeNull();
  // The pause has run out, so the provider no longer shares a loader and this part must render its
  // own.
  rerender(start(inside));
  await act(() => jest.advanceTimersByTimeAsync(1000));
  expect(screen.getByTestId('inside').contains(screen.getByRole('progressbar'))).toBe(true);
});

test('a part can show the loader before a second has passed', async () => {
  const { rerender } = render(<StartLoader />, { wrapper: StartLoaderProvider });
  await act(() => jest.advanceTimersByTimeAsync(300));
  expect(screen.queryByRole('progressbar')).toBeNull();
  rerender(<StartLoader isDue />);
  await act(() => jest.advanceTimersByTimeAsync(1));
  expect(screen.getByRole('progressbar')).toBeTruthy();
});

test('an error is readable also where the shell has a dark background', () => {
  render(<StartFailure code={550} />);
  const page = screen.getByRole('alert').parentElement!;
  expect(getComputedStyle(page).backgroundColor).toBe('rgb(255, 255, 255)');
});
