import { AppRegistry } from 'react-native';

import { onlyRoot } from '../address';
import { launchProps } from './app';
import { addressedContent, rootScreen } from './content';
import { closeAll, showTab } from './screens';

/** Roots that the shell starts for other purposes than to fill a tab. */
const withoutTab = [
  'Auth',
  'AuthRedirect',
  'CarPlay',
  'Common',
  'NativeHeader',
  'NativeShell',
  'PlayerOverlay',
];

export const tabNames = () => AppRegistry.getAppKeys().filter(root => !withoutTab.includes(root));

export const openTab = (root: string) => showTab(root, rootScreen(root, launchProps()));

/** Starts the app, also anew: with the one root that the address names, or else its first tab. */
export function startApp() {
  closeAll();
  if (!onlyRoot) return openTab(tabNames()[0]);
  showTab(onlyRoot, { title: onlyRoot, content: addressedContent(onlyRoot, launchProps()) });
}
