/*
 * Sends the tokens of a phone that was confirmed before its user had an account to the service,
 * together with the new account's access token. An error response goes to `reportFailure` and a
 * missing response is ignored, so the sign-in that waits for this call goes on either way.
 */
import { QUENTERRA_PHONE_AUTH_PROVIDER_ID } from '~/kit/authProviders';
import { handleHttpErrorResponse } from '~/kit/utilities/failures';
import BaseService from '~/service/BaseService';
import { isUrlAuthorizedForQuenterraDomains } from '~/service/tokenHosts';

import type { PhoneIdentity, SignInTokens } from './OneTimeCode';
import { attempt, reportFailure } from './requests';

/** Connects a phone to the new account. Never rejects: the account also works without it. */
export async function connectPhone(phone: PhoneIdentity, { accessToken }: SignInTokens) {
  if (!isUrlAuthorizedForQuenterraDomains(phone.connectUrl)) return; // the body contains tokens
  const data = {
    access_token: phone.accessToken,
    refresh_token: phone.refreshToken,
    authprovider_id: QUENTERRA_PHONE_AUTH_PROVIDER_ID,
  };
  const response = await attempt(() =>
    BaseService.Post({ url: phone.connectUrl, token: accessToken, data }),
  );
  // `attempt` returns undefined if the request throws, so there may be no response to report.
  if (response?.ok === false) {
    const label = 'auth:failed to connect phone authenticator to end user';
    reportFailure(handleHttpErrorResponse(response), label);
  }
}
