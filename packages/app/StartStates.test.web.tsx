/*
 * Renders one provider again and again with other content and moves fake time between the steps,
 * to follow a single loader element through the gaps of a start.
 */
import { act, render, screen } from '@testing-library/react';
import { View } from 'react-native';

import '~/kit/i18n';

import { StartLoader, StartLoaderProvider } from './StartStates';

afterEach(() => jest.useRealTimers());

test('one loader stays while a root starts, and later parts show their own', async () => {
  jest.useFakeTimers();
  const start = (part: React.ReactNode) => <StartLoaderProvider>{part}</StartLoaderProvider>;
  const { rerender } = render(start(<StartLoader />));
  await act(() => jest.advanceTimersByTimeAsync(1000));
  const loader = screen.getByRole('progressbar');

  // The view around this loader tells a loader in the part's own place from the shared one, which
  // the provider renders after its children.
  const inside = (
    <View testID="inside">
      <StartLoader />
    </View>
  );
  rerender(start(<View />)); // as while a screen asks the shell for its colour scheme
  await act(() => jest.advanceTimersByTimeAsync(50));
  rerender(start(inside));
  await act(() => jest.advanceTimersByTimeAsync(300));
  // `toBe` compares the elements themselves, so a loader that was removed and mounted again would
  // fail here.
  expect(screen.getByRole('progressbar')).toBe(loader);

  rerender(start(<View />));
  expect(getComputedStyle(loader.parentElement!).opacity).toBe('0'); // not over the page
  await act(() => jest.advanceTimersByTimeAsync(300));
  expect(screen.queryByRole('progressbar')).toBeNull();
  rerender(start(inside));
  await act(() => jest.advanceTimersByTimeAsync(1000));
  expect(screen.getByTestId('inside').contains(screen.getByRole('progressbar'))).toBe(true);
});
