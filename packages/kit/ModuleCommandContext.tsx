import { createContext, type ReactNode, useContext, useEffect, useState } from 'react';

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
  const [queue, setQueue] = useState(launchCommand ? [launchCommand] : []);

  useEffect(() => {
    if (!PlatformBridge) return;
    const removeListener = addNativeListener('ModuleCommand', event => {
      const arrived = event?.moduleCommand ? [event.moduleCommand] : [];
      setQueue(commands => (inOrder ? [...commands, ...arrived] : arrived));
    });
    notifyModuleCommandListenerReady();
    return removeListener;
  }, [inOrder]);

  const setModuleCommand = (command?: ModuleCommand) =>
    setQueue(([, ...rest]) => (command ? [command, ...rest] : rest));

  return (
    <ModuleCommandContext value={{ moduleCommand: queue[0], setModuleCommand }}>
      {children}
    </ModuleCommandContext>
  );
}
