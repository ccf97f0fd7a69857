import { decode, encode } from 'js-base64';

import type { ShellAction } from '../ShellAction';

/** Base64 without "+" and "/", which have a special meaning in URLs. */
export const base64EncodeURLSafe = (text: string) =>
  encode(text).replaceAll('+', '-').replaceAll('/', '_');

export const base64Decode = decode;

/** A URL that opens the installed app and runs an action in it. */
export const createDeepLink = (action: ShellAction, appKey?: string) =>
  `${appKey ? `tov${appKey.toLowerCase()}` : 'quenterra'}://tov/${base64EncodeURLSafe(JSON.stringify(action))}`;

/** The query parameters of a URL. Their values stay encoded. */
export function getQueryParams({ search }: { search?: string }): Record<string, string> {
  const pairs = (search ?? '')
    .slice(1)
    .split('&')
    .map(part => part.split('='));
  return Object.fromEntries(pairs.filter(pair => pair.length === 2));
}
