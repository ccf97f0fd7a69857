import debug from 'debug';

import { GetAppHeaders } from '~/kit/appHeaders';
import { getEnvironment } from '~/kit/environment';

import { credentials } from './cookieMode';

const log = debug('keld:kit:AuthService');

/** Tells the sign-in service that the user leaves. Never rejects: people are gone here either way. */
export async function requestLogout(accessToken: string | null) {
  const appHeaders = await GetAppHeaders().catch((): Record<string, string> => ({}));
  const installId = appHeaders['tov-user-install-id'];
  const address = `${getEnvironment().euaService}/logout`;
  log(`Request started: ${address}`);
  try {
    const response = await fetch(address, {
      method: 'POST',
      headers: {
        ...appHeaders,
        'Content-Type': 'application/json',
        ...(accessToken && { Authorization: `Bearer ${accessToken}` }),
      },
      ...(accessToken && installId && { body: JSON.stringify({ app_install_id: installId }) }),
      ...credentials,
    });
    if (!response.ok) log('EUA logout request failed: ', response.status);
  } catch (error) {
    log('EUA logout request error: ', error);
  }
}
