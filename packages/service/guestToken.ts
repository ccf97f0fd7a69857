import { GetAppHeaders } from '~/kit/appHeaders';
import { logError } from '~/kit/crashReporter';
import { getEnvironment } from '~/kit/environment';
import { getProtectedItem, setProtectedItem } from '~/kit/storage/protectedStorage';
import { within } from '~/kit/utilities/within';

import { type TextResponse, send } from './request';

/** The guest token: the app reads public content with it while nobody is signed in. */

interface Token {
  text: string;
  /** In milliseconds since 1970. */
  expiry: number;
}

/** The response of the tokens service, with the fields that we add. */
export interface GuestTokenGrant {
  access_token?: string;
  /** In seconds. */
  expires_in?: number;
  error_description?: string;
  /** 0 when there was no response, 550 when a successful response had no usable token. */
  status: number;
  /** The beginning of a response that is not valid JSON. */
  error_response_body?: string;
}

const renewalMarginMs = 120_000;

/** After this time other requests go on without a new token. The grant still counts when it arrives. */
const waitMs = 15_000;

/** The service counts as unreachable if nothing arrives for so long. */
const timeoutMs = 60_000;

/** If a service refuses a token that is newer than this, another new token wouldn't help. */
const newMs = 60_000;

const unusable = 550;

const isGood = ({ status }: TextResponse) => status === 200 || status === 201;

const clientId = () => getEnvironment().tokensServiceClientId ?? '';

const isValid = ({ text, expiry }: Token) => text !== '' && Date.now() < expiry - renewalMarginMs;

async function readStoredToken(): Promise<Token> {
  const holder = await getProtectedItem('guest_token_client_id');
  const text = await getProtectedItem('guest_token');
  if (!text || holder !== clientId()) return { text: '', expiry: 0 };
  return { text, expiry: Number(await getProtectedItem('guest_token_expiration_timestamp')) };
}

function describeFailure({ message }: Error, response: TextResponse | undefined) {
  if (!response) return `Token request failed: ${message}`;
  const type = response.headers['content-type'] ?? '';
  const what = /html/i.test(type)
    ? 'Received HTML response instead of JSON'
    : 'Invalid JSON response';
  return `${what}${type && ` (content-type: ${type})`}: ${message}`;
}

/** The part of a response that an error report may contain: never a token or our secret. */
const redact = (text: string) =>
  /access_token|client_secret/.test(text) ? '[Redacted]' : text.slice(0, 1000);

/** Requests a new guest token. Never rejects. */
export async function fetchGuestTokenData(): Promise<GuestTokenGrant> {
  const { tokensServiceHost, tokensServiceClientId, tokensServiceClientSecret } = getEnvironment();
  const form = {
    grant_type: 'client_credentials',
    client_id: tokensServiceClientId,
    client_secret: tokensServiceClientSecret,
  };
  const init = {
    method: 'POST',
    headers: {
      ...(await GetAppHeaders()),
      'Content-Type': 'application/x-www-form-urlencoded',
    },
    body: Object.entries(form)
      .map(([name, value]) => `${name}=${value ?? ''}`)
      .join('&'),
  };

  let response: TextResponse | undefined;
  try {
    response = await send(`${tokensServiceHost}/token`, init, { timeoutMs });
    const grant = JSON.parse(response.text);
    const missing = ['access_token', 'expires_in'].find(field => !grant[field]);
    return missing && isGood(response)
      ? { ...grant, error_description: `Missing ${missing}`, status: unusable }
      : { ...grant, status: response.status };
  } catch (error) {
    return {
      error_description: describeFailure(error as Error, response),
      ...(response?.text && { error_response_body: redact(response.text) }),
      status: response ? (isGood(response) ? unusable : response.status) : 0,
    };
  }
}

let renewal: Promise<string> | undefined;
/** When the last token was granted, in milliseconds since 1970. */
let grantedAt = 0;

/** Reads that start side by side share one request. */
async function renew(stored: Token) {
  renewal ??= renewToken(stored).finally(() => {
    renewal = undefined;
  });
  return (await within(waitMs, renewal)) ?? stored.text;
}

/**
 * Returns a token for reading public content, or an empty string if there is none. Never rejects.
 * With `getFromCache` it returns the stored token without a request, even if it has expired: some
 * cached responses can be read only with the token that was sent for them.
 */
export async function getGuestToken({ getFromCache = false } = {}): Promise<string> {
  const stored = await readStoredToken();
  return getFromCache || isValid(stored) ? stored.text : renew(stored);
}

/**
 * Call this when a service of the platform has answered 401 to a guest token. Returns another token,
 * or undefined if there is none: private pages refuse every guest token.
 */
export async function replaceGuestToken(refused: string): Promise<string | undefined> {
  const stored = await readStoredToken();
  const isRefused = stored.text === refused || !isValid(stored);
  if (isRefused && Date.now() - grantedAt < newMs) return undefined;
  const token = isRefused ? await renew(stored) : stored.text;
  return token && token !== refused ? token : undefined;
}

async function renewToken(stored: Token) {
  const grant = await fetchGuestTokenData();
  const { access_token: text = '', expires_in = 0, status } = grant;
  const expiry = Date.now() + expires_in * 1000;
  if (isValid({ text, expiry })) {
    grantedAt = Date.now();
    await setProtectedItem('guest_token', text);
    await setProtectedItem('guest_token_expiration_timestamp', String(expiry));
    await setProtectedItem('guest_token_client_id', clientId());
    return text;
  }
  // offline: cached responses for the old token can still be shown
  if (status === 0) return stored.text;

  if (status !== 429) {
    const { error_description, error_response_body } = grant;
    logError(
      new Error(
        `Failed to get guest token. Response status: ${status}. Error: ${error_description}`,
      ),
      { tags: { label: 'tokens:get-guest-token' }, extra: { error_response_body } },
    );
  }
  return text;
}

export default { getGuestToken };
