import { act, render, screen } from '@testing-library/react';
import { View } from 'react-native';

import '~/kit/i18n';

import { StartLoader, StartLoaderProvider } from './StartStates';

afterEach(() => jest.useRealTimers());

test('one loader stays while the parts of a start load one after the other', async () => {
  jest.useFakeTimers();
  const start = (part: React.ReactNode) => <StartLoaderProvider>{part}</StartLoaderProvider>;
  const { rerender } = render(start(<StartLoader />));
  await act(() => jest.advanceTimersByTimeAsync(1000));
  const loader = screen.getByRole('progressbar');

  const next = (
    <View>
      <StartLoader />
    </View>
  );
  rerender(start(next));
  expect(screen.getByRole('progressbar')).toBe(loader);
  rerender(start(<View />));
  expect(screen.queryByRole('progressbar')).toBeNull();
});
