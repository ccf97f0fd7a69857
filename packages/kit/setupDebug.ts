import debug from 'debug';

import { ENV, IS_LOCALHOST } from './environment';
import { hostPlatform } from './host';

/**
 * Turns on the debug loggers. On a published web page they stay off, unless its URL has a "debug"
 * parameter. Safe to call more than once.
 */
export function setupDebug() {
  const query = hostPlatform === 'web' ? globalThis.location?.search : undefined;
  const isRequested = new URLSearchParams(query ?? '').has('debug');
  if (ENV === 'prod' && hostPlatform === 'web' && !IS_LOCALHOST && !isRequested) debug.disable();
  else debug.enable('umo:*,keld:*');
}
