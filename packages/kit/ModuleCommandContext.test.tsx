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

const receive = (moduleCommand?: ModuleCommand) =>
  act(() => DeviceEventEmitter.emit('ModuleCommand', { moduleCommand }));

async function start(inOrder: boolean, moduleCommand = { name: 'first' }) {
  const root = ({ children }: { children: ReactNode }) => (
    <ModuleCommandContextProvider props={{ moduleCommand }} inOrder={inOrder}>
      {children}
    </ModuleCommandContextProvider>
  );
  const { result } = await renderHook(() => useModuleCommandContext(), { wrapper: root });
  return {
    currentName: () => result.current.moduleCommand?.name,
    handle: () => act(() => void result.current.setModuleCommand()),
  };
}

test('a new command replaces the current one', async () => {
  const { currentName, handle } = await start(false);
  expect(currentName()).toBe('first');
  expect(mockListenerReady).toHaveBeenCalledTimes(1);

  await receive({ name: 'second' });
  expect(currentName()).toBe('second');
  await handle();
  expect(currentName()).toBeUndefined();

  await receive({ name: 'third' });
  await receive();
  expect(currentName()).toBeUndefined();
});

test('a root that starts anew does not begin again with what it has carried out', async () => {
  const launchCommand = { name: 'setup' };
  expect((await start(false, launchCommand)).currentName()).toBe('setup');
  const { currentName, handle } = await start(false, launchCommand);
  expect(currentName()).toBe('setup');
  await handle();
  expect((await start(false, launchCommand)).currentName()).toBeUndefined();
  expect((await start(false, { ...launchCommand })).currentName()).toBe('setup');
});

test('with inOrder every command is handled once, in the order of arrival', async () => {
  const { currentName, handle } = await start(true);
  await receive({ name: 'second' });
  await receive({ name: 'third' });

  const handled = [];
  for (; currentName(); await handle()) handled.push(currentName());
  expect(handled).toEqual(['first', 'second', 'third']);
});
