import { AppRegistry } from 'react-native';

import { onlyRoot } from '../address';
import { feedsUrl, launchProps } from './app';
import { addressedContent, rootScreen } from './content';
import { closeAll, showTab } from './screens';

/** The tab with the church's home page. The app starts with it. */
const home = 'Home';

/** Roots that have no tab of their own. */
const withoutTab = [
  'Auth',
  'AuthRedirect',
  'BlockPage',
  'CarPlay',
  'Common',
  'List',
  'NativeHeader',
  'NativeShell',
  'PlayerOverlay',
];

/** The home page, then all other roots that have a tab. */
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

/** Starts or restarts the app. It shows the root from the URL, or the first tab. */
export function startApp() {
  closeAll();
  if (!onlyRoot) return openTab(tabNames()[0]);
  showTab(onlyRoot, { title: onlyRoot, content: addressedContent(onlyRoot, launchProps()) });
}
