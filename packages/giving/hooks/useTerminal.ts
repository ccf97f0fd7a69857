import { useLoad } from '~/kit/loading/useLoad';
import { useShellContext } from '~/kit/ShellContext';

import { loadTerminal } from '../services/loadTerminal';

/** How the church takes gifts through this app. */
export function useTerminal() {
  const { app } = useShellContext();
  return useLoad(
    ['donation-terminal', app.appKey],
    ({ signal }, appKey) => loadTerminal({ appKey, signal }),
    { isPublic: true },
  );
}
