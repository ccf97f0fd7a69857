/*
 * Keeps a queue of shell commands and offers its first entry to the screens below. The queue
 * starts with the launch command, unless `DoneCommands` already has it, and grows or is replaced
 * as native events arrive. A screen handles the current command and then calls `setModuleCommand`,
 * which moves the queue on.
 */
import {
  createContext,
  type ReactNode,
  useContext,
  useEffect,
  useEffectEvent,
  useState,
} from 'react';

import { DoneCommands } from './DoneCommands';
import type { ModuleCommand } from './ModuleCommand';
import { addNativeListener } from './nativeEvents';
import { notifyModuleCommandListenerReady } from './NativeHelpers';
import { PlatformBridge } from './PlatformBridge';

interface ModuleCommandContextValue {
  /** The command to handle now. */
  moduleCommand?: ModuleCommand;
  /** Replaces the current command. Call it without an argument after handling a command. */
  setModuleCommand(command?: ModuleCommand): void | Promise<void>;
}

const ModuleCommandContext = createContext<ModuleCommandContextValue>({
  setModuleCommand: () => Promise.resolve(),
});

export const useModuleCommandContext = () => useContext(ModuleCommandContext);

interface ModuleCommandContextProviderProps {
  /** The root's launch properties. */
  props: { moduleCommand?: ModuleCommand };
  /**
   * Queues commands that arrive before the current one is handled. By default a new command
   * replaces the current one.
   */
  inOrder?: boolean;
  children: ReactNode;
}

export function ModuleCommandContextProvider(props: ModuleCommandContextProviderProps) {
  const { children, inOrder = false } = props;
  const launchCommand = props.props.moduleCommand;
  const done = useContext(DoneCommands);
  const [queue, setQueue] = useState(() =>
    launchCommand && !done.has(launchCommand) ? [launchCommand] : [],
  );
  // Remembers the launch command by object identity, outside this component's state, so that it
  // survives a new mount. Adding it again changes nothing.
  const finishLaunch = () => void (launchCommand && done.add(launchCommand));
  const onReplace = useEffectEvent(finishLaunch);

  useEffect(() => {
    if (!PlatformBridge) return;
    const removeListener = addNativeListener('ModuleCommand', event => {
      const arrived = event?.moduleCommand ? [event.moduleCommand] : [];
      // A launch command that gets replaced counts as done too. Otherwise it would come back when
      // the root starts anew.
      if (!inOrder) onReplace();
      setQueue(commands => (inOrder ? [...commands, ...arrived] : arrived));
    });
    // Comes after the listener is added, so that a command the shell sends in reply is not missed.
    notifyModuleCommandListenerReady();
    return removeListener;
  }, [inOrder]);

  function setModuleCommand(command?: ModuleCommand) {
    finishLaunch();
    // Only the first entry changes: from `[a, b]`, an argument `c` gives `[c, b]`, and no argument
    // gives `[b]`.
    setQueue(([, ...rest]) => (command ? [command, ...rest] : rest));
  }

  return (
    <ModuleCommandContext value={{ moduleCommand: queue[0], setModuleCommand }}>
      {children}
    </ModuleCommandContext>
  );
}
