import { createContext } from 'react';

import type { ModuleCommand } from './ModuleCommand';

/** The commands that a root has handled. It still has them after a crash, when its content starts anew. */
export const DoneCommands = createContext(new WeakSet<ModuleCommand>());
