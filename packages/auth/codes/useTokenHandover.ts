import { QUENTERRA_AUTH_PROVIDER_ID } from '~/kit/authProviders';
import { hostPlatform } from '~/kit/host';
import { useShellContext } from '~/kit/ShellContext';
import { within } from '~/kit/utilities/within';

import { useAuth } from '../AuthContext';
import { AuthService } from '../AuthService';
import { useSourceContext } from '../SourceContext';
import type { SignInTokens } from './OneTimeCode';

/** The other providers may be slow: the person is signed in without them too. */
const patienceMs = 5000;

/** Signs in who has confirmed a code: their tokens are always the platform's own. */
export function useTokenHandover() {
  const { app, dispatchEvent } = useShellContext();
  const { providers, targetProviderIds } = useAuth();
  const source = useSourceContext();

  return async function signIn({ accessToken, refreshToken }: SignInTokens) {
    const authProviderId = QUENTERRA_AUTH_PROVIDER_ID;
    // also when nobody may choose this provider: without its address the tokens could not be renewed
    const own = providers.find(provider => provider.authproviderid === authProviderId);
    AuthService.setAccessToken(authProviderId, accessToken);
    AuthService.refreshToken = refreshToken;
    if (own?.token_url) AuthService.setRefreshTokenEndpoint(authProviderId, own.token_url);
    AuthService.sendTokenDataToNative({ authProviderId, accessToken, refreshToken });

    // whoever hears of the sign-in may need the tokens of the app's other providers at once
    const others = targetProviderIds.filter(id => id !== authProviderId);
    if (others.length) {
      await within(patienceMs, AuthService.refreshAccessTokens(app.appKey, others, source));
    }
    AuthService.notifyAuthorizationChanged();
    if (hostPlatform === 'web') {
      dispatchEvent({ type: 'AUTH_CALLBACK', payload: { refresh: refreshToken } });
    }
  };
}
