import { act, renderHook } from '#test';

import { ScreenVisibilityContextProvider, useScreenVisibility } from './ScreenVisibility';

test('a page without a shell is visible while its browser shows it', async () => {
  const { result } = await renderHook(useScreenVisibility, {
    wrapper: ScreenVisibilityContextProvider,
  });
  for (const state of ['hidden', 'visible']) {
    Object.defineProperty(document, 'visibilityState', { configurable: true, value: state });
    await act(async () => document.dispatchEvent(new Event('visibilitychange')));
    expect(result.current).toBe(state === 'visible');
  }
});
