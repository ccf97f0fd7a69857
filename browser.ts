/**
 * The first script of a web page. It is small, so it runs early: it sends the requests for the first
 * screen while the browser still downloads the other scripts. Phones start with `index.ts`.
 */
// makes `import()` work in a published page; browsers need nothing else of Expo
import 'expo/src/async-require';

import { registerAccountWC } from '~/account/registerAccountWC';
import { prefetchPage } from '~/blocks/page/prefetchPage';
import { registerGroupsWC } from '~/groups/registerGroupsWC';

registerAccountWC();
registerGroupsWC();

/** Loads the scripts that all roots need. Returns the registry, which renders a root by its name. */
export async function loadKeldRoots(root: string, props: { appKey?: string; url?: string }) {
  const { appKey, url } = props;
  prefetchPage({ appKey, url: root === 'BlockPage' ? url : undefined });
  return (await import('./index')).AppRegistry;
}

// web pages call it by this name
Object.assign(globalThis, { loadKeldRoots });
