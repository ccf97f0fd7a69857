/*
 * Feeds commands to the provider as launch properties and as native events, and reads back which
 * one is current. The tests cover both ways of treating a command that arrives early, and a
 * restart after a crash.
 */
import type { ReactNode } from 'react';
import { DeviceEventEmitter, Text } from 'react-native';

import { act, press, renderHook, screen, show } from '#test';

import type { ModuleCommand } from './ModuleCommand';
import { ModuleCommandContextProvider, useModuleCommandContext } from './ModuleCommandContext';

const mockListenerReady = jest.fn();
jest.mock('./PlatformBridge', () => ({
  PlatformBridge: {
    // `jest.mock` is hoisted above the constants, so the mock function is looked up at the time of
    // the call and not when the module is created.
    notifyModuleCommandListenerReady: () => mockListenerReady(),
    addListener() {},
    removeListeners() {},
  },
}));

const receive = (moduleCommand?: ModuleCommand) =>
  act(() => DeviceEventEmitter.emit('ModuleCommand', { moduleCommand }));

/**
 * Mounts the provider with `first` as its launch command. `handle` does what a root does after a
 * command: it calls `setModuleCommand` without an argument.
 */
async function start(inOrder: boolean) {
  const root = ({ children }: { children: ReactNode }) => (
    <ModuleCommandContextProvider props={{ moduleCommand: { name: 'first' } }} inOrder={inOrder}>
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
  // An event without a command also replaces the current one, which leaves nothing to handle.
  await receive();
  expect(currentName()).toBeUndefined();
});

test('a root that starts anew after a crash does not begin again with what it has done', async () => {
  jest.spyOn(console, 'error').mockReturnValue(); // React logs the error too
  const props = { moduleCommand: { name: 'setup' } };
  let isBroken = false;
  function Page() {
    const { moduleCommand, setModuleCommand } = useModuleCommandContext();
    if (isBroken) throw new Error('broken');
    return <Text onPress={() => void setModuleCommand()}>{moduleCommand?.name ?? 'idle'}</Text>;
  }
  const root = (
    <ModuleCommandContextProvider props={props}>
      <Page />
    </ModuleCommandContextProvider>
  );
  await show(root);
  // The press marks the command as done and empties the queue. The render that follows throws, so
  // the crash comes after the command was handled.
  isBroken = true;
  await press(screen.getByText('setup'));
  isBroken = false;
  await press(screen.getByText('Retry'));
  // The restarted provider gets the same command object again and must skip it.
  await screen.findByText('idle');

  // a website may start it again with the same properties
  await show(root);
  // The very same object counts as new here, so what is done must be remembered for one mounted
  // root and not for the whole process.
  await screen.findByText('setup');
});

test('with inOrder every command is handled once, in the order of arrival', async () => {
  const { currentName, handle } = await start(true);
  await receive({ name: 'second' });
  await receive({ name: 'third' });

  const handled = [];
  // Each round records the current name before `handle` removes it, and the loop ends when the
  // queue is empty.
  for (; currentName(); await handle()) handled.push(currentName());
  expect(handled).toEqual(['first', 'second', 'third']);
});
