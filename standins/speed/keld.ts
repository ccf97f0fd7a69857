import debug from 'debug';

import { loadKeldRoots } from '../../browser';

/** Prepares the measurements of a page that starts one of Keld's roots with `keld.js`. */
async function loadMeasured(...launch: Parameters<typeof loadKeldRoots>) {
  const registry = await loadKeldRoots(...launch);
  if (launch[0] === 'Film') {
    const { KitPlayer } = await import('~/player/KitPlayer'); // no root shows it alone
    registry.registerComponent('Film', () => KitPlayer);
  }
  debug.disable(); // published pages don't log either, except on localhost
  performance.mark('start');
  return registry;
}

Object.assign(globalThis, { loadKeldRoots: loadMeasured });
