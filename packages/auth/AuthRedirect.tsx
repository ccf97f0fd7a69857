import debug from 'debug';
import { useEffect } from 'react';
import { View } from 'react-native';

import { KitText } from '~/kit/KitComponents';
import { openAddress } from '~/kit/openAddress';

import { AuthService } from './AuthService';
import { takeSignInMark } from './signInMark';
import { validateTovToken } from './tokenValidation';

const log = debug('keld:auth:AuthRedirect');

interface Tokens {
  accessToken?: string;
  refreshToken?: string;
}

interface AuthRedirectProps {
  /** The auth provider that issued the tokens. */
  authProviderId: string;
  /** The page to open next. A popup closes instead. */
  redirectUrl: string;
  /** An access token that replaces the one in the URL. */
  token?: string;
  /** Reloads the window that opened this popup, instead of passing the tokens to it. */
  reloadPage?: boolean;
}

/** The web page to which a provider redirects after the sign-in, with the tokens in the URL. */
export function AuthRedirect({
  authProviderId,
  redirectUrl,
  token,
  reloadPage,
}: AuthRedirectProps) {
  useEffect(() => {
    async function finishSignIn() {
      const { tokens, hadTokens } = takeTokens(token);
      if (tokens.accessToken || tokens.refreshToken) await saveTokens(authProviderId, tokens);
      if (hadTokens) notifyOpener(tokens, reloadPage);
      if (window.opener) window.close();
      await openAddress(redirectUrl, { replacePage: true });
    }
    void finishSignIn();
  }, [authProviderId, redirectUrl, token, reloadPage]);

  return (
    <View>
      <KitText>Redirecting..</KitText>
    </View>
  );
}

const ifValid = (token?: string | null) => (token && validateTovToken(token) ? token : undefined);

/**
 * Removes the tokens from the URL and from the browser history. Returns them only if this person has
 * asked for a sign-in.
 */
function takeTokens(given?: string) {
  const address = new URL(location.href);
  const query = address.searchParams;
  const accessToken = ifValid(given || query.get('access_token'));
  const refreshToken = ifValid(query.get('tov_token'));
  query.delete('access_token');
  query.delete('tov_token');
  history.replaceState(history.state, '', address);

  const isExpected = takeSignInMark();
  const tokens: Tokens = {
    accessToken: given || isExpected ? accessToken : undefined,
    refreshToken: isExpected ? refreshToken : undefined,
  };
  return { tokens, hadTokens: Boolean(accessToken || refreshToken) };
}

async function saveTokens(authProviderId: string, { accessToken, refreshToken }: Tokens) {
  // loads the old tokens first, so that `setAccessToken` can remove the data of another user
  await AuthService.loadSavedCredentials(authProviderId);
  AuthService.setAccessToken(authProviderId, accessToken);
  if (refreshToken) AuthService.refreshToken = refreshToken;
  AuthService.notifyAuthorizationChanged();
}

/** Passes the tokens to the window that opened this popup, or reloads it to read them itself. */
function notifyOpener(tokens: Tokens, reloadPage?: boolean) {
  const opener: (Window & { reloadAuth?(tokens: Tokens): void }) | null = window.opener;
  try {
    if (opener?.reloadAuth && tokens.accessToken && !reloadPage) opener.reloadAuth(tokens);
    else opener?.location.reload();
  } catch (error) {
    log('the window that opened this popup now shows another site', error);
  }
}
