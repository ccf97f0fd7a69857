import { onlyRoot } from '../address';
import { getExampleProps, type RootRow, rootTable } from '../rootTable';
import { feedsUrl, launchProps } from './app';
import { addressedContent, rootScreen } from './content';
import { isRegistered } from './roots';
import { closeAll, showTab } from './screens';

/** The roots with a place in the tab bar or behind "More". */
export const getTabs = (place: RootRow['place']) =>
  Object.keys(rootTable).filter(root => rootTable[root].place === place && isRegistered(root));

export const openTab = (root: string) =>
  showTab(root, rootScreen(root, { ...launchProps(), ...getExampleProps(root, feedsUrl) }));

/** Starts or restarts the app. It shows the root from the URL, or the first tab. */
export function startApp() {
  closeAll();
  if (!onlyRoot) return openTab(getTabs('tabs')[0]);
  showTab(onlyRoot, { title: onlyRoot, content: addressedContent(onlyRoot, launchProps()) });
}
