import { hostPlatform } from './host';

const scripts = ['javascript:', 'data:', 'vbscript:'];

/**
 * Whether the URL would run a script in this page. We let the browser parse it, because it ignores
 * spaces and line breaks that can hide "javascript:".
 */
export function runsScript(address: string) {
  try {
    return scripts.includes(new URL(address, location.href).protocol);
  } catch {
    return true;
  }
}

export interface OpenOptions {
  inNewTab?: boolean;
  /**
   * Resolves with false if the browser refuses the new tab. Only for pages of other sites, because a tab
   * of this site would get a copy of `sessionStorage`, which protects the sign-in.
   */
  noticesRefusal?: boolean;
  /** Removes the current page from the history, so that people can't go back to it. */
  replacePage?: boolean;
  /** Opens a new window, which can send messages to this one. Browsers may refuse that. */
  popup?: { name: string; features: string };
}

/**
 * Opens a URL from outside Keld, such as a web page, an email address or a phone number. Ignores
 * URLs that would run a script in this page, because the script could read the tokens. Resolves with
 * whether the URL was opened.
 */
export async function openAddress(
  address: string,
  { inNewTab, noticesRefusal, replacePage, popup }: OpenOptions = {},
) {
  if (runsScript(address)) return false;
  if (popup) return Boolean(window.open(address, popup.name, popup.features));
  if (inNewTab && noticesRefusal) {
    const tab = window.open(address, '_blank'); // always null with "noopener"
    if (tab) tab.opener = null;
    return Boolean(tab);
  }
  // a page that simulates a phone stays open, as the app does behind a phone's browser
  if (inNewTab || hostPlatform !== 'web') window.open(address, '_blank', 'noopener');
  else if (replacePage) location.replace(address);
  else location.assign(address);
  return true;
}
