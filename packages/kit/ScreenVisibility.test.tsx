/*
 * Checks that a screen inside a root follows the shell's `Focus` events for either of its two ids.
 * The ids of covered screens live in a set outside React, so they outlast a mounted hook, and the
 * steps of the test depend on their order.
 */
import type { ReactNode } from 'react';
import { DeviceEventEmitter } from 'react-native';

import { act, renderHook } from '#test';

import { RootWrapper } from './RootWrapper';
import { useScreenVisibility } from './ScreenVisibility';

// Any object here makes the provider use focus events instead of the state of the browser tab.
jest.mock('./PlatformBridge', () => ({
  PlatformBridge: { addListener() {}, removeListeners() {} },
}));

const focus = (componentId: string, focused: boolean) =>
  act(async () => DeviceEventEmitter.emit('Focus', { componentId, focused }));

const show = () =>
  renderHook(useScreenVisibility, {
    wrapper: ({ children }: { children: ReactNode }) => (
      <RootWrapper componentId="screen-1" nativeEventKey="accountMenu">
        {children}
      </RootWrapper>
    ),
  });

test('follows the focus events of its own screen and ignores those of others', async () => {
  const { result } = await show();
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
  // `accountMenu` stays covered from here on, so a newly mounted screen with that key starts
  // hidden.
  expect(results).toEqual([false, false, true, true, false]);

  // the content of a screen may load after another screen has covered it
  expect((await show()).result.current).toBe(false);
});
