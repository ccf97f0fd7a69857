import { AppRegistry, type RootTag } from 'react-native';

import { hostPlatform } from '~/kit/host';

import type { DevModule } from './devModules';

/** Starts a root in the view of the current one, which it replaces. */
export function startRoot({ id, initialProps }: DevModule, rootTag: RootTag) {
  const view = hostPlatform === 'web' ? document.getElementById('root') : rootTag;
  AppRegistry.runApplication(id, { rootTag: view as RootTag, initialProps });
}
