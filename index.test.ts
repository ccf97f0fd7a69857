/*
 * Guards the names and order in which `index.ts` registers its roots, once that module has been
 * imported for its side effects.
 */
import { AppRegistry } from 'react-native';

import { hostPlatform } from '~/kit/host';

import './index';

test('the shell finds every root by its name, in this order', () => {
  // These names don't come from the `roots` of `index.ts`, so they are dropped before the
  // comparison.
  const platforms = ['LogBox', 'main'];
  const ours = AppRegistry.getAppKeys().filter(name => !platforms.includes(name));
  expect(ours).toEqual([
    'Auth',
    'Account',
    'Blocks',
    'BlockPageEditor',
    'Dev',
    'Gallery',
    'ModuleCommandGallery',
    'AccountMenu',
    'Bible',
    'BlockPage',
    'Chat',
    'Common',
    'Events',
    'Groups',
    'Household',
    'NativeHeader',
    'PlayerOverlay',
    'Schedule',
    'Search',
    'List',
    'NativeShell',
    'DynamicMedia',
    'CheckInKiosk',
    ...(hostPlatform === 'ios' ? ['CarPlay'] : []),
  ]);
});
