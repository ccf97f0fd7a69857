import type { ReactNode } from 'react';
import { DeviceEventEmitter } from 'react-native';

import { act, renderHook } from '#test';

import type { ModuleCommand } from './ModuleCommand';
import { ModuleCommandContextProvider, useModuleCommandContext } from './ModuleCommandContext';

const mockListenerReady = jest.fn();
jest.mock('./PlatformBridge', () => ({
  PlatformBridge: {
    notifyModuleCommandListenerReady: () => mockListenerReady(),
    addListener() {},
    removeListeners() {},
  },
}));

const arrive = (moduleCommand?: ModuleCommand) =>
  act(() => DeviceEventEmitter.emit('ModuleCommand', { moduleCommand }));

async function start(inOrder: boolean) {
  const root = ({ children }: { children: ReactNode }) => (
    <ModuleCommandContextProvider props={{ moduleCommand: { name: 'first' } }} inOrder={inOrder}>
      {children}
    </ModuleCommandContextProvider>
  );
  const { result } = await renderHook(() => useModuleCommandContext(), { wrapper: root });
  return {
    waiting: () => result.current.moduleCommand?.name,
    handle: () => act(() => void result.current.setModuleCommand()),
  };
}

test('the newest command replaces the one that waits', async () => {
  const { waiting, handle } = await start(false);
  expect(waiting()).toBe('first');
  expect(mockListenerReady).toHaveBeenCalledTimes(1);

  await arrive({ name: 'second' });
  expect(waiting()).toBe('second');
  await handle();
  expect(waiting()).toBeUndefined();

  await arrive({ name: 'third' });
  await arrive();
  expect(waiting()).toBeUndefined();
});

test('in order, every command is handled once, so that no label is lost', async () => {
  const { waiting, handle } = await start(true);
  await arrive({ name: 'second' });
  await arrive({ name: 'third' });

  const handled = [];
  for (; waiting(); await handle()) handled.push(waiting());
  expect(handled).toEqual(['first', 'second', 'third']);
});
