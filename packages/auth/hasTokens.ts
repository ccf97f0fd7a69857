import { QUENTERRA_AUTH_PROVIDER_ID } from '~/kit/authProviders';

import { AuthService } from './AuthService';

/** Whether the device has a user's tokens, valid or expired. */
export async function hasTokens() {
  const before = AuthService.getAccessTokens();
  await AuthService.loadSavedCredentials(QUENTERRA_AUTH_PROVIDER_ID);
  if (AuthService.getAccessTokens() !== before) AuthService.notifyAuthorizationChanged();
  return Boolean(AuthService.quenterraAccessToken || AuthService.refreshToken);
}
