import { createContext, type ReactNode, useContext, useEffect, useState } from 'react';

import type { ModuleCommand } from './ModuleCommand';
import { addNativeListener } from './nativeEvents';
import { notifyModuleCommandListenerReady } from './NativeHelpers';
import { PlatformBridge } from './PlatformBridge';

interface ModuleCommandContextValue {
  /** the command that waits to be handled */
  moduleCommand?: ModuleCommand;
  /** Replaces the waiting command. A handler passes nothing once it has handled it. */
  setModuleCommand(command?: ModuleCommand): void | Promise<void>;
}

const ModuleCommandContext = createContext<ModuleCommandContextValue>({
  setModuleCommand: () => Promise.resolve(),
});

export const useModuleCommandContext = () => useContext(ModuleCommandContext);

interface ModuleCommandContextProviderProps {
  /** the root's launch properties */
  props: { moduleCommand?: ModuleCommand };
  /**
   * Keeps commands that arrive before the waiting one is handled, and gives them out in turn.
   * Otherwise the newest replaces the one that waits.
   */
  inOrder?: boolean;
  children: ReactNode;
}

export function ModuleCommandContextProvider(props: ModuleCommandContextProviderProps) {
  const { children, inOrder = false } = props;
  const launchCommand = props.props.moduleCommand;
  const [waiting, setWaiting] = useState(launchCommand ? [launchCommand] : []);

  useEffect(() => {
    if (!PlatformBridge) return;
    const removeListener = addNativeListener('ModuleCommand', event => {
      const arrived = event?.moduleCommand ? [event.moduleCommand] : [];
      setWaiting(commands => (inOrder ? [...commands, ...arrived] : arrived));
    });
    notifyModuleCommandListenerReady();
    return removeListener;
  }, [inOrder]);

  const setModuleCommand = (command?: ModuleCommand) =>
    setWaiting(([, ...later]) => (command ? [command, ...later] : later));

  return (
    <ModuleCommandContext value={{ moduleCommand: waiting[0], setModuleCommand }}>
      {children}
    </ModuleCommandContext>
  );
}
