import type { Verdict } from './OneTimeCode';

/** For a right code, the service redirects to a URL that contains the tokens. */
function readTokens({ url }: Response): Verdict {
  const query = new URL(url).searchParams;
  const accessToken = query.get('access_token');
  const refreshToken = query.get('tov_token');
  return accessToken && refreshToken
    ? { is: 'right', tokens: { accessToken, refreshToken } }
    : { is: 'unknown' };
}

export async function readVerdict(response: Response, method: 'phone' | 'email'): Promise<Verdict> {
  if (response.ok) return readTokens(response);
  const { status, headers } = response;
  const { error, ...more } = await response.json();
  const says = (text: string) => Boolean(error?.detail?.includes(text));

  // eslint-disable-next-line no-restricted-syntax -- only the service has this text in its JSON
  if (status === 401 && says('invalid code'))
    return { is: 'wrong', attemptsLeft: more.remaining_attempts };
  if (status === 429 && says('request temporarily blocked'))
    return { is: 'blocked', retryAfter: headers.get('retry-after') };
  if (method === 'email') return { is: 'unknown' };

  if (status === 423 && says('too many failed attempts')) return { is: 'phoneDisabled' };
  // eslint-disable-next-line no-restricted-syntax -- only the service has this code in its JSON
  if (status !== 404 || !error?.code?.includes('resource_not_found')) return { is: 'unknown' };
  const { access_token, refresh_token, phone_authenticator_id } = more.identity_tokens;
  return {
    is: 'withoutAccount',
    phone: {
      connectUrl: more.connect_authenticator_url,
      accessToken: access_token,
      refreshToken: refresh_token,
      authenticatorId: phone_authenticator_id,
    },
  };
}
