import { AuthRedirect } from '~/auth/AuthRedirect';
import { QUENTERRA_AUTH_PROVIDER_ID } from '~/kit/authProviders';

const query = new URLSearchParams(location.search);
const returnUrl = URL.parse(query.get('returnUrl') ?? '');

/** Signs in with the token that an app has put into the URL, and opens another page of the web app. */
export const AuthRedirectPage = () => (
  <AuthRedirect
    authProviderId={QUENTERRA_AUTH_PROVIDER_ID}
    token={query.get('access_token') ?? undefined}
    redirectUrl={returnUrl?.origin === location.origin ? returnUrl.href : '/'}
  />
);
