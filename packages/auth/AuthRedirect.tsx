import debug from 'debug';
import { useEffect } from 'react';
import { View } from 'react-native';

import { KitText } from '~/kit/KitComponents';
import { openAddress } from '~/kit/openAddress';

import { AuthService } from './AuthService';
import { validateTovToken } from './tokenValidation';

const log = debug('keld:auth:AuthRedirect');

interface Tokens {
  accessToken?: string;
  refreshToken?: string;
}

interface AuthRedirectProps {
  /** The provider to which the tokens belong. */
  authProviderId: string;
  /** The page to go on to, unless this window closes. */
  redirectUrl: string;
  /** An access token in place of the one in the address. */
  token?: string;
  /** The window in which the sign-in began loads anew. */
  reloadPage?: boolean;
}

/** The web page to which a provider's page leads back, with the tokens in its address. */
export function AuthRedirect({
  authProviderId,
  redirectUrl,
  token,
  reloadPage,
}: AuthRedirectProps) {
  useEffect(() => {
    async function land() {
      const tokens = takeTokens(token);
      if (tokens.accessToken || tokens.refreshToken) {
        await keepTokens(authProviderId, tokens);
        tellOpener(tokens, reloadPage);
      }
      if (window.opener) window.close();
      await openAddress(redirectUrl, { replacePage: true });
    }
    void land();
  }, [authProviderId, redirectUrl, token, reloadPage]);

  return (
    <View>
      <KitText>Redirecting..</KitText>
    </View>
  );
}

const ifUsable = (token?: string | null) => (token && validateTovToken(token) ? token : undefined);

/** Reads the tokens, and leaves none in the address or the history. */
function takeTokens(given?: string): Tokens {
  const address = new URL(location.href);
  const query = address.searchParams;
  const tokens = {
    accessToken: ifUsable(given || query.get('access_token')),
    refreshToken: ifUsable(query.get('tov_token')),
  };
  query.delete('access_token');
  query.delete('tov_token');
  history.replaceState(history.state, '', address);
  return tokens;
}

async function keepTokens(authProviderId: string, { accessToken, refreshToken }: Tokens) {
  // somebody else may have been signed in, and leaves with all that is theirs
  await AuthService.loadSavedCredentials(authProviderId);
  AuthService.setAccessToken(authProviderId, accessToken);
  if (refreshToken) AuthService.refreshToken = refreshToken;
  AuthService.notifyAuthorizationChanged();
}

/** The window in which the sign-in began takes the tokens, or else reads them when it loads anew. */
function tellOpener(tokens: Tokens, reloadPage?: boolean) {
  const opener: (Window & { reloadAuth?(tokens: Tokens): void }) | null = window.opener;
  try {
    if (opener?.reloadAuth && tokens.accessToken && !reloadPage) opener.reloadAuth(tokens);
    else opener?.location.reload();
  } catch (error) {
    log('the window in which the sign-in began shows another site', error);
  }
}
