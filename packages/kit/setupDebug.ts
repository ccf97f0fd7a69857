import debug from 'debug';

import { ENV, IS_LOCALHOST } from './environment';
import { hostPlatform } from './host';

/**
 * Switches the debug loggers on, except on a published web page, where a "debug" parameter in the
 * page's address does it. Calling it again changes nothing.
 */
export function setupDebug() {
  const query = hostPlatform === 'web' ? globalThis.location?.search : undefined;
  const isAsked = new URLSearchParams(query ?? '').has('debug');
  if (ENV === 'prod' && hostPlatform === 'web' && !IS_LOCALHOST && !isAsked) debug.disable();
  else debug.enable('umo:*,keld:*');
}
