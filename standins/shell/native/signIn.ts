/*
 * Opens a provider's sign-in page in a modal and later hands its tokens to the app. `signIn`
 * resolves once the page is open; the rest waits in `finish` until the message listener at the end
 * calls it. A second `signIn` replaces a `finish` that is still waiting.
 */
import type { ShellAction } from '~/kit/ShellAction';

import { phoneSignInReturn } from '../address';
import { app, feedsUrl } from './app';
import { emit } from './events';
import { dismiss, openScreen } from './screens';

interface AuthProvider {
  authproviderid: string;
  auth_url: string;
  token_url: string;
  title: string;
}

/** Completes the latest sign-in with its tokens. */
let finish: ((tokens: URLSearchParams) => void) | undefined;

/** Shows a provider's page. After the sign-in, closes it and sends the tokens to Keld. */
export async function signIn({
  appKey = app.activeKey,
  authProviderId = '',
  filteredLoginAuthProviderIds: [chosenId] = [],
  source = 'app',
}: ShellAction) {
  const answer = await fetch(`${feedsUrl}/auth-providers?app_key=${appKey}`);
  const providers: AuthProvider[] = await answer.json();
  // Serves two ids: `chosenId` picks the page to show, while `authProviderId` keys the stored
  // token and picks the `token_url` in the event.
  const find = (id: string) => providers.find(({ authproviderid }) => authproviderid === id);
  const chosen = find(chosenId);
  if (!chosen) throw new Error(`${appKey} has no auth provider ${chosenId}.`);

  const page = new URL(chosen.auth_url);
  const return_url = location.origin + phoneSignInReturn;
  const query = { branding_app_key: appKey, source, return_url };
  for (const [name, value] of Object.entries(query)) page.searchParams.set(name, value);

  finish = tokens => {
    const token = tokens.get('access_token')!;
    const refreshToken = tokens.get('tov_token')!;
    // The tokens are stored before the event goes out, so its listeners already find the new ones
    // in `app`.
    app.accessTokens[authProviderId] = token;
    app.refreshToken = refreshToken;
    dismiss();
    emit('AuthorizationChanged', {
      appKey,
      authProviderId,
      token: `Bearer ${token}`,
      refreshToken,
      refreshTokenUrl: find(authProviderId)?.token_url,
      source,
    });
  };
  openScreen({ title: chosen.title, content: { url: page.href } }, 'modal');
}

// the provider redirects its iframe to `phoneSignInReturn`, and that page sends this message
addEventListener('message', ({ data, origin }) => {
  // Any window can post messages here, so those from other origins or without a `signedIn` string
  // are ignored.
  if (origin !== location.origin || typeof data?.signedIn !== 'string') return;
  finish?.(new URLSearchParams(data.signedIn));
  finish = undefined;
});
