import { randomUUID } from 'node:crypto';

/** The content of an access token. */
export interface Claims {
  /** The id of the signed-in user. A guest token has none. */
  sub?: string;
  /** The id of the kiosk that the token belongs to, where nobody is signed in. */
  device?: string;
  /** The auth provider that the token was issued for. */
  authprovider_id?: string;
  /** The id of the session that the token belongs to. */
  session?: string;
  apps: Record<string, { roles: string[] }>;
  orgs: Record<string, { roles: string[] }>;
}

/** Makes a JWT without a signature. Each one is unique, even for the same claims. */
export function makeToken(claims: object, lifeSeconds: number): string {
  const iat = Math.floor(Date.now() / 1000);
  const payload = { ...claims, iat, exp: iat + lifeSeconds, jti: randomUUID() };
  const encode = (part: object) => Buffer.from(JSON.stringify(part)).toString('base64url');
  return `${encode({ alg: 'none', typ: 'JWT' })}.${encode(payload)}.`;
}

/** The claims of a token, or `undefined` if it is malformed or has expired. */
export function readToken<Claimed = Claims>(token: string): Claimed | undefined {
  const [, payload, ...rest] = token.split('.');
  if (!payload || rest.length !== 1) return undefined;
  try {
    const claims = JSON.parse(Buffer.from(payload, 'base64url').toString());
    return claims.exp * 1000 > Date.now() ? claims : undefined;
  } catch {
    return undefined;
  }
}
