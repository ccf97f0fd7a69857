import { onlyRoot } from '../address';
import { app } from './app';
import { followScreens, getScreens, reopen } from './screens';

const storedKey = `phone ${app.rootKey}`;

/**
 * The page reloads when a developer chooses another device or theme, or edits a text. This opens the
 * same screens again, and stores later changes. Returns false when there is nothing to restore.
 */
export function restoreScreens() {
  if (onlyRoot) return false; // the address says what to open
  followScreens(() => {
    const state = { appKey: app.activeKey, screens: getScreens() };
    sessionStorage.setItem(storedKey, JSON.stringify(state));
  });
  const stored = JSON.parse(sessionStorage.getItem(storedKey) ?? 'null');
  if (!stored?.screens.tab) return false;
  app.activeKey = stored.appKey;
  reopen(stored.screens);
  return true;
}
