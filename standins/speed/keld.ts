import debug from 'debug';
import type { RootTag } from 'react-native';

import { loadKeldRoots } from '../../browser';

/** Starts one of Keld's roots as a web page does. */
async function start() {
  const { root, props } = window.start;
  const registry = await loadKeldRoots(root, props);
  if (root === 'Film') {
    const { KitPlayer } = await import('~/player/KitPlayer'); // no root shows it alone
    registry.registerComponent(root, () => KitPlayer);
  }
  debug.disable(); // published pages don't log either, except on localhost
  performance.mark('start');
  registry.runApplication(root, {
    rootTag: document.getElementById('root') as unknown as RootTag,
    initialProps: props,
  });
}

void start();
