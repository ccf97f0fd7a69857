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
  { inNewTab, replacePage, popup }: OpenOptions = {},
) {
  if (runsScript(address)) return false;
  if (popup) return Boolean(window.open(address, popup.name, popup.features));
  // a page that simulates a phone stays open, as the app does behind a phone's browser
  else if (inNewTab || hostPlatform !== 'web') window.open(address, '_blank', 'noopener');
  else if (replacePage) location.replace(address);
  else location.assign(address);
  return true;
}
