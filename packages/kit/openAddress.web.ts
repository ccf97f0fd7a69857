import { hostPlatform } from './host';

const scripts = ['javascript:', 'data:', 'vbscript:'];

/**
 * Whether the address would run as script inside this page. The browser reads the scheme, since it
 * overlooks blanks and line breaks that hide one.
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
  /** The page that leads there is no place to come back to. */
  replacePage?: boolean;
  /** A window of its own that can answer this one. */
  popup?: { name: string; features: string };
}

/**
 * Opens an address that came from outside: a page, a mail, a call, another app. One that would run
 * as script inside this page, which keeps the tokens, is refused.
 */
export async function openAddress(
  address: string,
  { inNewTab, replacePage, popup }: OpenOptions = {},
) {
  if (runsScript(address)) return;
  if (popup) window.open(address, popup.name, popup.features);
  // a page that plays a phone stays, as a phone's screen stays behind the browser it opens
  else if (inNewTab || hostPlatform !== 'web') window.open(address, '_blank', 'noopener');
  else if (replacePage) location.replace(address);
  else location.assign(address);
}
