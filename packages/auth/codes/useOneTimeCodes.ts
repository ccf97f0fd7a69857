/*
 * Sends one-time codes by SMS or e-mail and checks the code that the user enters. `send` picks the
 * route by the type of the recipient and returns a `SentCode`, whose URL and state must be passed
 * to `confirm` with the same recipient. Requests go through `post`, which first fetches a
 * reCAPTCHA token, so the hook needs a `GoogleCaptchaProvider` above it. `attempt` turns what
 * fails on the way into undefined, for which both functions have a fallback result.
 */
import { QUENTERRA_AUTH_PROVIDER_ID, QUENTERRA_PHONE_AUTH_PROVIDER_ID } from '~/kit/authProviders';
import { getEnvironment } from '~/kit/environment';
import { stripNonWordCharacters } from '~/kit/forms/stripNonWordCharacters';
import { hostPlatform } from '~/kit/host';
import { useShellContext } from '~/kit/ShellContext';
import { handleErrorResponse, type ServiceError } from '~/kit/utilities/failures';
import { getGuestToken } from '~/service/guestToken';

import { useAuthProvidersFromContext } from '../AuthContext';
import { useCaptcha } from '../captcha/GoogleCaptchaProvider';
import { credentials, isCookieMode } from '../cookieMode';
import { waitForLastUser } from '../requestLogout';
import {
  type EmailRecipient,
  isEmail,
  type PhoneRecipient,
  type Recipient,
  type SentCode,
  type Verdict,
} from './OneTimeCode';
import { readVerdict } from './readVerdict';
import { attempt, getHeaders } from './requests';

/**
 * `reportFailure` ignores this one, because it logs only from status 400 up.
 */
const noResponse: ServiceError = { status: 0, data: null };

/** Web pages have no app to return to, and a published one keeps its refresh token in a cookie. */
const onWebPage =
  hostPlatform === 'web' ? { skip_deep_link: true, use_refresh_cookie: isCookieMode } : {};

/** For testers: "+failRecaptchaTest" in the e-mail address makes the reCAPTCHA check fail. */
const failingTestKey = (email: string) =>
  hostPlatform === 'web' && email.includes('+failRecaptchaTest')
    ? { verification_site_key: getEnvironment().euaRecaptchaSiteKeyTestFailWeb }
    : {};

/** Sends and confirms one-time codes. The functions never reject. */
export function useOneTimeCodes() {
  const { app, tokens } = useShellContext();
  const { siteKey, fetchCaptcha } = useCaptcha();
  const { loginEnabledProviders } = useAuthProvidersFromContext();
  // If a provider isn't enabled for login, its URL is missing and no code is requested.
  const find = (id: string) =>
    loginEnabledProviders.find(({ authproviderid }) => authproviderid === id);

  async function post(url: string, action: string, body: object, init?: RequestInit) {
    const verification_token = await fetchCaptcha(action);
    // `body` comes last, so that `failingTestKey` can replace the site key. If there is no token,
    // `JSON.stringify` drops the undefined field.
    const all = { verification_site_key: siteKey, verification_token, ...body };
    return fetch(url, { method: 'POST', body: JSON.stringify(all), ...init });
  }

  // the guest token in the shell data may have expired while the user was typing
  const asGuest = async (url: string) => ({
    headers: await getHeaders(url, (await getGuestToken()) || tokens.guest),
  });

  async function sendSms({ phoneNumber, callingCode, regionCode }: PhoneRecipient) {
    const url = find(QUENTERRA_PHONE_AUTH_PROVIDER_ID)?.auth_url;
    if (!url) return undefined;
    const phone_number = {
      significant: stripNonWordCharacters(phoneNumber),
      country: { region_code: regionCode, calling_code: callingCode },
    };
    // Arguments are evaluated first, so the guest token is fetched before the reCAPTCHA token,
    // which is therefore the fresher one when the request leaves.
    return post(url, 'authorize_phone', { phone_number, ...onWebPage }, await asGuest(url));
  }

  async function sendEmail({ email, phone }: EmailRecipient) {
    const url = find(QUENTERRA_AUTH_PROVIDER_ID)?.otp_url;
    if (!url) return undefined;
    return post(url, 'authorize_email_otp', {
      branding_app_key: app.appKey,
      email,
      phone_authenticator_id: phone.authenticatorId,
      ...failingTestKey(email),
      ...onWebPage,
    });
  }

  async function confirmPhone(
    recipient: PhoneRecipient,
    { confirmUrl, state }: SentCode,
    code: string,
    signal: AbortSignal,
  ) {
    // `sendSms` sends these parts separately, but here they form one string: "1" and "5550100"
    // give "15550100". Both places must strip the number in the same way.
    const phone = recipient.callingCode + stripNonWordCharacters(recipient.phoneNumber);
    const body = { code, grant_type: 'otp', phone, state };
    // The signal reaches only `fetch`, not the token steps before it. After an abort during those
    // steps, `fetch` rejects as soon as it is called.
    const init = { ...(await asGuest(confirmUrl)), ...credentials, signal };
    return readVerdict(await post(confirmUrl, 'confirm_phone_otp', body, init), 'phone');
  }

  async function confirmEmail(
    recipient: EmailRecipient,
    { confirmUrl, state }: SentCode,
    code: string,
    signal: AbortSignal,
  ) {
    // The names go to the service only now, with the code; `sendEmail` leaves them out.
    const { email, firstName: first_name, lastName: last_name } = recipient;
    const body = { email, code, first_name, last_name, state };
    const init = { ...credentials, signal };
    return readVerdict(await post(confirmUrl, 'confirm_email_otp', body, init), 'email');
  }

  return {
    /** Sends a new code. */
    async send(recipient: Recipient): Promise<{ sent: SentCode } | { failure: ServiceError }> {
      const result = await attempt(async () => {
        const response = await (isEmail(recipient) ? sendEmail(recipient) : sendSms(recipient));
        // An undefined response means that there was no URL, and is passed on as it is. A refusal
        // becomes the failure that the caller gets.
        if (!response?.ok) return response && { failure: await handleErrorResponse(response) };
        const { confirm_url, state } = await response.json();
        // Without `confirm_url` the code could never be confirmed, so even a successful response
        // counts as a failure then.
        return confirm_url ? { sent: { confirmUrl: confirm_url, state } } : undefined;
      });
      return result ?? { failure: noResponse };
    },

    async confirm(
      recipient: Recipient,
      sent: SentCode,
      code: string,
      signal: AbortSignal,
    ): Promise<Verdict> {
      // A right code may sign the user in at the service, so the request must not start before
      // this wait is over.
      await waitForLastUser();
      const verdict = await attempt(() =>
        isEmail(recipient)
          ? confirmEmail(recipient, sent, code, signal)
          : confirmPhone(recipient, sent, code, signal),
      );
      // An aborted request ends here, too, so callers must look at their signal before they act on
      // this verdict.
      return verdict ?? { is: 'unknown' };
    },
  };
}
