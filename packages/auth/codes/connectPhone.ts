import { QUENTERRA_PHONE_AUTH_PROVIDER_ID } from '~/kit/authProviders';
import { handleErrorResponse } from '~/kit/utilities/errorBodies';

import type { PhoneIdentity, SignInTokens } from './OneTimeCode';
import { attempt, getHeaders, reportFailure } from './requests';

/** Makes a phone a part of the account that was made with it. The account is good without it too. */
export async function connectPhone(phone: PhoneIdentity, { accessToken }: SignInTokens) {
  const body = {
    access_token: phone.accessToken,
    refresh_token: phone.refreshToken,
    authprovider_id: QUENTERRA_PHONE_AUTH_PROVIDER_ID,
  };
  await attempt(async () => {
    const response = await fetch(phone.connectUrl, {
      method: 'POST',
      headers: await getHeaders(phone.connectUrl, accessToken),
      body: JSON.stringify(body),
    });
    if (response.ok) return;
    const failure = await handleErrorResponse(response);
    reportFailure(failure, 'auth:failed to connect phone authenticator to end user');
  });
}
