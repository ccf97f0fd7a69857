import debug from 'debug';

import { version } from './appVersion';
import { askShell } from './askShell';
import { hostPlatform, isTelevision } from './host';
import { within } from './utilities/within';

const log = debug('umo:kit:appHeaders');

/** Short, because every request waits for these headers. */
const timeoutMs = 3000;

export type AppHeaders = Record<string, string>;

/** The shell's own app headers, as a JSON string. For requests use `GetAppHeaders`. */
export const getNativeAppHeaders = () =>
  askShell<string>(0, (shell, resolve) => shell.getHeaders(resolve));

/** True after the shell has not answered in time, until it answers. */
let isShellSilent = false;

async function getShellHeaders(): Promise<AppHeaders> {
  const answer = getNativeAppHeaders().then(headers => {
    isShellSilent = false;
    return headers;
  });
  const headers = await within(isShellSilent ? 0 : timeoutMs, answer);
  if (!headers) {
    isShellSilent = true;
    throw new Error('the shell did not answer');
  }
  return JSON.parse(headers);
}

/** Headers for every request, with the app, its version and the device. Never rejects. */
export async function GetAppHeaders(appKey?: string): Promise<AppHeaders> {
  let headers: AppHeaders;
  try {
    headers = { ...(await getShellHeaders()), 'tov-keld-version': version };
  } catch (error) {
    log('could not fetch native app headers', error);
    headers = {
      'tov-keld-version': version,
      ...(appKey && { 'tov-active-appkey': appKey }),
      'tov-app-version': version,
      'tov-device-os': hostPlatform,
    };
  }
  if (isTelevision) headers['tov-platform'] = 'tv';
  if (hostPlatform === 'web') headers['tov-platform'] = 'web';
  headers['X-Tov-Service'] = 'keld-app';
  return headers;
}
