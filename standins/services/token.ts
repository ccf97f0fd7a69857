import { randomUUID } from 'node:crypto';

/** What an access token says about its holder. */
export interface Claims {
  /** The user's id. A guest has none. */
  sub?: string;
  /** The auth provider that the user's token is for. */
  authprovider_id?: string;
  /** The sign-in that the user's token comes from. */
  session?: string;
  apps: Record<string, { roles: string[] }>;
  orgs: Record<string, { roles: string[] }>;
}

/** No two tokens are the same, even when they say the same. */
export function makeToken(claims: object, lifeSeconds: number): string {
  const iat = Math.floor(Date.now() / 1000);
  const payload = { ...claims, iat, exp: iat + lifeSeconds, jti: randomUUID() };
  const encode = (part: object) => Buffer.from(JSON.stringify(part)).toString('base64url');
  return `${encode({ alg: 'none', typ: 'JWT' })}.${encode(payload)}.`;
}

/** The claims of a token that is well formed and still lives, else nothing. */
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
