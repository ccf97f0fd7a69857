import { QUENTERRA_AUTH_PROVIDER_ID } from '~/kit/authProviders';

import { AuthService } from './AuthService';
import { fetchTargetAuthProviders } from './fetchAuthProviders';

/** The signed-in user's token for an app, for work that has no screen. Never rejects. */
export async function loadUserToken(appKey = 'CHURCH'): Promise<string | null> {
  try {
    const targetProviders = await fetchTargetAuthProviders(appKey);
    const tokens = await AuthService.loadCredentials({ appKey, targetProviders, source: 'app' });
    return tokens[QUENTERRA_AUTH_PROVIDER_ID] ?? null;
  } catch {
    return null;
  }
}
