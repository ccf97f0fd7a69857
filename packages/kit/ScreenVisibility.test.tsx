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

test('follows the focus events of its own screen and ignores those of others', async () => {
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

  const results = [];
  for (const [id, focused] of [
    ['screen-1', false],
    ['screen-2', true],
    ['screen-1', true],
    ['screen-2', false],
    ['accountMenu', false],
  ] as const) {
    await focus(id, focused);
    results.push(result.current);
  }
  expect(results).toEqual([false, false, true, true, false]);
});
