/**
 * Start-up in a web page. This script is small, so it runs early: while the large ones load, it asks
 * the services for what the first screen shows. Phones start with `index.ts`.
 */
// what Expo needs to load parts of the app when they are used
import 'expo/src/async-require';

import { beginPage } from '~/blocks/page/beginPage';

/** Loads what all roots need, and gives the registry that starts this root with these properties. */
export async function loadRoots(name: string, { appKey, url }: { appKey?: string; url?: string }) {
  beginPage({ appKey, url: name === 'BlockPage' ? url : undefined });
  return (await import('./index')).AppRegistry;
}
