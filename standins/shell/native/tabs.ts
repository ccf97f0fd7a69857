import { AppRegistry } from 'react-native';

import { onlyRoot } from '../address';
import { feedsUrl, launchProps } from './app';
import { addressedContent, rootScreen } from './content';
import { closeAll, showTab } from './screens';

/** The church's own page, with which its app opens. */
const home = 'Home';

/** Roots that the shell starts for other purposes than to fill a tab. */
const withoutTab = [
  'Auth',
  'AuthRedirect',
  'BlockPage',
  'CarPlay',
  'Common',
  'NativeHeader',
  'NativeShell',
  'PlayerOverlay',
];

/** After the home page, every root that fills a screen. */
export const tabNames = () => [
  home,
  ...AppRegistry.getAppKeys().filter(root => !withoutTab.includes(root)),
];

const homeScreen = () => ({
  ...rootScreen('BlockPage', { ...launchProps(), url: `${feedsUrl}/list/home` }),
  title: home,
});

export const openTab = (name: string) =>
  showTab(name, name === home ? homeScreen() : rootScreen(name, launchProps()));

/** Starts the app, also anew: with the one root that the address names, or else its first tab. */
export function startApp() {
  closeAll();
  if (!onlyRoot) return openTab(tabNames()[0]);
  showTab(onlyRoot, { title: onlyRoot, content: addressedContent(onlyRoot, launchProps()) });
}
