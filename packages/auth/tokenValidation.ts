import { base64Decode } from '~/kit/utilities/links';

/**
 * Judges tokens on the device, without a request. Only their claims are read: the service that
 * takes a token checks its signature.
 */

interface Claim {
  roles?: string[];
}

interface TokenClaims {
  /** Whose token it is. */
  sub?: string;
  /** In seconds since 1970. */
  exp?: number;
  apps?: Record<string, Claim>;
  orgs?: Record<string, Claim>;
  [name: string]: unknown;
}

/** A token counts as expired this early, so that it is renewed before a service refuses it. */
const expiryMargin = 300_000;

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

const isNearlyExpired = (expiry: number) => getMsecRemaining(expiry) < expiryMargin;

/** The claims of a token that can still be used. */
function claimsOfLivingToken(token?: string | null) {
  try {
    const claims = getTokenClaims(token!);
    return claims.exp && !isNearlyExpired(claims.exp) ? claims : undefined;
  } catch {
    return undefined;
  }
}

/** Whether a user's token can be used for the app or else the organisation, in one of the roles if any are named. */
export function validateToken(
  token?: string | null,
  roles?: string[] | null,
  appKey?: string,
  orgKey?: string,
) {
  if (!token || (!appKey && !orgKey)) return false;
  const claims = claimsOfLivingToken(token);
  const claim = (appKey && claims?.apps?.[appKey]) || (orgKey && claims?.orgs?.[orgKey]);
  if (!claim) return false;
  return !roles?.length || Boolean(claim.roles?.some(role => roles.includes(role)));
}

/** Whether a refresh token can still be used. */
export const validateTovToken = (token?: string | null) =>
  Boolean(token && claimsOfLivingToken(token));

/** The claims of a token of any provider. Some have none that we can read. */
function readClaims(token?: string | null): TokenClaims {
  try {
    return getTokenClaims(token!);
  } catch {
    return {};
  }
}

/** Whether there is a token that doesn't say that its time is over. */
export const isUsable = (token?: string | null) =>
  Boolean(token) && !isNearlyExpired(readClaims(token).exp ?? Infinity);

/** Whose token it is, if it says so. */
export const holderOf = (token?: string | null) => readClaims(token).sub;

/** Whether two tokens are of one person, as far as they tell. No token is of the same nobody. */
export const isOfSamePerson = (one?: string | null, other?: string | null) =>
  one && other ? holderOf(one) === holderOf(other) : !one && !other;
