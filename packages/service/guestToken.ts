import { GetAppHeaders } from '~/kit/appHeaders';
import { logError } from '~/kit/crashReporter';
import { getEnvironment } from '~/kit/environment';
import { getProtectedItem, setProtectedItem } from '~/kit/storage/protectedStorage';

import { type Answer, send } from './request';

/** The token with which the app itself reads public content, when nobody is signed in. */

interface Token {
  text: string;
  /** In milliseconds since 1970. */
  expiry: number;
}

/** What the tokens service answers, with what we make of it. */
export interface GuestTokenGrant {
  access_token?: string;
  /** In seconds. */
  expires_in?: number;
  error_description?: string;
  /** 0 when no answer came, 550 when a good status brought no usable token. */
  status: number;
  /** The beginning of an answer that can't be read. */
  error_response_body?: string;
}

const renewalMarginMs = 120_000;

/** Every other read waits for the token, so a silent service may hold them up only this long. */
const patienceMs = 15_000;

const unusable = 550;

const isGood = ({ status }: Answer) => status === 200 || status === 201;

const clientId = () => getEnvironment().tokensServiceClientId ?? '';

const isValid = ({ text, expiry }: Token) => text !== '' && Date.now() < expiry - renewalMarginMs;

async function readStoredToken(): Promise<Token> {
  const holder = await getProtectedItem('guest_token_client_id');
  const text = await getProtectedItem('guest_token');
  if (!text || holder !== clientId()) return { text: '', expiry: 0 };
  return { text, expiry: Number(await getProtectedItem('guest_token_expiration_timestamp')) };
}

function describeFailure({ message }: Error, answer: Answer | undefined) {
  if (!answer) return `Token request failed: ${message}`;
  const type = answer.headers['content-type'] ?? '';
  const what = /html/i.test(type)
    ? 'Received HTML response instead of JSON'
    : 'Invalid JSON response';
  return `${what}${type && ` (content-type: ${type})`}: ${message}`;
}

/** A report tells what came instead of a token, but never a token that was cut off, or our secret. */
const showable = (text: string) =>
  /access_token|client_secret/.test(text) ? '[Redacted]' : text.slice(0, 1000);

/** Asks the tokens service for a new token. Never rejects. */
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

  let answer: Answer | undefined;
  try {
    answer = await send(`${tokensServiceHost}/token`, init, { patienceMs });
    const grant = JSON.parse(answer.text);
    const missing = ['access_token', 'expires_in'].find(field => !grant[field]);
    return missing && isGood(answer)
      ? { ...grant, error_description: `Missing ${missing}`, status: unusable }
      : { ...grant, status: answer.status };
  } catch (error) {
    return {
      error_description: describeFailure(error as Error, answer),
      ...(answer?.text && { error_response_body: showable(answer.text) }),
      status: answer ? (isGood(answer) ? unusable : answer.status) : 0,
    };
  }
}

let renewal: Promise<string> | undefined;

/**
 * A token for reading public content, or the empty text when none can be had. Never rejects.
 * A read from the cache gets the last one at once, even if it has expired: a new one may take as long
 * as the network likes, and what is stored may be stored for the last one.
 */
export async function getGuestToken({ getFromCache = false } = {}): Promise<string> {
  const stored = await readStoredToken();
  if (getFromCache || isValid(stored)) return stored.text;
  // reads that start side by side share one request
  renewal ??= renewToken(stored).finally(() => {
    renewal = undefined;
  });
  return renewal;
}

async function renewToken(stored: Token) {
  const grant = await fetchGuestTokenData();
  const { access_token: text = '', expires_in = 0, status } = grant;
  const expiry = Date.now() + expires_in * 1000;
  if (isValid({ text, expiry })) {
    await setProtectedItem('guest_token', text);
    await setProtectedItem('guest_token_expiration_timestamp', String(expiry));
    await setProtectedItem('guest_token_client_id', clientId());
    return text;
  }
  // offline: pages that were stored for the last token can still be shown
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
