import { act, renderHook } from '#test';

import { ScreenVisibilityContextProvider, useScreenVisibility } from './ScreenVisibility';

test('without a shell, a screen is visible while its browser tab is', async () => {
  const { result } = await renderHook(useScreenVisibility, {
    wrapper: ScreenVisibilityContextProvider,
  });
  for (const state of ['hidden', 'visible']) {
    Object.defineProperty(document, 'visibilityState', { configurable: true, value: state });
    await act(async () => document.dispatchEvent(new Event('visibilitychange')));
    expect(result.current).toBe(state === 'visible');
  }
});
