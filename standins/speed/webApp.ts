import type { RootTag } from 'react-native';

import { loadKeldRoots } from '../../browser';

/** Starts the web app of a church, which shows the page at the path of the URL. */
async function start() {
  const registry = await loadKeldRoots('WebApp', {});
  await import('../shell/webApp/register');
  registry.runApplication('WebApp', {
    rootTag: document.getElementById('root') as unknown as RootTag,
    initialProps: {},
  });
}

void start();
