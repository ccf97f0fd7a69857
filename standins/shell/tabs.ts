import { AppRegistry } from 'react-native';

import { launchProps } from './app';
import { closeAll, showTab } from './screens';

/** Roots that the shell starts for other purposes than to fill a tab. */
const withoutTab = ['CarPlay', 'Common', 'NativeHeader', 'NativeShell', 'PlayerOverlay'];

export const tabNames = () => AppRegistry.getAppKeys().filter(root => !withoutTab.includes(root));

export const openTab = (root: string) =>
  showTab(root, { title: root, content: { root, props: launchProps() } });

/** Starts the app anew, with its first tab in front. */
export function restart() {
  closeAll();
  openTab(tabNames()[0]);
}
