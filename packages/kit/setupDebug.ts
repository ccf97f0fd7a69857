import debug from 'debug';

import { ENV, IS_LOCALHOST } from './environment';
import { hostPlatform } from './host';

/** What people have searched for, and the phone numbers and e-mail addresses in filters. */
const personal = /((?:[?&]q|filter(?:\[|%5B)[^&=]*(?:email|phone)[^&=]*)=)[^&\s]+/gi;

debug.log = (...parts: unknown[]) =>
  console.debug(
    ...parts.map(part => (typeof part === 'string' ? part.replace(personal, '$1…') : part)),
  );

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
