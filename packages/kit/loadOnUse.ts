// eslint-disable-next-line no-restricted-imports -- `loadOnUse` adds the retry that `lazy` lacks
import { type ComponentType, lazy } from 'react';

import { loadScripts } from './loadScripts';
import { wait } from './utilities/wait';

const retryMs = 10_000;

async function loadAtLast<Module>(load: () => Promise<Module>): Promise<Module> {
  for (;;) {
    try {
      return await loadScripts(load);
    } catch {
      await wait(retryMs);
    }
  }
}

/**
 * A component whose scripts load when it is first rendered, inside a `Suspense`. React's `lazy` keeps
 * a failure until the page reloads. Here the fallback stays until the connection is back.
 */
export const loadOnUse = <Props>(load: () => Promise<{ default: ComponentType<Props> }>) =>
  lazy(() => loadAtLast(load));
