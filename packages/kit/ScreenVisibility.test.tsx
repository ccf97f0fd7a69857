import type { ReactNode } from 'react';
import { DeviceEventEmitter } from 'react-native';

import { act, renderHook } from '#test';

import { RootWrapper } from './RootWrapper';
import { ScreenVisibilityContextProvider, useScreenVisibility } from './ScreenVisibility';

jest.mock('./PlatformBridge', () => ({
  PlatformBridge: { addListener() {}, removeListeners() {} },
}));

const focus = (componentId: string, focused: boolean) =>
  act(async () => DeviceEventEmitter.emit('Focus', { componentId, focused }));

test('a screen is visible while no other one lies over it', async () => {
  const { result } = await renderHook(useScreenVisibility, {
    wrapper: ({ children }: { children: ReactNode }) => (
      <RootWrapper componentId="screen-1">
        <ScreenVisibilityContextProvider nativeEventKey="accountMenu">
          {children}
        </ScreenVisibilityContextProvider>
      </RootWrapper>
    ),
  });
  expect(result.current).toBe(true);

  const seen = [];
  for (const [id, focused] of [
    ['screen-1', false],
    ['screen-2', true],
    ['screen-1', true],
    ['screen-2', false],
    ['accountMenu', false],
  ] as const) {
    await focus(id, focused);
    seen.push(result.current);
  }
  expect(seen).toEqual([false, false, true, true, false]);
});
