/*
 * Checks that visibility follows the browser tab when there is no `PlatformBridge`, both at the
 * first render and after later changes.
 */
import { act, renderHook } from '#test';

import { ScreenVisibilityContextProvider, useScreenVisibility } from './ScreenVisibility';

async function showTab(visibilityState: 'hidden' | 'visible') {
  // The property is read-only, so assignment won't do. `configurable` lets the next call define it
  // again.
  Object.defineProperty(document, 'visibilityState', {
    configurable: true,
    value: visibilityState,
  });
  await act(async () => document.dispatchEvent(new Event('visibilitychange')));
}

test('without a shell, a screen is visible while its browser tab is', async () => {
  await showTab('hidden'); // people often open pages in the background
  const { result } = await renderHook(useScreenVisibility, {
    wrapper: ScreenVisibilityContextProvider,
  });
  expect(result.current).toBe(false);
  for (const state of ['visible', 'hidden'] as const) {
    await showTab(state);
    expect(result.current).toBe(state === 'visible');
  }
});
