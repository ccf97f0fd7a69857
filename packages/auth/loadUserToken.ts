import { QUENTERRA_AUTH_PROVIDER_ID } from '~/kit/authProviders';

import { AuthService } from './AuthService';
import { fetchTargetAuthProviders } from './fetchAuthProviders';

/** Loads the user's token for an app, for code that runs without a screen. Never rejects. */
export async function loadUserToken(appKey = 'CHURCH'): Promise<string | null> {
  try {
    const targetProviders = await fetchTargetAuthProviders(appKey);
    const tokens = await AuthService.loadCredentials({ appKey, targetProviders, source: 'app' });
    return tokens[QUENTERRA_AUTH_PROVIDER_ID] ?? null;
  } catch {
    return null;
  }
}
