import { base64EncodeURLSafe } from '~/kit/utilities/links';

/** Creates a token with these claims, such as `exp` in seconds since 1970. It is not signed. */
export const fakeToken = (claims: object) =>
  `header.${base64EncodeURLSafe(JSON.stringify(claims))}.signature`;
