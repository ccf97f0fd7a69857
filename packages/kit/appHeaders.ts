import debug from 'debug';

import { version } from './appVersion';
import { askShell } from './askShell';
import { hostPlatform, isTelevision } from './host';
import { within } from './utilities/within';

const log = debug('umo:kit:appHeaders');

/** Every request waits for these headers, so a silent shell may hold them up only this long. */
const patienceMs = 3000;

export type AppHeaders = Record<string, string>;

/** The app headers as the shell gives them, in JSON text. Requests use `GetAppHeaders`. */
export const getNativeAppHeaders = () =>
  askShell<string>(0, (shell, answer) => shell.getHeaders(answer));

async function getShellHeaders(): Promise<AppHeaders> {
  const headers = await within(patienceMs, getNativeAppHeaders());
  if (!headers) throw new Error('the shell did not answer');
  return JSON.parse(headers);
}

/** The headers that tell every service which app, version and device is asking. Never rejects. */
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
