import { base64Decode } from '~/kit/utilities/links';

/**
 * Checks tokens without a request. This reads only their claims. The signature is checked by the
 * service to which a token is sent.
 */

interface Claim {
  roles?: string[];
}

interface TokenClaims {
  /** The user's id. */
  sub?: string;
  /** In seconds since 1970. */
  exp?: number;
  apps?: Record<string, Claim>;
  orgs?: Record<string, Claim>;
  [name: string]: unknown;
}

/** A token counts as expired this early, so that it is renewed before a service refuses it. */
const expiryMarginMs = 300_000;

export function getTokenClaims(token: string): TokenClaims {
  const payload = token.split('.')[1];
  if (!payload) throw new Error('empty token payload');
  const decoded = decodeBase64(payload);
  if (!decoded) throw new Error('no decoded payload');
  return JSON.parse(decoded);
}

function decodeBase64(segment: string) {
  try {
    return base64Decode(segment);
  } catch (error) {
    console.error('Error decoding base64 string', error);
    return undefined;
  }
}

export const getMsecRemaining = (expiry: number) => expiry * 1000 - Date.now();

const isNearlyExpired = (expiry: number) => getMsecRemaining(expiry) < expiryMarginMs;

/** The claims of a token, or undefined if it has expired or is invalid. */
function claimsOfValidToken(token?: string | null) {
  try {
    const claims = getTokenClaims(token!);
    return claims.exp && !isNearlyExpired(claims.exp) ? claims : undefined;
  } catch {
    return undefined;
  }
}

/**
 * Whether a user's token is valid for the app, or else for the organisation. With `roles`, the user
 * must have one of them there.
 */
export function validateToken(
  token?: string | null,
  roles?: string[] | null,
  appKey?: string,
  orgKey?: string,
) {
  if (!token || (!appKey && !orgKey)) return false;
  const claims = claimsOfValidToken(token);
  const claim = (appKey && claims?.apps?.[appKey]) || (orgKey && claims?.orgs?.[orgKey]);
  if (!claim) return false;
  return !roles?.length || Boolean(claim.roles?.some(role => roles.includes(role)));
}

/** Whether a refresh token is still valid. */
export const validateTovToken = (token?: string | null) =>
  Boolean(token && claimsOfValidToken(token));

/** The claims of a token, or none if it has another format, as the tokens of some providers do. */
function readClaims(token?: string | null): TokenClaims {
  try {
    return getTokenClaims(token!);
  } catch {
    return {};
  }
}

/** Whether there is a token that has not expired. Tokens without a known expiry count as valid. */
export const isUsable = (token?: string | null) =>
  Boolean(token) && !isNearlyExpired(readClaims(token).exp ?? Infinity);

/**
 * Whether the main token of the signed-in user needs no renewal. Without an app key, as in a container
 * app, only the expiry counts.
 */
export const isMainTokenValid = (token?: string | null, appKey?: string, orgKey?: string) =>
  appKey ? validateToken(token, null, appKey, orgKey) : isUsable(token);

/** Whether a token was given out for an app. It may have expired meanwhile. */
export const isForApp = (token: string | undefined, appKey: string) =>
  Boolean(readClaims(token).apps?.[appKey]);

/** The id of the token's user, if the token contains it. */
export const holderOf = (token?: string | null) => readClaims(token).sub;

/**
 * Whether two tokens belong to the same user. Also true if both are missing. Undefined if one
 * of the tokens contains no user id.
 */
export function isOfSamePerson(one?: string | null, other?: string | null) {
  if (!one || !other || one === other) return (one || null) === (other || null);
  const holders = [holderOf(one), holderOf(other)];
  return holders.every(Boolean) ? holders[0] === holders[1] : undefined;
}
