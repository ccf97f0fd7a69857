import { AuthRedirect } from '~/auth/AuthRedirect';
import { QUENTERRA_AUTH_PROVIDER_ID } from '~/kit/authProviders';

const returnUrl = URL.parse(new URLSearchParams(location.search).get('returnUrl') ?? '');

/** Signs in with the token that an app has put into the URL, and opens another page of the web app. */
export const AuthRedirectPage = () => (
  <AuthRedirect
    authProviderId={QUENTERRA_AUTH_PROVIDER_ID}
    redirectUrl={returnUrl?.origin === location.origin ? returnUrl.href : '/'}
  />
);
