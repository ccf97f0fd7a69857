/** What a token says about its holder. */
export interface Claims {
  /** The user's id. A guest has none. */
  sub?: string;
  /** When the token ends, in seconds since 1970. */
  exp: number;
  apps: Record<string, { roles: string[] }>;
  orgs: Record<string, { roles: string[] }>;
}

export function makeToken(claims: Omit<Claims, 'exp'>, lifeSeconds: number): string {
  const now = Math.floor(Date.now() / 1000);
  const encode = (part: object) => Buffer.from(JSON.stringify(part)).toString('base64url');
  return `${encode({ alg: 'none', typ: 'JWT' })}.${encode({ ...claims, iat: now, exp: now + lifeSeconds })}.`;
}

/** The claims of a token that is well formed and still lives, else nothing. */
export function readToken(token: string): Claims | undefined {
  const [, payload, ...rest] = token.split('.');
  if (!payload || rest.length !== 1) return undefined;
  try {
    const claims: Claims = JSON.parse(Buffer.from(payload, 'base64url').toString());
    return claims.exp * 1000 > Date.now() ? claims : undefined;
  } catch {
    return undefined;
  }
}
