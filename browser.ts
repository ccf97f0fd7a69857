/**
 * The first script of a web page. It is small, so it runs early: it sends the requests for the first
 * screen while the browser still downloads the other scripts. Phones start with `index.ts`.
 */
// Makes `import()` work in a published page; browsers need nothing else of Expo. With `npm start`, this must
// be the same copy that `import 'expo'` sets up: Expo's list of exports leads this path to it.
import 'expo/src/async-require/index';

import { registerAccountWC } from '~/account/registerAccountWC';
import type { EarlyPage } from '~/blocks/firstWords/firstWords';
import { registerGroupsWC } from '~/groups/registerGroupsWC';
import { prefetchScreen, type ScreenProps } from '~/launch/prefetchScreen';

registerAccountWC();
registerGroupsWC();

/**
 * Loads the scripts that all roots need. Returns the registry, which renders a root by its name. `early`
 * is a page that `keld.js` has requested already.
 */
export async function loadKeldRoots(root: string, props: ScreenProps, early?: EarlyPage) {
  prefetchScreen(root, props, early).catch(() => {}); // the screen sends its own requests then
  return (await import('./index')).AppRegistry;
}

// web pages call it by this name
Object.assign(globalThis, { loadKeldRoots });
