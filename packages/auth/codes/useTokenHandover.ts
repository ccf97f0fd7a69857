import { QUENTERRA_AUTH_PROVIDER_ID } from '~/kit/authProviders';
import { hostPlatform } from '~/kit/host';
import { useShellContext } from '~/kit/ShellContext';
import { within } from '~/kit/utilities/within';

import { useAuth } from '../AuthContext';
import { AuthService } from '../AuthService';
import { useSourceContext } from '../SourceContext';
import type { SignInTokens } from './OneTimeCode';

/** How long a sign-in waits for the tokens of other providers. It also works without them. */
const timeoutMs = 5000;

/**
 * Signs the user in with the tokens that the service returned for a one-time code. Whoever aborts the
 * signal must remove the tokens.
 */
export function useTokenHandover() {
  const { app, dispatchEvent } = useShellContext();
  const { providers, targetProviderIds } = useAuth();
  const source = useSourceContext();

  return async function signIn({ accessToken, refreshToken }: SignInTokens, signal: AbortSignal) {
    const authProviderId = QUENTERRA_AUTH_PROVIDER_ID;
    // also if the sign-in form doesn't offer this provider: its URL is needed to renew the tokens
    const own = providers.find(provider => provider.authproviderid === authProviderId);
    AuthService.setAccessToken(authProviderId, accessToken);
    AuthService.refreshToken = refreshToken;
    if (own?.token_url) AuthService.setRefreshTokenEndpoint(authProviderId, own.token_url);
    AuthService.sendTokenDataToNative({ authProviderId, accessToken, refreshToken });

    // listeners may need the tokens of the app's other providers at once
    const others = targetProviderIds.filter(id => id !== authProviderId);
    if (others.length) {
      await within(timeoutMs, AuthService.refreshAccessTokens(app.appKey, others, source));
    }
    if (signal.aborted) return;
    AuthService.notifyAuthorizationChanged();
    if (hostPlatform === 'web') {
      dispatchEvent({ type: 'AUTH_CALLBACK', payload: { refresh: refreshToken } });
    }
  };
}
