import debug from 'debug';

import { GetAppHeaders } from '~/kit/appHeaders';
import { QUENTERRA_AUTH_PROVIDER_ID, QUENTERRA_PHONE_AUTH_PROVIDER_ID } from '~/kit/authProviders';
import { getEnvironment } from '~/kit/environment';
import { hostPlatform } from '~/kit/host';
import { useShellContext } from '~/kit/ShellContext';
import { handleErrorResponse, type ServiceError } from '~/kit/utilities/errorBodies';
import { within } from '~/kit/utilities/within';
import { getGuestToken } from '~/service/guestToken';
import { isUrlAuthorizedForQuenterraDomains } from '~/service/tokenHosts';

import { useAuthProvidersFromContext } from '../AuthContext';
import { useCaptcha } from '../captcha/GoogleCaptchaProvider';
import { credentials, isCookieMode } from '../cookieMode';
import { stripNonWordCharacters } from '../phone/stripNonWordCharacters';
import {
  type EmailRecipient,
  isEmail,
  type PhoneIdentity,
  type PhoneRecipient,
  type Recipient,
  type SentCode,
  type SignInTokens,
  type Verdict,
} from './OneTimeCode';
import { readVerdict } from './readVerdict';

const log = debug('keld:auth:codes:useOneTimeCodes');

/** People may try again, so they needn't wait longer for a service that is silent. */
const patienceMs = 20_000;

const noAnswer: ServiceError = { status: 0, data: null };

/** What the request brings, or nothing without an answer that can be read. */
async function attempt<Result>(request: () => Promise<Result>) {
  try {
    return await within(patienceMs, request());
  } catch (error) {
    log('no answer', error);
    return undefined;
  }
}

const post = (url: string, body: object, init?: RequestInit) =>
  fetch(url, { method: 'POST', body: JSON.stringify(body), ...init });

async function getHeaders(url: string, token: string) {
  return {
    ...(await GetAppHeaders()),
    ...(isUrlAuthorizedForQuenterraDomains(url) && { Authorization: `Bearer ${token}` }),
    'Content-Type': 'application/json',
  };
}

/** The provider then answers a web page itself, in place of leading back to the app. */
const forWebPages =
  hostPlatform === 'web' ? { skip_deep_link: true, use_refresh_cookie: isCookieMode } : {};

/** The key with which every check fails, for whoever wants to see what happens then. */
const siteKeyFor = (email: string, siteKey?: string) =>
  hostPlatform === 'web' && email.includes('+failRecaptchaTest')
    ? getEnvironment().euaRecaptchaSiteKeyTestFailWeb
    : siteKey;

const digitsOf = ({ phoneNumber }: PhoneRecipient) => stripNonWordCharacters(phoneNumber);

/** Sends one-time codes and has them checked. Nothing here rejects. */
export function useOneTimeCodes() {
  const { app, tokens } = useShellContext();
  const { siteKey, fetchCaptcha } = useCaptcha();
  const { loginEnabledProviders } = useAuthProvidersFromContext();
  const find = (id: string) =>
    loginEnabledProviders.find(({ authproviderid }) => authproviderid === id);

  const verify = async (action: string, verification_site_key = siteKey) => ({
    verification_site_key,
    verification_token: await fetchCaptcha(action),
  });

  /** The one in the shell data may have expired while people looked for their phone. */
  const getGuestHeaders = async (url: string) =>
    getHeaders(url, (await getGuestToken()) || tokens.guest);

  async function sendText(recipient: PhoneRecipient) {
    const { callingCode, regionCode } = recipient;
    const url = find(QUENTERRA_PHONE_AUTH_PROVIDER_ID)?.auth_url;
    if (!url) return undefined;
    const country = { region_code: regionCode, calling_code: callingCode };
    const body = {
      phone_number: { significant: digitsOf(recipient), country },
      ...(await verify('authorize_phone')),
      ...forWebPages,
    };
    return post(url, body, { headers: await getGuestHeaders(url) });
  }

  async function sendLetter({ email, phone }: EmailRecipient) {
    const url = find(QUENTERRA_AUTH_PROVIDER_ID)?.otp_url;
    if (!url) return undefined;
    return post(url, {
      branding_app_key: app.appKey,
      email,
      phone_authenticator_id: phone.authenticatorId,
      ...(await verify('authorize_email_otp', siteKeyFor(email, siteKey))),
      ...forWebPages,
    });
  }

  async function confirmPhone(
    recipient: PhoneRecipient,
    { confirmUrl, state }: SentCode,
    code: string,
  ) {
    const body = {
      code,
      grant_type: 'otp',
      phone: recipient.callingCode + digitsOf(recipient),
      state,
      ...(await verify('confirm_phone_otp')),
    };
    return post(confirmUrl, body, { headers: await getGuestHeaders(confirmUrl), ...credentials });
  }

  async function confirmEmail(
    recipient: EmailRecipient,
    { confirmUrl, state }: SentCode,
    code: string,
  ) {
    const { email, firstName, lastName } = recipient;
    const body = {
      email,
      code,
      first_name: firstName,
      last_name: lastName,
      state,
      ...(await verify('confirm_email_otp')),
    };
    return post(confirmUrl, body, credentials);
  }

  return {
    /** Sends a code, or another one. */
    async send(recipient: Recipient): Promise<{ sent: SentCode } | { failure: ServiceError }> {
      const answer = await attempt(async () => {
        const response = await (isEmail(recipient) ? sendLetter(recipient) : sendText(recipient));
        if (!response?.ok) return response && { failure: await handleErrorResponse(response) };
        const { confirm_url, state } = await response.json();
        return { sent: { confirmUrl: confirm_url, state } };
      });
      return answer ?? { failure: noAnswer };
    },

    async confirm(recipient: Recipient, sent: SentCode, code: string): Promise<Verdict> {
      const verdict = await attempt(async () =>
        isEmail(recipient)
          ? readVerdict(await confirmEmail(recipient, sent, code), 'email')
          : readVerdict(await confirmPhone(recipient, sent, code), 'phone'),
      );
      return verdict ?? { is: 'unknown' };
    },

    /** Makes a phone a part of the account that has just been made. */
    async connectPhone(phone: PhoneIdentity, { accessToken }: SignInTokens) {
      const body = {
        access_token: phone.accessToken,
        refresh_token: phone.refreshToken,
        authprovider_id: QUENTERRA_PHONE_AUTH_PROVIDER_ID,
      };
      const failure = await attempt(async () => {
        const headers = await getHeaders(phone.connectUrl, accessToken);
        const response = await post(phone.connectUrl, body, { headers });
        return response.ok ? undefined : handleErrorResponse(response);
      });
      return failure;
    },
  };
}
